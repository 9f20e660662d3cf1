#pragma once

#include "arena/RivalRing.h"
#include "ui/HttpDelegate.h"

// Before a battle in the ring of rivals: both teams face to face.
class RivalReadyLayer : public HttpDelegate
{
public:
    static RivalReadyLayer* create(const RivalRing& ring, const ValueMap& rival, int level)
    {
        return make<RivalReadyLayer>(ring, rival, level);
    }
    RivalReadyLayer(const RivalRing& ring, const ValueMap& rival, int level) : ring(ring), rival(rival), level(level) {}
    bool init() override;

private:
    struct Team;
    void answered(Package& reply) override;
    void addTeam(const Team& team);
    static void addPets(Node* row, const Team& team, const int (&places)[2]);
    static void addFacts(Node* row, const Team& team, float left);
    Team ownTeam() const;
    Team rivalTeam() const;
    void fight();

    const RivalRing& ring; // of the screen below
    const ValueMap rival;
    const int level;
};
