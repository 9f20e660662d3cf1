#pragma once

#include "challenge/TrialPopup.h"

class FormationBar;

// A floor of the tower with a fight: three opponents, the easiest first, and the team that goes to meet one. Its pets
// keep their wounds from floor to floor.
class TrialSelectLayer : public TrialPopup
{
public:
    static constexpr int TAG = 10017; // by which guided steps find it

    static TrialSelectLayer* create(TrialTower& tower) { return make<TrialSelectLayer>(tower); }
    using TrialPopup::TrialPopup;
    bool init() override;

    void clickButton(Node* sender) override; // by the guide
    void updataUserInfo() override;

private:
    struct Robot
    {
        int id;
        std::string name;
    };
    void answered(Package& reply) override;
    void addTeam();
    void showHealth();
    void showOpponents();
    Node* createOpponent(int place) const;
    float strength(int place) const; // of an opponent, against its usual one

    void choosePet(int place);
    void arrange();
    void fight(Node* opponent);
    bool readOpponents(Package& reply);
    void enterBattle(Package& reply);

    std::vector<Robot> robots;
    int onlyRobot = 0; // who has been fought here before; 0: the player may choose
    int chosen = 0;    // opponent
    Node* strip = nullptr;
    FormationBar* team = nullptr; // once the server has told who is there
    Node* health = nullptr;
};
