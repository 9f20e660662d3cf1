/*
 * Runs the guild's scene, a wide picture that scrolls sideways with the buildings on it. A tap or
 * a press by number leads to enter(), which checks that the building is in use and that the
 * guild's level is high enough. It then opens a screen at once or asks the server, and in that
 * case answered() opens what the reply is for. The guild's level is read from the player's data,
 * so these must be set before a building is entered.
 */
#include "guild/GongHuiScene.h"

#include "city/MainCity.h"
#include "guild/GongHuiGJLayer.h"
#include "guild/GongHuiHBLayer.h"
#include "guild/GongHuiInfoLayer.h"
#include "guild/GongHuiRaidLayer.h"
#include "guild/GongHuiTechLayer.h"
#include "guild/GongHuiTiLiLayer.h"
#include "guild/GuildNotice.h"
#include "guild/GuildWelfare.h"
#include "items/Rewards.h"
#include "player/GameUser.h"
#include "ui/ScreenFrame.h"
#include "ui/Screens.h"
#include "ui/Texts.h"
#include "ui/Utils.h"

namespace
{
constexpr const char* UNUSED_TIP = "itemjump1001";

// A weak reference, so that it does not keep a scene alive that has been replaced.
Weak<GongHuiScene> liveScene;

Value setting(const char* name)
{
    return user->getBaseSystemMap()[name];
}

// The guild's level from which on a building is open; none for one that never is.
std::optional<int> opensAt(int building)
{
    const Value level = setting("guildbuilding_open")[building];
    // UNUSED stays shut even if the table has a level for it, and a building without a level is
    // treated the same.
    if (building == GongHuiScene::UNUSED || level.isNone())
        return {};
    return level.asInt();
}
}

GongHuiScene::GongHuiScene()
{
    // While one scene replaces another, getInstance() gives the one made last.
    liveScene = this;
}

GongHuiScene* GongHuiScene::getInstance()
{
    return liveScene;
}

Scene* GongHuiScene::createScene()
{
    return Scene::create(create());
}

Scene* GongHuiScene::createScene(int building)
{
    GongHuiScene* scene = create();
    scene->press(building);
    return Scene::create(scene);
}

void GongHuiScene::enterAs(int title, int guildLevel, const std::string& guildName)
{
    // Set before the scene is made, since enter() compares guildState with the level that a
    // building needs.
    user->guildJob = title;
    user->guildState = guildLevel;
    user->guildName = guildName;
    Director::replaceScene(createScene());
}

bool GongHuiScene::init()
{
    addGrounds();
    addScreenFrame(this, {.title = "ui_biaotizi_gonghui.png", .ground = "", .resources = ScreenLook::GUILD});
    takeTouches({this, &GongHuiScene::touched});
    beginScene();
    return true;
}

void GongHuiScene::addGrounds()
{
    grounds = add(ScrollView::create(size(), Scroll::HORIZONTAL));
    Sprite* picture =
        grounds->container()->add(Sprite::createFromFile("gonghuichangjing.png"), {.anchor = BOTTOM_LEFT});
    AdaptationScreenScale(picture);
    // Measured after the picture has been fitted to the screen, so that scrolling ends at its
    // edge.
    grounds->setContentSize({picture->box().width, height()});
    for (int i = 0; i < BUILDINGS; ++i)
    {
        const Value place = setting("guild_build_position")[i];
        // The number of the building picks its position and its picture, and as the tag it tells
        // touched() what was hit. As children of the picture, the buildings scale and scroll with
        // it.
        picture->add(Sprite::createFromFile(formatText("gonghui_build_%d.png", i)),
                     {.at = {place[0].asFloat(), place[1].asFloat()}, .tag = i});
    }
}

void GongHuiScene::close()
{
    // Keeps further presses out while the scene changes.
    setEnableAllButtons(false);
    Director::replaceScene(MainCity::createScene());
}

// --- Buildings

void GongHuiScene::touched(const Touch& touch)
{
    if (const int building = grounds->tapped(touch).part; building != NO_TAG)
        enter(building);
}

void GongHuiScene::clickButton(Node* building)
{
    enter(building->tag());
}

void GongHuiScene::enter(int building)
{
    const std::optional<int> level = opensAt(building);
    if (!level)
        return showTips(lang(UNUSED_TIP));
    // The level itself is enough: a building that opens at 3 turns a guild of level 2 away and
    // lets one of level 3 in.
    if (user->guildState < *level)
        return showTips(formatText(lang("ghjm49"), *level));
    switch (building)
    {
    case STAMINA:
        return openScreen(GongHuiTiLiLayer::create());
    case TRAINING:
        return openScreen(GongHuiGJLayer::create());
    case RAID:
        // The raid's screen is built from the reply, so nothing opens yet. Welfare and the notice
        // work the same way.
        return ask([] { message->sendGHRaidInfo(); });
    case INFORMATION:
        return openScreen(GongHuiInfoLayer::create());
    case WELFARE:
        return ask([] { message->sendGHFuLiInfo(); });
    case TECHNOLOGY:
        return openScreen(GongHuiTechLayer::create());
    case SHOP:
        return openScreen(Screens::shop(SHOP_GUILD));
    case PACKETS:
        return openScreen(GongHuiHBLayer::create());
    case NOTICE:
        return ask([] { message->sendGHNotice(); });
    }
}

// --- What the server answers

void GongHuiScene::answered(Package& reply)
{
    if (reply.command == GUILD_BENEFIT_INFO)
        receiveWelfare(reply);
    else if (reply.command == GUILD_NOTICE)
        showNotice(reply);
    else if (reply.command == GUILD_RAID_INFO)
        openScreen(GongHuiRaidLayer::create(reply));
}

// A visit is the claim.
void GongHuiScene::receiveWelfare(Package& reply)
{
    // 0 means that this visit brings the rewards, so they are handed over. Otherwise they are only
    // shown.
    const bool isNew = reply.getByte() == 0;
    const ValueVector rewards = readRewards(reply);
    if (!reply.complete())
        return;
    if (isNew)
        receiveRewards(this, rewards);
    else
        openPopup(GuildWelfare::create(rewards));
}

void GongHuiScene::showNotice(Package& reply)
{
    const std::string notice = reply.getUTF8();
    const bool canEdit = reply.getByte() == 1;
    // Both fields are read before this test, so a notice cut short is not opened.
    if (reply.complete())
        openPopup(GuildNotice::create(notice, canEdit));
}
