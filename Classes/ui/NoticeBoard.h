#pragma once

#include "engine/scene/Menu.h"

#include <string>

// What the operators of the servers want every player to read: shown before they enter, and whenever they like in the
// game. Its pictures are in "loadscene.plist".
class NoticeBoard : public Node
{
public:
    static NoticeBoard* create(const std::string& notice, MenuItem::Pressed read,
                               const std::string& caption = "知道了");
};
