/*
 * Takes the player from a side to a kind of rebirth, then to a preview, whose answer comes back
 * through rebear() and goes to the server. answered() takes over the diamonds and the returned
 * items, changes the pet's growth on this side and plays an effect, with the buttons off until it
 * ends. The reply isn't read for the kind, so `chosen` has to keep its value from choose() until
 * applyRebirth() has used it.
 */
#include "pets/ChongShengLayer.h"

#include "items/ItemGetEffect.h"
#include "items/Rewards.h"
#include "pets/PetLabels.h"
#include "pets/RebirthPet.h"
#include "pets/RebirthPreview.h"
#include "player/GameUser.h"
#include "ui/Effects.h"
#include "ui/Line.h"
#include "ui/RulesDialog.h"
#include "ui/ScreenFrame.h"
#include "ui/SpineFile.h"
#include "ui/Texts.h"
#include "ui/Utils.h"

namespace
{
enum Tag
{
    KINDS = 10,
    LIGHT = 9, // around the chosen side
    NAME = 5,
    SIDE = 20 // a button; plus the side
};

constexpr float PORTAL_DROP = 60, FEET_Y = 260, NAME_Y = 520;
constexpr float BOTTOM_Y = 80;
constexpr float SIDE_SHIFT = 165; // from the middle
constexpr Vec2 RULES{60, 80};

constexpr Size PANEL{490, 85};
constexpr float PANEL_Y = 200, PANEL_SHIFT = 130;
// Counted from the panel's left edge: the kinds stand at 103, 245 and 387, so the second is in the
// middle of the 490.
constexpr float FIRST_KIND = 103, KIND_STEP = 142;
constexpr int KINDS_OF_SIDE = 3;

const TextStyle NAME_TEXT{.size = 23, .outline = {BLACK, 2}};
const TextStyle RULE{.size = 24, .color = {228, 218, 178}};
constexpr float RULE_GAP = 10;
}

ChongShengLayer::ChongShengLayer(const std::string& petID) : petID(petID), tables(rebirthTables(petID)) {}

// --- What is seen

bool ChongShengLayer::init()
{
    const ScreenFrame frame =
        addScreenFrame(this, {.title = "ui_biaotizi_chongsheng.png", .ground = "chongshengditu.png"});
    frame.menu->add(
        MenuItem::create(Sprite::create("ui_jinglingchongsheng_guize.png"), button(this, &ChongShengLayer::showRules)),
        {.at = RULES});
    addPet();
    addSides();
    takeTouches({});
    return true;
}

void ChongShengLayer::addPet()
{
    const float middle = width() / 2;
    add(playForever("chongshengdiceng_", 0.05f), {.at = {middle, height() / 2 - PORTAL_DROP}, .scale = 2});
    SpineFile* figure = SpineFile::createSpine(user->getPetBodyFile(petID));
    figure->playSpineAnimLoop("load");
    add(figure, {.at = {middle, FEET_Y}, .scale = 1.3f});
    plate = add(Sprite::create("ui_jinglingchongsheng_mingchengdi.png"), {.at = {middle, NAME_Y}});
    showName();
}

void ChongShengLayer::showName()
{
    // A rebirth may change the name or the picture, so the line is taken off by its tag and built
    // again; otherwise two would lie on each other.
    plate->remove(NAME);
    plate->add(createLine({{user->getEvolSprite(petID)}, {createPetName(petID, NAME_TEXT), 10}}),
               {.at = plate->size().center(), .tag = NAME});
}

void ChongShengLayer::addSides()
{
    bottom = add(Sprite::create("ui_jinglingchongsheng_huisedi.png"), {.at = {width() / 2, BOTTOM_Y}});
    const auto addSide = [&](const char* picture, Side side, float shift) {
        add(MenuItem::create(Sprite::create(picture), button(this, [this, side] { showKinds(side); })),
            {.at = bottom->position() + Vec2{shift, 0}, .tag = SIDE + int(side)});
    };
    addSide("ui_jinglingchongsheng_jlcs.png", PET, -SIDE_SHIFT);
    addSide("ui_jinglingchongsheng_zbcs.png", EQUIPMENT, SIDE_SHIFT);
}

