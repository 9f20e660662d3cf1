#include "city/Advertising.h"

namespace
{
enum Tag
{
    PICTURE = 3,
    MENU = 9,
    CLOSE = 10
};

// A notice lies beside the game's other pictures, never in a folder that the server names. Files refuses the rest.
bool isPlainName(const std::string& name)
{
    return name.find('/') == std::string::npos;
}
}

Advertising* Advertising::createWithMap(const ValueVector& pictures)
{
    Advertising* notices = create();
    notices->pictures = pictures;
    return notices;
}

bool Advertising::init()
{
    takeTouches({});
    return true;
}

void Advertising::initUI()
{
    add(Menu::create(), {.tag = MENU, .z = 1})
        ->add(MenuItem::create(Sprite::create("ui_button_guanbi.png"), button(this, &Advertising::close)),
              {.tag = CLOSE});
    showNext();
}

void Advertising::showNext()
{
    remove(PICTURE);
    while (nextPicture < pictures.size())
    {
        const std::string name = pictures[nextPicture++].asString();
        Sprite* picture = isPlainName(name) ? Sprite::createFromFile(name + ".png") : Sprite::create();
        if (!picture->found())
            continue;
        add(picture, {.at = size().center(), .tag = PICTURE});
        child(MENU)->child(CLOSE)->setPosition(picture->position() + picture->size().center());
        return;
    }
    BaseLayer::close();
}

void Advertising::close()
{
    showNext();
}
