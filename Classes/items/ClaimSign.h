#pragma once

#include "engine/Engine.h"
#include "ui/Colors.h"
#include "ui/Utils.h"

enum class ClaimState
{
    IN_PROGRESS,
    CLAIMABLE,
    CLAIMED
};

// Where a reward stands, at the end of its row: how far the player is, a button that takes it, or the stamp of what has
// been taken.
//
//     sign = row->add(ClaimSign::create(state, {.progress = "28/30"}, button(this, &FundPane::claim)),
//                     {.at = {498, 65}, .tag = i});
//     sign->show(ClaimState::CLAIMED);
class ClaimSign : public Node
{
public:
    struct Look
    {
        std::string progress = {}; // empty: a stamp says that it is not reached
        TextStyle text{.size = 25, .color = Colors::VALUE, .outline = {BLACK, 1}};
        const char* caption = "mrltjm03"; // of the button; null: a stamp, and a tap on the row takes it
        ButtonStyle style = ORANGE_BUTTON;
    };
    static ClaimSign* create(ClaimState state, const Look& look, MenuItem::Pressed claim = {}); // it gets the sign
    ClaimSign(const Look& look, MenuItem::Pressed claim) : look(look), claim(std::move(claim)) {}
    void show(ClaimState newState);

    // Scrolls to the first row with something to take. A list without one stays as it is.
    static void revealFirst(ScrollView* list);

private:
    Node* createButton();
    Node* createNote() const;

    Look look;
    MenuItem::Pressed claim;
    ClaimState state{};
};
