/*
 * Shows a row of posters, one for each entry of WAYS, and opens the screen that belongs to the one
 * tapped. fillList tags each poster with its index in WAYS, and touched uses that tag to find the
 * entry again. Whether a way is open is asked of lockOf both when a poster is drawn and when it is
 * tapped.
 */
#include "training/TrainLayer.h"

#include "player/Feature.h"
#include "player/GameUser.h"
#include "training/ShenQiLayer.h"
#include "ui/ScreenFrame.h"
#include "ui/Screens.h"
#include "ui/Texts.h"
#include "ui/Utils.h"

namespace
{
constexpr int LIST = 5; // by which guided steps find it
constexpr float LIST_BOTTOM = 50, LIST_HEIGHT = 480;
constexpr float STEP = 350, EDGE = 212; // to the middle of a poster
constexpr float LOCK_Y = 60;
const TextStyle LOCK{.size = 16, .maxWidth = 170, .align = Align::CENTER};

BaseLayer* artifacts()
{
    return ShenQiLayer::create();
}

constexpr struct
{
    const char* picture;
    const char* feature; // that must be open for the player; null: it is still to come
    BaseLayer* (*open)();
} WAYS[] = {
    {"ui_xunlian_1.png", Feature::INTIMACY, Screens::intimacy},
    {"ui_xunlian_2.png", Feature::ARTIFACTS, artifacts},
    {"ui_xunlian_3.png", nullptr, nullptr},
};

// An empty text means the way is open. A null feature gets a text instead, and touched relies on
// this, as such an entry has no function to open.
std::string lockOf(const char* feature)
{
    return feature ? user->getOpenLvLimit(feature) : lang(Texts::NOT_OPEN_YET);
}
}

bool TrainLayer::init()
{
    // checkTutorial asks the guide about this tag, so it is set first.
    setTag(TAG);
    addScreenFrame(this, {.title = "ui_biaotizi_xunlian.png"});
    fillList();
    takeTouches({this, &TrainLayer::touched});
    checkTutorial();
    return true;
}

void TrainLayer::fillList()
{
    std::vector<Node*> posters;
    for (const auto& way : WAYS)
    {
        Node* poster = Sprite::create(way.picture);
        poster->setTag(int(posters.size()));
        if (const std::string lock = lockOf(way.feature); !lock.empty())
        {
            Node* veil = poster->add(Sprite::create("ui_xunlian_weikaiqi.png"), {.at = {poster->width() / 2, LOCK_Y}});
            veil->add(Label::create(lock, LOCK), {.at = veil->size().center()});
        }
        posters.push_back(poster);
    }
    const float gap = STEP - posters.front()->width();
    const float edge = EDGE + float(iPhoneXOffsetWidth()) - posters.front()->width() / 2;
    const float length = STEP * float(posters.size()) - gap;
    list = add(ScrollView::create({width(), LIST_HEIGHT}, Scroll::HORIZONTAL), {.at = {0, LIST_BOTTOM}, .tag = LIST});
    // With posters 300 wide and no iPhone offset, the gap is 50 and the three are 1000 long. On a
    // screen 1136 wide they are centred with (1136 - 1000) / 2 = 68 at the edge, as 212 - 150 = 62
    // is less.
    list->stack(posters, gap, std::max(edge, (width() - length) / 2));
    list->setOffset({std::min(0.f, list->minOffset().x), 0});
}

void TrainLayer::touched(const Touch& touch)
{
    const Node* poster = list->tappedRow(touch);
    if (!poster)
        return;
    const auto& way = WAYS[poster->tag()];
    if (const std::string lock = lockOf(way.feature); !lock.empty())
        return showTips(lock);
    openScreen(way.open());
}
