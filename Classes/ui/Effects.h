#pragma once

#include "engine/Engine.h"

// The pictures prefix1.png, prefix2.png, ... one after the other: once, then it goes and tells, or for ever.
//
//     add(playOnce("kaisuo_", 0.05f, {this, &Artifacts::unlocked}), {.at = lock->position()});
//     card->add(playForever("shilian_baoxiang_", 0.1f), {.at = {60, 80}});
Sprite* playOnce(const std::string& prefix, float secondsPerFrame, Callback<void()> ended = {});
Sprite* playForever(const std::string& prefix, float secondsPerFrame);

// Unseen at first; fades in after a wait, with all that lies on it.
//
//     panel->add(fadeInAfter(user->getItemSpirte(id, count), 0.1f * i), {.at = at});
Node* fadeInAfter(Node* node, float wait, float seconds = 0.15f);
