#pragma once

#include "engine/scene/Label.h"
#include "player/MoneyType.h"

// An amount of a currency behind its icon: a price or a gain.
//
//     panel->add(MoneyTag::create(MONEY_GOLD, 500, {.text = PRICE, .tooMuch = RED}), {.at = {300, 40}});
class MoneyTag : public Node
{
public:
    struct Look
    {
        TextStyle text = {};
        std::optional<Color> tooMuch = {}; // of a price that the player can't pay
        float iconScale = 0.8f;
        float gap = 0; // between icon and amount
    };

    static MoneyTag* create(MoneyType type, int amount, const Look& look);
    MoneyTag(MoneyType type, const Look& look) : type(type), look(look) {}
    bool init() override;
    void setAmount(int amount);

private:
    MoneyType type;
    Look look;
    Label* number = nullptr;
};
