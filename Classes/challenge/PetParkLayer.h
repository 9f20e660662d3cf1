#pragma once

#include "ui/HttpDelegate.h"

class FormationBar;
class FormationBoard;

// The pet park: a few visits a day to one of the pets that it offers. Who doesn't own that pet needs a ticket. The park
// has a formation of its own, and each visit is harder than the one before.
class PetParkLayer : public HttpDelegate
{
public:
    static constexpr int TAG = 34;

    static PetParkLayer* create() { return make<PetParkLayer>(); }
    bool init() override;

    void close() override;

private:
    void answered(Package& reply) override;
    void showTargets(const std::vector<int>& pets);
    void addTickets(Node* panel);
    void choose(const std::string& petID);
    void showTeam();
    void addStrip();
    void choosePet(int place);
    void showRules();

    void fight();
    void goOn(); // once the server knows the formation
    void startBattle(Package& reply) const;
    float hardness() const;

    SpriteSheets sheets{"embattleUI.plist", "petParkUI.plist"};
    ValueMap targets; // by pet
    int visits = 0, visitsLeft = 0;
    std::string target;
    Node* view = nullptr; // first the targets, then the team
    ScrollView* list = nullptr;
    FormationBoard* board = nullptr;
    FormationBar* bar = nullptr;
    bool changed = false; // the formation, and the server doesn't know
    bool fights = false;  // or leaves
};
