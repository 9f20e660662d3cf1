#pragma once

#include "ui/BaseLayer.h"
#include "ui/Texts.h"

struct QuestionLook
{
    Size size = {};                           // of a box of its own over a darkened screen; empty: the usual small box
    std::string title = {};                   // a picture, on a box of its own
    ValueVector price = {};                   // who can't pay is told so, and the question stays
    const char* tooDear = Texts::NO_DIAMONDS; // what they are told
};

// Asks before something is done that costs or can't be undone. Either button closes the question; confirm then does it.
//
//     askFirst(this, lang("ghjm103"), {this, &GuildInfo::leaveGuild});
//     askFirst(this, lang("xtqr015"), {this, &TalentLayer::reset}, {.size = {425, 280}, .price = {MONEY_DIAMOND, 50}});
void askFirst(BaseLayer* screen, const std::string& question, Callback<void()> confirmed,
              const QuestionLook& look = {});
