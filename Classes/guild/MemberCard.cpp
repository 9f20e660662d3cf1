/*
 * Asks for a member's data as soon as it opens, then shows it on a card with the buttons that fit
 * the member's title. A tapped button stores its action in `asked` and sends it. Once the server
 * agrees, finish() applies the stored action to the guild record, which is shared by reference
 * with the card's opener, and refreshes the screen below.
 */
#include "guild/MemberCard.h"

#include "city/PlayerCard.h"
#include "player/GameUser.h"
#include "ui/Panel.h"
#include "ui/Utils.h"

namespace
{
constexpr const char* HAS_LEFT = "xtts254"; // before the president could expel them

constexpr Size PANEL{490, 260};
constexpr Vec2 CARD{PANEL.width / 2, 148};
constexpr float BUTTON_Y = 32;

struct Action
{
    MemberAction action;
    const char* caption;
    int tag;
    float x;
    int title; // of those who can be treated so; 0: all but the president
};
constexpr Action ACTIONS[] = {
    {MemberAction::MAKE_ELITE, "ghjm40", 18, 100, MEMBER},
    {MemberAction::END_ELITE, "ghjm42", 19, 100, ELITE},
    {MemberAction::HAND_OVER, "ghjm41", 20, 242, 0},
    {MemberAction::EXPEL, "ghjm43", 21, 384, 0},
};
}

bool MemberCard::init()
{
    ask([this] { message->sendShowPlayer(member); });
    return true;
}

void MemberCard::requestFailed(HttpOrder command)
{
    HttpDelegate::requestFailed(command);
    // Without the player there is no card to show, so the layer closes; a failed action leaves the
    // card up.
    if (command == SHOW_PLAYER)
        close();
}

void MemberCard::requestFinished(Package* reply, std::string errorKey)
{
    HttpDelegate::requestFinished(reply, errorKey);
    if (errorKey.empty())
        return;
    // An expulsion that comes too late ends like one that worked, with the same change applied to
    // the record.
    if (reply->command == SHOW_PLAYER)
        close();
    else if (asked == MemberAction::EXPEL && errorKey == HAS_LEFT)
        finish();
}

void MemberCard::answered(Package& reply)
{
    if (reply.command == SHOW_PLAYER)
        show(reply);
    else
        finish();
}

void MemberCard::show(Package& reply)
{
    const OtherPlayer player = readPlayer(reply);
    if (!reply.complete())
        return;
    // Someone missing from the record gets title 0, which matches neither title below, so no
    // buttons appear.
    const GuildMember* record = guild.find(member);
    const int title = record ? record->title : 0;
    TitledPanel* panel = addPanel(this, {.size = PANEL, .growth = 0});
    panel->add(createPlayerCard(player, guildTitle(title)), {.at = CARD});
    if (user->guildJob == PRESIDENT && (title == MEMBER || title == ELITE))
        addActions(panel->menu(), title);
}

void MemberCard::addActions(Menu* menu, int title)
{
    for (const auto& [action, caption, tag, x, wantedTitle] : ACTIONS)
    {
        // The first two actions share x = 100, as a title lets just one of them through.
        if (wantedTitle != 0 && wantedTitle != title)
            continue;
        const ButtonStyle style = action == MemberAction::EXPEL ? SMALL_ORANGE_BUTTON : SMALL_GREEN_BUTTON;
        menu->add(createTextButton(caption, style, button(this, [this, action] { act(action); })),
                  {.at = {x, BUTTON_Y}, .tag = tag});
    }
}

void MemberCard::act(MemberAction action)
{
    asked = action;
    ask([this, action] { message->sendGHPriv(member, int(action)); });
}

void MemberCard::finish()
{
    guild.apply(asked, member);
    // Looked up before close(), while the card still belongs to it.
    BaseLayer* screen = screenOf(this);
    close();
    screen->updataUserInfo();
}
