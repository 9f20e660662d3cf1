#pragma once

#include "engine/scene/Menu.h"

#include <string>

// What the operators of the servers want every player to read before they enter.
class NoticeBoard : public Node
{
public:
    static NoticeBoard* create(const std::string& notice, MenuItem::Pressed read);
};
