#pragma once

#include "engine/scene/Menu.h"

struct MailRecord;

// A letter that the player has opened: what it says, and what came with it.
namespace MailLetter
{
enum Button : int
{
    CLOSE = 28,
    TAKE = 29 // as long as there is something to take
};

Node* create(const MailRecord& mail, MenuItem::Pressed pressed); // covers the window
}
