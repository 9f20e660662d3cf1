/*
 * Builds a strip of cards from the sources that ItemSource::of finds for an item id and opens the
 * one that is tapped. init wraps each card in a menu item whose tag is the source's id, and
 * clickMenu makes the source again from that tag, so the id is all that passes from building to
 * tapping. What a card shows is settled when it is built, whereas the obstacle is asked for at the
 * tap.
 */
#include "items/GainGotoLayer.h"

#include "player/CampaignProgress.h"
#include "player/GameUser.h"
#include "player/Numbers.h"
#include "ui/Colors.h"
#include "ui/SpineFile.h"
#include "ui/Texts.h"

namespace
{
constexpr Size CARD{360, 113};
constexpr float GAP = 5;
constexpr Vec2 FIRST_CARD{20, 65};
constexpr Rect CARD_MIDDLE{25, 60, 4, 10};
constexpr float PICTURE_HEIGHT = 95; // of the chapter
constexpr float LARGE_EMBLEM = 0.8f; // that of the campaign is larger than the others
constexpr int MENU = 1;              // the guide finds the cards through it

constexpr Color GREEN{0, 255, 0};
constexpr Color RED{255, 0, 0};
const TextStyle TITLE{.size = 25, .color = Colors::MESSAGE};
const TextStyle BATTLES{.size = 22, .color = Colors::MESSAGE};

void addText(Node* card, const std::string& text, const TextStyle& style, Vec2 at)
{
    card->add(Label::create(text, style), {.at = at});
}

void fillForScreen(Node* card, const ItemSource& source)
{
    SpineFile* emblem = card->add(SpineFile::createSpine(source.emblem(), 1, -1),
                                  {.at = {50, 16}, .scale = source.isCampaign() ? LARGE_EMBLEM : 1});
    emblem->playSpineAnimLoop("button1");
    addText(card, lang("itemjump1000"), {.size = 25, .color = GREEN}, {207, 35});
}

// The level's id leads to its chapter, and the chapter to the icon. A picture that isn't found is
// left out and the captions still appear. Others are scaled to one height: 190 high gives 95 / 190
// = 0.5.
void fillForLevel(Node* card, const ItemSource& source)
{
    const std::string chapter = user->getBaseLevelMap()[IntToStr(source.id())]["campaign"].asString();
    Sprite* picture = Sprite::create(user->getBaseRaidMap()[chapter]["icon"].asString() + ".png");
    if (picture->found())
        card->add(picture, {.at = {68, CARD.height / 2}, .scale = PICTURE_HEIGHT / picture->height()});

    // A locked level gets this caption alone, without a count of battles.
    if (!source.isOpen())
        return addText(card, lang("weikaiqi"), {.size = 25, .color = RED}, {207, 35});
    const std::string caption = isElite(source.id()) ? lang("cishu") : "";
    addText(card, caption + battlesLeftText(source.id()), BATTLES, {185, 35});
    addText(card, lang("yikaiqi"), {.size = 25, .color = GREEN}, {305, 35});
}

Node* createCard(const ItemSource& source)
{
    Node* card = Node::create(CARD);
    card->add(NineSlice::create("ui_jinglguanli_kuang.png", CARD, CARD_MIDDLE), {.anchor = BOTTOM_LEFT});
    card->add(Sprite::create("ui_liebiao_fenjiexian.png"), {.at = {333, 64}, .anchor = MIDDLE_RIGHT});
    if (source.isLevel())
        fillForLevel(card, source);
    else
        fillForScreen(card, source);
    addText(card, source.title(), TITLE, {207, 85});
    return card;
}
}

GainGotoLayer* GainGotoLayer::createGainGoto(BaseLayer* screen, const std::string& itemID, int)
{
    return make<GainGotoLayer>(screen, itemID);
}

bool GainGotoLayer::init()
{
    Menu* menu = add(Menu::create(), {.tag = MENU});
    const std::vector<ItemSource> sources = ItemSource::of(StrToInt(itemID));
    if (sources.empty())
        addText(this, lang("itemjump1001"), TITLE, {Director::windowSize().width / 2, 65});

    float x = 0;
    for (const ItemSource& source : sources)
    {
        menu->add(MenuItem::create(createCard(source), button(this, &GainGotoLayer::clickMenu)),
                  {.at = Vec2{x, 0} + FIRST_CARD, .anchor = BOTTOM_LEFT, .tag = source.id()});
        // The strides are 360 + 5, so the cards start at x = 20, 385 and 750.
        x += CARD.width + GAP;
    }
    // The loop leaves one gap too many behind the last card: three cards make 1095 - 5 = 1090.
    if (!sources.empty())
        setSize({x - GAP, CARD.height});
    return true;
}

void GainGotoLayer::clickMenu(Node* card)
{
    const ItemSource source(card->tag());
    // The screen is held weakly and may be gone by the time of the tap.
    if (!screen || !source.leadsSomewhere())
        return;
    if (const std::string obstacle = source.obstacle(); !obstacle.empty())
        return screen->showTips(obstacle);
    source.openOn(screen);
}
