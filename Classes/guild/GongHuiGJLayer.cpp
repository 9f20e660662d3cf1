/*
 * Shows the training pool in two tabs that share one window, and passes touches and answers on to
 * the part that they concern. One request at the start brings the data for both tabs: the helps
 * already used, the places and the other members, read in that order. A help that the server
 * confirms is then counted down here, while other commands go to the list of members or to the
 * places.
 */
#include "guild/GongHuiGJLayer.h"

#include "guild/GuildParts.h"
#include "guild/TrainingSlots.h"
#include "player/GameUser.h"
#include "player/Numbers.h"
#include "ui/ScreenFrame.h"
#include "ui/Texts.h"

#include <algorithm>

namespace
{
constexpr Size WINDOW{800, 450};
constexpr Vec2 HINT{15, WINDOW.height - 12};
constexpr float HINT_WIDTH = 570;
constexpr Rect FIELD{15, 40, 770, 360}, LIST{25, 45, 750, 350};
constexpr Vec2 HELPS{35, 23};

const TextStyle CAPTION{.size = 22, .color = {252, 232, 172}};
const TextStyle NUMBER{.size = 22, .outline = {BLACK, 1}};
}

bool GongHuiGJLayer::init()
{
    const ScreenFrame frame = addScreenFrame(this, {.title = "ui_biaotizi_xunlianchi.png",
                                                    .ground = "ghbg.png",
                                                    .window = WINDOW,
                                                    .resources = ScreenLook::GUILD});
    hint = addGuildHint(frame.window, HINT_WIDTH, HINT);
    slots = frame.window->add(TrainingSlots::create());
    addHelp(frame.window);
    tabs.fill(frame.menu, {{TRAINING, "gh_xunlianchi08"}, {HELP, "gh_xunlianchi09"}},
              guildTabs(frame.origin, button(this, [this](Node* tab) { show(tab->tag()); })));
    // Comes after both tabs have been built, since show() sets the visibility of each.
    show(TRAINING);
    takeTouches({this, &GongHuiGJLayer::touched});
    ask([] { message->sendGHGJInfo(); });
    return true;
}

void GongHuiGJLayer::addHelp(Node* window)
{
    help = window->add(Node::create());
    addField(help, FIELD);
    helpsLabel = addFact(help, lang("gh_xunlianchi07"), CAPTION, "", NUMBER, HELPS);
    mates = help->add(GuildMates::create(LIST.size(), "gh_xunlianchi06", {this, &GongHuiGJLayer::helpMate}),
                      {.at = LIST.origin()});
}

// --- What the player does

void GongHuiGJLayer::touched(const Touch& touch)
{
    // The other tab is hidden but still there, so the touch must go to the selected one alone.
    if (tabs.selected() == TRAINING)
        slots->touched(touch);
    else
        mates->touched(touch);
}

void GongHuiGJLayer::show(int tab)
{
    tabs.select(tab);
    hint->setText(lang(tab == TRAINING ? "gh_xunlianchi10" : "gh_xunlianchi11"));
    slots->setVisible(tab == TRAINING);
    help->setVisible(tab == HELP);
}

void GongHuiGJLayer::helpMate(uint64_t mate)
{
    if (helpsLeft <= 0)
        return showTips(lang("xtts221"));
    // The answer does not name the member, so readHelp() takes it from here.
    askedMate = mate;
    ask([mate] { message->sendGHGJSpeed(mate); });
}

// --- What the server answers

void GongHuiGJLayer::answered(Package& reply)
{
    switch (reply.command)
    {
    case GUILD_TRAINING_INFO:
        return readAll(reply);
    case GUILD_TRAINING_SPEED:
        return readHelp(reply);
    case GUILD_SIGN_STAR:
        return mates->answered(reply);
    default:
        slots->answered(reply);
    }
}

void GongHuiGJLayer::readAll(Package& reply)
{
    const int used = reply.getInt();
    const TrainingSlots::Places places = TrainingSlots::read(reply);
    std::vector<GuildMate> others = readGuildMates(reply);
    // All fields are read before the first is used, so a reply cut short leaves both tabs as they
    // were.
    if (!reply.complete())
        return;
    const int most = user->getBaseSystemMap()["guild_battle_pool_times"].asInt();
    // Subtracting in 64 bits can't overflow, and a count beyond the limit leaves no helps: with a
    // limit of 5 and 7 used, -2 becomes 0.
    helpsLeft = std::max(0, clampToInt(int64_t(most) - used));
    showHelpsLeft();
    slots->show(places);
    mates->show(std::move(others));
}

void GongHuiGJLayer::readHelp(Package& reply)
{
    const bool canBeHelpedAgain = reply.getByte() == 1;
    if (!reply.complete())
        return;
    --helpsLeft;
    showHelpsLeft();
    mates->setCanBeHelped(askedMate, canBeHelpedAgain);
    showTips(lang("gh_xunlianchi12"));
}

void GongHuiGJLayer::showHelpsLeft()
{
    helpsLabel->setText(IntToStr(helpsLeft));
}
