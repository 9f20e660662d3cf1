/*
 * Lets a new player choose a name and sends it together with a fixed head. The box is built first
 * and then filled with an idea, for which suggestName may have to ask the server; the answer calls
 * it again. confirm keeps the cleaned name in chosenName, and once the server accepts it, begin
 * stores it and refreshes the city.
 */
#include "city/NewUser.h"

#include "city/MainCity.h"
#include "player/GameUser.h"
#include "ui/Backdrop.h"
#include "ui/Texts.h"
#include "ui/Utils.h"

#include <cmath>

namespace
{
enum Tag
{
    NAME = 13,
    CONFIRM = 14,
    RANDOM = 15
};

// Sent with the name and, once accepted, stored as the player's picture.
constexpr int HEAD = 2;

constexpr uint8_t SHADE = 153;
constexpr Size PANEL{523, 188};
constexpr Size FIELD{424, 120};
constexpr Size BOX{237, 48};
// Leaves 237 - 48 = 189 for typing. The input box moves left by half of that 48, so both share
// their left edge.
constexpr float DICE = 48; // at the right end of the box, where nothing is typed

const TextStyle TITLE{.size = 20, .outline = {BLACK, 1}};
const TextStyle TYPED{.size = 22, .color = {124, 194, 249}};
}

// suggestName writes into nameBox, so the box has to exist before it.
bool NewUser::init()
{
    initUI();
    suggestName();
    return true;
}

void NewUser::initUI()
{
    const Size window = Director::windowSize();
    // Cut to whole numbers: in a window 1137 wide, 568.5 - 261 = 307.5 becomes 307.
    const Vec2 corner{std::trunc(window.width / 2 - 261), std::trunc(window.height / 2 - 134)};
    const Vec2 box = corner + Vec2{228, 84};

    add(Backdrop::create(SHADE));
    Utils::CreateBG(this, corner, PANEL);
    add(NineSlice::create("ui_neirdi.png", FIELD), {.at = corner + Vec2{78, 22}, .anchor = BOTTOM_LEFT});
    add(Sprite::create("ui_xinshou_tishik.png"), {.at = corner, .anchor = BOTTOM_CENTER});
    add(Label::create(lang("cjnc01"), TITLE), {.at = corner + Vec2{104, 163}, .anchor = MIDDLE_LEFT});

    add(NineSlice::create("ui_shurukuang.png", BOX), {.at = box});
    nameBox = add(
        InputBox::create({BOX.width - DICE, BOX.height}, nullptr, TYPED, {.ended = {this, &NewUser::limitTypedName}}),
        {.at = box - Vec2{DICE / 2, 0}, .tag = NAME});
    nameBox->field()->setPlaceholder("???????");

    add(MenuItem::create(Sprite::create("ui_mingzsuiji.png"), button(this, &NewUser::suggestName)),
        {.at = box + Vec2{91, 0}, .tag = RANDOM});
    add(createTextButton("queding", ORANGE_BUTTON, button(this, &NewUser::confirm)),
        {.at = box + Vec2{181, 0}, .tag = CONFIRM});
}

// The keyboard is closed.
void NewUser::limitTypedName()
{
    nameBox->setText(shortName(nameBox->text()));
}

void NewUser::suggestName()
{
    // Closed first, so that limitTypedName deals with the typed text before an idea replaces it.
    nameBox->field()->closeKeyboard();
    if (ideas.empty())
        return ask([] { message->sendRandomName(user->playerID, 0); });
    nameBox->setText(ideas.next());
}

// What closing the keyboard has made of a name is seen before it is sent.
void NewUser::confirm()
{
    // Closing the keyboard may shorten the text through limitTypedName. If it did, this tap ends
    // here and the next one sends the name.
    const std::string typed = nameBox->text();
    nameBox->field()->closeKeyboard();
    if (nameBox->text() != typed)
        return;
    chosenName = cleanName(nameBox->text());
    if (chosenName.empty())
        return showTips(lang("xtts191"));
    ask([this] { message->sendCreateName(user->playerID, 0, chosenName, HEAD); });
}

void NewUser::answered(Package& reply)
{
    // An answer without ideas stops here, or suggestName would keep asking.
    if (reply.command == CREATE_NAME)
        begin();
    else if (ideas.read(reply) && !ideas.empty())
        suggestName();
}

// From now on the player has a name, and the guide takes over once this has closed.
void NewUser::begin()
{
    // Stored before the city is refreshed, since the city is told only that something has changed.
    // Without a city the data is still kept.
    user->nickName = chosenName;
    user->headImage = HEAD;
    user->updateRoleInfo(true);
    close();
    MainCity* city = MainCity::getInstance();
    if (!city)
        return;
    city->updataUserInfo();
    city->updataUserHead();
}
