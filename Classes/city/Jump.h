#pragma once

#include "ui/BaseLayer.h"
#include "ui/Screens.h"

// A place of the game to which tables lead by a number, as a row in a list of them:
//
//     constexpr Jump JUMPS[] = {{5, enter<Screens::growth, PET_STARS>}, {19, enter<Screens::intimacy>, "12"}};
//     if (const Jump* jump = std::ranges::find(JUMPS, code, &Jump::code); jump != std::end(JUMPS))
//         jump->follow(this);
struct Jump
{
    int code;
    bool (*go)(BaseLayer* layer);
    const char* lock = nullptr;   // what must be open for the player
    const char* reason = nullptr; // why it is not, where the usual text doesn't say it

    bool follow(BaseLayer* layer) const; // false: the player stays and has been told why
};

// --- Ways to go

// The layer is shown again afterwards, and looks for what has changed.
template <auto create, auto... arguments> bool enter(BaseLayer* layer)
{
    layer->openScreen(create(arguments...));
    return true;
}

template <ChallengeType group, ChallengeButton::Tag mode> bool enterChallenge(BaseLayer* layer)
{
    Screens::openChallenge(layer, group, mode);
    return true;
}

bool enterPetList(BaseLayer* layer); // which closes: the list belongs to the hub
