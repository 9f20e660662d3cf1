#pragma once

#include "engine/scene/Menu.h"

#include <string>
#include <vector>

// The small question box on the way into the game, where the game's own texts are not loaded yet.
class LoginDialog : public Node
{
public:
    struct Choice
    {
        const char* caption;
        MenuItem::Pressed pressed;
    };

    static LoginDialog* create(const std::string& text, const std::vector<Choice>& choices);

    // What other boxes on that way are made of, too.
    static Node* createField(Size size); // the dark ground of a text
    static MenuItem* createButton(const Choice& choice);
};
