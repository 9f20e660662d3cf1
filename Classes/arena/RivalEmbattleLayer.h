#pragma once

#include "arena/RivalRing.h"
#include "ui/HttpDelegate.h"

// Arranges who fights in the ring of rivals. A finger carries pets between the six places and the bar of those that are
// free. Whoever leaves saves what has changed.
class RivalEmbattleLayer : public HttpDelegate
{
public:
    static RivalEmbattleLayer* create(const RivalRing& ring) { return make<RivalEmbattleLayer>(ring); }
    explicit RivalEmbattleLayer(const RivalRing& ring);
    bool init() override;
    void close() override;
    void requestFinished(Package* reply, std::string errorKey) override;

private:
    void addPlaces();
    void addOffer();
    void showPets();
    void addPet(const std::string& petID, Vec2 at, int place);
    void showSums();

    Node* petAt(const Touch& touch) const;
    int placeAt(const Touch& touch) const;
    bool drop(const Node* pet, int place);
    void putIntoBar(const std::string& petID);

    const RivalRing& ring;        // of the screen below
    const ValueMap before;        // the formation as the server knows it
    std::vector<std::string> bar; // free pets
    bool changed = false;

    Node* field = nullptr;
    Node* sums = nullptr;
    Node* pets = nullptr; // a pet's tag is its place, its name the pet; those in the bar have none
};
