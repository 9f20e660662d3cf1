#pragma once

#include "engine/scene/Label.h"
#include "player/MoneyType.h"

// An amount of a currency or an item behind its icon: a price or a gain.
//
//     panel->add(MoneyTag::create(MONEY_GOLD, 500, {.text = PRICE_TEXT, .tooMuch = RED}), {.at = {300, 40}});
class MoneyTag : public Node
{
public:
    struct Look
    {
        TextStyle text = {};
        std::optional<Color> tooMuch = {}; // of a price that the player can't pay
        float iconScale = 0.8f;
        float gap = 0;         // between icon and amount
        std::string icon = {}; // a picture in place of the usual one
    };

    static MoneyTag* create(int id, int amount, const Look& look);
    MoneyTag(int id, const Look& look) : id(id), look(look) {}
    bool init() override;
    void setAmount(int amount);
    static void recheckUnder(const Node* node); // the player's money has changed

private:
    Node* createIcon() const;
    void showWhetherTooMuch();

    int id;
    int shownAmount = 0;
    Look look;
    Label* number = nullptr;
};
