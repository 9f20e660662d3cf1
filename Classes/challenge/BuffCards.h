#pragma once

#include "challenge/TrialTower.h"

// The buffs that a floor of the tower sells for stars, side by side. Placed by their middle; a card's tag is its place,
// from 0 on.
//
//     cards = add(BuffCards::create(tower, floor, offers, button(this, &TrialBuffLayer::buy)), {.at = middle});
//     if (cards->canBuy(place))
//         ask([place] { message->sendTrialBuyBuff(place); });
//     cards->bought(place); // the server has agreed
class BuffCards : public Node
{
public:
    static BuffCards* create(const TrialTower& tower, int floor, const std::vector<BuffOffer>& offers,
                             MenuItem::Pressed pressed, float step = 315);
    BuffCards(const TrialTower& tower, int floor, const std::vector<BuffOffer>& offers);

    bool canBuy(int place) const; // if not, the player has been told why
    void bought(int place);       // pays for it and applies it
    bool isSoldOut() const;

private:
    Node* createCard(int place) const;
    void stamp(int place, bool falls) const;

    const TrialTower& tower;
    const std::array<int, TrialTower::CHOICES> prices;
    std::vector<BuffOffer> offers;
    Menu* menu = nullptr;
};

// How many stars the player has, from a place on to the right. Gives the number.
Label* addStars(Node* parent, Vec2 at);
