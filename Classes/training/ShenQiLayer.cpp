/*
 * Runs the artifact screen: a stage with the selected artifact, a strip of icons to choose from,
 * and two panels for its values and its buttons. A tap on an icon goes through select, which
 * redraws the stage and the panels. A button goes through pressed, and what it sends is answered
 * in answered, which brings the player's data up to date before anything is drawn from it. A
 * training result is kept in roll and changes the artifact's values only when the save is
 * answered.
 */
#include "training/ShenQiLayer.h"

#include "items/Payment.h"
#include "player/GameUser.h"
#include "player/Numbers.h"
#include "player/Progress.h"
#include "training/ArtifactControls.h"
#include "training/ArtifactInfo.h"
#include "ui/Effects.h"
#include "ui/RulesDialog.h"
#include "ui/ScreenFrame.h"
#include "ui/SpineFile.h"
#include "ui/Texts.h"

#include <algorithm>

namespace
{
enum Tag // on an icon
{
    // Both marks sit on the same icon, so their tags must differ for one to be removed without the
    // other.
    LOCK = 13,
    FRAME = 1000
};
constexpr float LOCK_MARGIN = 17;

constexpr Size STAGE{607, 440}, BAR{607, 123};
constexpr Vec2 STAGE_CORNER{94, 257}; // its upper right one, from the middle of the screen
constexpr float BESIDE = 10, BELOW = 5;

constexpr Rect LIST{15, 4, 540, 115};
constexpr float ICON_GAP = 18, ICON_EDGE = 17;

constexpr float FOOT_Y = 22;
constexpr float FIGURE_Y = 75;
constexpr Vec2 NAME{40, STAGE.height - 30};

const TextStyle STONES{.size = 24, .outline = {BLACK, 1}};
const TextStyle RULE{.size = 22, .color = {205, 183, 135}, .maxWidth = 740};
constexpr int RULES = 6;
}

// --- What is seen

bool ShenQiLayer::init()
{
    addScreenFrame(this, {.title = "ui_biaotizi_shenqi.png", .ground = "shenqibg.png"});
    const Vec2 corner = size().center() + STAGE_CORNER;
    addStage(corner - Vec2{STAGE.width, STAGE.height});
    // The left column is 440 + 5 + 123 = 568 high and the right one 350 + 5 + 215 = 570, so both
    // end at nearly the same height.
    addList(corner - Vec2{BAR.width, STAGE.height + BELOW + BAR.height});

    const Vec2 beside = corner + Vec2{BESIDE, -ArtifactInfo::SIZE.height};
    info = add(ArtifactInfo::create(), {.at = beside});
    controls = add(ArtifactControls::create(button(this, &ShenQiLayer::pressed)),
                   {.at = beside - Vec2{0, BELOW + ArtifactControls::SIZE.height}});
    takeTouches({this, &ShenQiLayer::touched});
    // select needs the list, info and controls built above, and updataUserInfo needs the stones
    // label.
    select(1);
    updataUserInfo();
    return true;
}

void ShenQiLayer::addStage(Vec2 at)
{
    stage = add(Node::create(STAGE), {.at = at});
    stage->add(NineSlice::create("ui_shenqi_neirdi.png", STAGE), {.at = STAGE.center()});
    stage->add(Sprite::create("ui_shenqi_daicondi.png"), {.anchor = BOTTOM_LEFT});
    stage->add(Sprite::create("ui_public_ziyuan_xilianshi.png"), {.at = {30, FOOT_Y}, .scale = 0.8f});
    stones = stage->add(Label::create("", STONES), {.at = {52, FOOT_Y}, .anchor = MIDDLE_LEFT});
    stage->add(MenuItem::create(Sprite::create("ui_tanhao.png"), button(this, &ShenQiLayer::showRules)),
               {.at = {STAGE.width - 25, 26}});
    figure = stage->add(Node::create());
}

void ShenQiLayer::addList(Vec2 at)
{
    Node* bar = add(Node::create(BAR), {.at = at});
    bar->add(NineSlice::create("ui_shenqi_icondi.png", BAR), {.at = BAR.center()});
    Node* more = bar->add(Sprite::create("ui_zhuangbeiqhuatu.png"),
                          {.at = {BAR.width - 5, BAR.height / 2}, .anchor = MIDDLE_RIGHT, .scale = 0.8f});
    list = bar->add(ScrollView::create(LIST.size(), Scroll::HORIZONTAL), {.at = LIST.origin()});

    std::vector<Node*> icons;
    for (int artifact = 1; artifact <= countArtifacts(); ++artifact)
    {
        Node* icon = Sprite::create(user->getBaseShenQiDataMap()[IntToStr(artifact)]["icon"].asString());
        // touched reads the artifact's number from this tag, and select finds the icon by it.
        icon->setTag(artifact);
        if (!isUnlocked(artifact))
            icon->add(Sprite::create("ui_suotou.png"), {.at = {icon->width() - LOCK_MARGIN, LOCK_MARGIN}, .tag = LOCK});
        icons.push_back(icon);
    }
    list->stack(icons, ICON_GAP, ICON_EDGE);
    list->setOffset({std::min(0.f, list->minOffset().x), 0});
    list->setEndMarks(nullptr, more);
}

void ShenQiLayer::showRules()
{
    std::vector<Node*> rules;
    // Makes sqgz01 to sqgz06; the fixed zero suits one digit only.
    for (int i = 1; i <= RULES; ++i)
        rules.push_back(RulesDialog::createText(formatText("sqgz0%d", i), RULE));
    openPopup(RulesDialog::create(rules, 5));
}