// Kinds that can't be had are grey, and tell why.
void ChongShengLayer::showKinds(Side side)
{
    if (side == shownSide)
        return;
    shownSide = side;
    remove(KINDS);
    remove(LIGHT);
    if (side == NONE)
        return;
    const float way = side == PET ? -1 : 1;
    add(Sprite::create("ui_jinglingchongsheng_glk.png"),
        {.at = bottom->position() + Vec2{way * SIDE_SHIFT, 0}, .tag = LIGHT});

    Node* panel =
        add(Node::create(PANEL), {.at = {width() / 2 + way * PANEL_SHIFT, PANEL_Y}, .anchor = CENTER, .tag = KINDS});
    panel->add(NineSlice::create("ui_jinglingchongsheng_jiugongge.png", PANEL), {.at = PANEL.center()});
    const GrownPet pet = grownPet(petID);
    for (int i = 0; i < KINDS_OF_SIDE; ++i)
    {
        // Needs the three kinds of a side to follow one another in Rebirth; the same number also
        // makes the keys of the caption and of the tip in choose().
        const auto kind = Rebirth((side == PET ? REBIRTH_LEVEL : REBIRTH_STRENGTH) + i);
        MenuItem* item = createTextButton(formatText("csjm0%d", int(kind)), TINY_ORANGE_BUTTON,
                                          button(this, [this, kind] { choose(kind); }));
        if (!canBeReborn(pet, kind, tables))
            grayOut(item);
        panel->add(item, {.at = {FIRST_KIND + KIND_STEP * float(i), PANEL.height / 2}, .tag = kind});
    }
}

void ChongShengLayer::showRules()
{
    std::vector<Node*> rules;
    for (const char* key : {"csjm09", "csjm10", "csjm11", "csjm12", "csjm13"})
        rules.push_back(RulesDialog::createText(key, RULE));
    openPopup(RulesDialog::create(rules, RULE_GAP));
}

// --- What the player does

void ChongShengLayer::choose(Rebirth kind)
{
    // A grey kind leads here too, so the test is made again and a tip takes the place of the
    // preview.
    if (!canBeReborn(grownPet(petID), kind, tables))
        return showTips(lang(formatText("csts0%d", int(kind))));
    chosen = kind;
    openPopup(RebirthPreview::create(petID, kind, tables, {this, &ChongShengLayer::rebear}));
}

void ChongShengLayer::rebear(Returns returns)
{
    // With shownSide back at NONE, the next tap on the same side builds its panel again and tests
    // each kind against the growth the pet then has.
    showKinds(NONE);
    ask([this, returns] { message->sendHuiShou(StrToInt(petID), int(returns), chosen); });
}

// --- What the server answers

void ChongShengLayer::answered(Package& reply)
{
    // The reads follow the order of the reply, and nothing is changed before complete() has
    // accepted the whole.
    const int diamonds = reply.getInt();
    const ValueVector returned = readRewards(reply);
    if (!reply.complete())
        return;

    user->diamond = diamonds;
    giveRewards(returned);
    applyRebirth();
    updataUserInfo();
    setEnableAllButtons(false); // while it plays
    // Runs when the effect has ended, after this method has returned, so it holds its own copy of
    // the rewards. It is also what turns the buttons on again.
    const auto showReturned = [this, returned] {
        setEnableAllButtons(true);
        if (!returned.empty())
            ItemGetEffect::Create(this, returned);
    };
    add(playOnce("chongshengtexiao_", 0.05f, {this, showReturned}), {.at = size().center(), .scale = 4});
}

void ChongShengLayer::applyRebirth()
{
    // A local copy: the change counts only once storeGrowth() has written it back, and showName()
    // comes after that as it looks the pet up by its ID.
    GrownPet pet = grownPet(petID);
    bringBack(pet, chosen, tables);
    storeGrowth(petID, pet);
    showName();
}
