/*
 * Builds the panel of the throne's holder from the data in the ring. The static create() lays the
 * background first, then the title and the holder, and the menu last. The menu's buttons share one
 * callback and are told apart by the tags of the enum Button. Whether the player is the holder
 * decides what stands in the middle: a challenge button with its price, or a picture in the same
 * place.
 */
#include "arena/RivalThrone.h"

#include "arena/Opponents.h"
#include "items/MoneyTag.h"
#include "ui/Line.h"
#include "ui/Texts.h"
#include "ui/Utils.h"

namespace
{
constexpr Size PANEL{274, 430};
constexpr float MIDDLE = PANEL.width / 2;
constexpr Vec2 CHALLENGE_PLACE{MIDDLE, 105};
constexpr float BUTTON_Y = 40, BUTTON_MARGIN = 74;
constexpr Vec2 PEDESTAL{MIDDLE, 190};

const TextStyle TITLE{.size = 24, .color = {255, 251, 196}};
const TextStyle TEXT{.size = 24, .outline = {BLACK, 1}};

Node* createChallengeButton(int price)
{
    Node* picture = Sprite::create("ui_wangzuo_tiaozhanicon.png");
    picture->add(createLine({{MoneyTag::create(MONEY_GOLD, price, {.text = TEXT, .gap = 3})},
                             {Label::create(lang("挑战"), TEXT), 8}}),
                 {.at = picture->size().center()});
    return picture;
}
}

RivalThrone* RivalThrone::create(const RivalRing& ring, const MenuItem::Pressed& pressed)
{
    auto* throne = make<RivalThrone>();
    throne->setSize(PANEL);
    throne->add(NineSlice::create("ui_shenqi_neirdi.png", PANEL), {.at = PANEL.center()});
    throne->addTitle(ring);
    throne->addHolder(ring);

    // Kept in the member as well, because button() looks up its children by tag there.
    Menu* menu = throne->menu = throne->add(Menu::create());
    // For the holder no such item is added, so a caller of button(CHALLENGE) must expect to find
    // none.
    if (!RivalRing::isSelf(ring.holder))
        menu->add(MenuItem::create(createChallengeButton(ring.price(RivalRing::THRONE)), pressed),
                  {.at = CHALLENGE_PLACE, .tag = CHALLENGE});
    menu->add(createTextButton("ltwz03", ORANGE_BUTTON, pressed), {.at = {BUTTON_MARGIN, BUTTON_Y}, .tag = REWARDS});
    // Mirrors the other button: 274 - 74 = 200, as far from the right edge as that one is from the
    // left.
    menu->add(createTextButton("ltwz02", ORANGE_BUTTON, pressed),
              {.at = {PANEL.width - BUTTON_MARGIN, BUTTON_Y}, .tag = TEAM});
    return throne;
}

void RivalThrone::addTitle(const RivalRing& ring)
{
    // Its bottom edge sits at 430 - 6 = 424, so the plate overlaps the panel by 6 and rises above
    // it.
    Node* plate =
        add(Sprite::create("ui_buzhen_zhandouli.png"), {.at = {MIDDLE, PANEL.height - 6}, .anchor = BOTTOM_CENTER});
    plate->add(Label::create(lang(ring.levels[IntToStr(RivalRing::THRONE)]["name"].asString()), TITLE),
               {.at = {90, 25}, .anchor = MIDDLE_LEFT});
    if (RivalRing::isSelf(ring.holder))
        plate->add(Sprite::create("ui_ziji_icon.png"), {.at = {60, 25}});
    Sprite* power = createSpriteTTF(ring.holder["power"].asInt(), "ui_changci_ditu");
    power->setScale(0.6f);
    add(createLine({{Sprite::create("ui_zhandoulitu.png")}, {Sprite::create("ui_wangzuo_zhanli.png")}, {power}}),
        {.at = {45, PANEL.height - 25}, .anchor = MIDDLE_LEFT});
}

void RivalThrone::addHolder(const RivalRing& ring)
{
    const ValueMap& holder = ring.holder;
    Node* pedestal = add(Sprite::create("ui_dizuo_tongy.png"), {.at = PEDESTAL});
    const float middle = pedestal->width() / 2;
    pedestal->add(createFigure(ring.bodyOf(holder)), {.at = {middle, 95}});
    // A long name is held to 274 - 20 = 254, so that it stays within the panel.
    shrinkToWidth(pedestal->add(Label::create(holder["name"].asString(), TEXT), {.at = {middle, 45}}),
                  PANEL.width - 20);
    pedestal->add(Label::create(formatText(lang("zzwzjm01"), holder["serverID"].asInt()), TEXT), {.at = {middle, 20}});
    if (RivalRing::isSelf(holder))
        add(Sprite::create("ui_wangzuo_zijiicon.png"), {.at = CHALLENGE_PLACE});
}