void ShenQiLayer::select(int artifact)
{
    // The frame moves from the old icon to the new one. On the call from init both are icon 1,
    // which has no frame yet.
    if (Node* before = list->container()->child(selected))
        before->remove(FRAME);
    selected = artifact;
    if (Node* icon = list->container()->child(selected))
        icon->add(Sprite::create("ui_shenqi_xuanzhongkuang.png"), {.at = icon->size().center(), .tag = FRAME});
    showArtifact();
    showPanels();
}

void ShenQiLayer::showArtifact()
{
    const Value& row = user->getBaseShenQiDataMap()[IntToStr(selected)];
    figure->removeChildren();
    SpineFile* artifact = SpineFile::createSpine(row["pic"].asString());
    artifact->playSpineAnimLoop("button1");
    figure->add(artifact, {.at = {STAGE.width / 2, FIGURE_Y}, .scale = 1.4f});
    figure->add(Sprite::create(row["name"].asString()), {.at = NAME, .anchor = TOP_LEFT});
}

// Drawing the info panel anew also drops the labels of an unsaved training.
void ShenQiLayer::showPanels()
{
    info->show(selected);
    controls->show(selected);
}

void ShenQiLayer::updataUserInfo()
{
    HttpDelegate::updataUserInfo();
    stones->setText(lang("sqjm02") + IntToStr(user->refineStone));
}

// --- What the player does

void ShenQiLayer::touched(const Touch& touch)
{
    const Node* icon = list->tappedRow(touch);
    // Tapping the selected icon does nothing, so a training result on show is not wiped by it.
    if (icon && icon->tag() != selected)
        select(icon->tag());
}

void ShenQiLayer::pressed(Node* button)
{
    switch (button->tag())
    {
    case ArtifactControls::UNLOCK:
        return unlock();
    case ArtifactControls::TRAIN_ONCE:
        return train(1);
    case ArtifactControls::TRAIN_TEN_TIMES:
        return train(10);
    case ArtifactControls::CANCEL:
        // The server isn't told: the result only goes from view, as no value of the artifact has
        // changed yet.
        return showPanels();
    case ArtifactControls::SAVE:
        return ask([this] { message->sendShenQiSave(selected); });
    }
}

void ShenQiLayer::unlock()
{
    if (!std::ranges::all_of(needsOf(selected), &ArtifactNeed::isMet))
        return showTips(lang("xtts242"));
    ask([this] { message->sendShenQiActivity(selected); });
}

void ShenQiLayer::train(int times)
{
    // An artifact with every value at its ceiling is turned away before the price is looked at.
    if (isPerfect(selected))
        return showTips(lang("xtts243"));
    const Training kind = controls->training();
    if (canPay(this, trainingPrice(selected, kind), "xtts265", times))
        ask([=, this] { message->sendShenQiTrain(selected, times, int(kind)); });
}

// --- What the server answers

void ShenQiLayer::answered(Package& reply)
{
    // Any command but these two is read as a training result, so a new kind of reply needs its own
    // branch.
    if (reply.command == ARTIFACT_OPEN)
        unlocked();
    else if (reply.command == ARTIFACT_SAVE)
        saved();
    else
        rolled(reply);
}

void ShenQiLayer::unlocked()
{
    // The entry must be in the map before showPanels, because isUnlocked looks there and the info
    // panel would otherwise still list the needs.
    ValueMap owned = user->getUserShenQiMap();
    owned[IntToStr(selected)] = user->initShenQiVec();
    user->setUserShenQiMap(owned);
    showPanels();

    Node* icon = list->container()->child(selected);
    icon->remove(LOCK);
    setEnableAllButtons(false);
    icon->add(playOnce("kaisuo_", 0.05f, {this, [this] { setEnableAllButtons(true); }}),
              {.at = {icon->width() - LOCK_MARGIN, LOCK_MARGIN}});
}

// Balances, then what rises and what falls, by places that count from 1. What falls comes last and counts.
void ShenQiLayer::rolled(Package& reply)
{
    std::vector<Balance> balances;
    reply.getList([&] { balances.push_back(readBalance(reply)); });
    const int places = int(valuesOf(selected).size());
    ValueMap changes;
    for (const int way : {1, -1})
        reply.getList([&] {
            // Both numbers are read even if the place is out of range, which keeps the reading in
            // step. A fall of 20 at place 3 is stored as changes["2"] = -20.
            const int place = reply.getInt(), amount = reply.getInt();
            if (place >= 1 && place <= places)
                changes[IntToStr(place - 1)] = way * amount;
        });
    // Nothing is stored or shown from a reply that is cut short.
    if (!reply.complete())
        return;
    roll = changes;
    // The stones label is filled from the user, so the balances are set before updataUserInfo.
    for (const auto& [type, amount] : balances)
        user->setMoneyValueByType(type, amount);
    info->showRoll(roll);
    controls->offerToSave();
    updataUserInfo();
}

void ShenQiLayer::saved()
{
    user->updatePetAttrForShenQi(selected, roll);
    user->orderPetVec();
    setEnableAllButtons(false);
    // The panels wait for the end of the animation, because showPanels would remove the very
    // labels and flashes that it moves. Until then the bars show the old values and the buttons
    // stay off.
    info->playSaved({this, [this] {
                         showPanels();
                         updataUserInfo();
                         setEnableAllButtons(true);
                     }});
}
