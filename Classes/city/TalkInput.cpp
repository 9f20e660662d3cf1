/*
 * Makes the box for writing chat messages; the most it holds is taken from the game's base
 * settings.
 */
#include "city/TalkInput.h"

#include "player/GameUser.h"
#include "ui/Texts.h"

namespace
{
const TextStyle WORDS{.size = 22};
const TextStyle HINT{.size = 22, .color = {122, 129, 137}};
}

InputBox* createTalkInput(Size size, Node* ground)
{
    InputBox* box = InputBox::create(size, ground, WORDS);
    box->setPlaceholder(lang("ltjm007"), HINT);
    box->setMaxLength(user->getBaseSystemMap()["channel_words_max"].asInt());
    return box;
}
