/*
 * Shows how much the player can still send and claim, next to the list of guild mates. A tap on a
 * mate's button comes back from the list through the callback to send, and the request's answer
 * arrives in answered, which shares the replies out by command. The two counts change only when a
 * complete reply is in, and showCounts follows each change. Replies about stars are passed on to
 * the list, which keeps that state itself.
 */
#include "guild/GongHuiTiLiLayer.h"

#include "guild/GuildParts.h"
#include "items/ItemGetEffect.h"
#include "player/GameUser.h"
#include "ui/ScreenFrame.h"
#include "ui/Texts.h"

namespace
{
enum Tag
{
    CLAIM = 7
};
constexpr Rect COLUMN{18, 18, 230, 418}, RULES{5, 50, 220, 275}, MATES{251, 40, 536, 397};
constexpr Size LIST{530, 387};
constexpr Vec2 FACTS{115, 408}; // the upper edge of the first one's strip
constexpr float FACT_STEP = 40;
constexpr Size STRIP{210, 36};
constexpr Vec2 CLAIM_PLACE{133, 44};
constexpr float RULE_GAP = 8;

const TextStyle CAPTION{.size = 22, .color = {252, 232, 172}};
const TextStyle NUMBER{.size = 22, .outline = {BLACK, 1}};
const TextStyle RULE{.color = {252, 232, 172}, .maxWidth = 205};

// The strips hang from their upper edges: row 0 begins at 408 and row 1 at 408 - 40 = 368, which
// leaves 4 between strips that are 36 high.
Label* addCount(Node* column, const char* caption, int row)
{
    Node* strip = column->add(createListRow(STRIP, "ui_ppb_liebiaodi.png"),
                              {.at = FACTS - Vec2{0, FACT_STEP * float(row)}, .anchor = TOP_CENTER});
    strip->add(Sprite::create("ui_tisheng_fuhao.png"), {.at = {10, STRIP.height / 2}});
    return addFact(strip, lang(caption), CAPTION, "", NUMBER, {20, STRIP.height / 2}, 10);
}
}

bool GongHuiTiLiLayer::init()
{
    const ScreenFrame frame =
        addScreenFrame(this, {.title = "ui_biaotizi_xunlianc.png", .ground = "ghbg.png", .window = GUILD_WINDOW});
    Node* column = addField(frame.window, COLUMN);
    sendsLabel = addCount(column, "ghjm54", 0);
    waitingLabel = addCount(column, "ghjm56", 1);
    addRules(addField(column, RULES));
    mates = addField(frame.window, MATES)
                ->add(GuildMates::create(LIST, "ghjm57", {this, &GongHuiTiLiLayer::send}), {.at = {3, 5}});
    // Starts without a picture; showCounts gives it one as soon as the first counts are in.
    claimButton = frame.menu->add(MenuItem::create(nullptr, button(this, &GongHuiTiLiLayer::claim)),
                                  {.at = frame.origin + CLAIM_PLACE, .tag = CLAIM});
    takeTouches({this, [this](const Touch& touch) { mates->touched(touch); }});
    ask([] { message->sendGHTiLiInfo(); });
    return true;
}

void GongHuiTiLiLayer::addRules(Node* box)
{
    float y = box->height() - 10;
    // Each rule hangs below the one before, whose height depends on how its text wraps. In a box
    // 275 high the first begins at 265; if it is 48 high, the next begins at 265 - 48 - 8 = 209.
    for (const char* key : {"ghjm60", "ghjm61", "ghjm62"})
        y -= box->add(Label::create(lang(key), RULE), {.at = {8, y}, .anchor = TOP_LEFT})->height() + RULE_GAP;
}

void GongHuiTiLiLayer::showCounts()
{
    sendsLabel->setText(IntToStr(sendsLeft));
    waitingLabel->setText(IntToStr(waiting));
    Sprite* picture = createMenuSprite("hdxt005", SMALL_ORANGE_BUTTON);
    // The grey is only the look; it is claim that refuses when nothing waits.
    SetNodeGray(picture, waiting == 0);
    claimButton->setNormalNode(picture);
}

// --- What the player does

void GongHuiTiLiLayer::send(uint64_t mate)
{
    if (sendsLeft <= 0)
        return showTips(lang("xtts221"));
    // The answer to this request holds a flag but no player, so noteSent needs the id from here.
    askedMate = mate;
    ask([mate] { message->sendGHSendTili(mate); });
}

void GongHuiTiLiLayer::claim()
{
    if (waiting > 0)
        ask([] { message->sendGHLqTili(); });
}

// --- What the server answers

void GongHuiTiLiLayer::answered(Package& reply)
{
    if (reply.command == GUILD_STAMINA_INFO)
        receiveList(reply);
    else if (reply.command == GUILD_SIGN_STAR)
        mates->answered(reply);
    else if (reply.command == GUILD_STAMINA_SEND)
        noteSent(reply);
    else if (reply.command == GUILD_STAMINA_TAKE)
        receiveStamina(reply);
}

void GongHuiTiLiLayer::receiveList(Package& reply)
{
    const int sends = reply.getInt();
    const int stamina = reply.getInt();
    std::vector<GuildMate> others = readGuildMates(reply);
    // Everything is read into locals first, so a reply that is cut short leaves the counts and the
    // list as they were.
    if (!reply.complete())
        return;
    sendsLeft = sends;
    waiting = stamina;
    showCounts();
    mates->show(std::move(others));
}

void GongHuiTiLiLayer::noteSent(Package& reply)
{
    const bool canSendMore = reply.getByte() == 1;
    if (!reply.complete())
        return;
    // The reply brings no new count, so it is counted down here. The flag that came with it
    // decides whether this mate's button stays usable.
    --sendsLeft;
    showCounts();
    mates->setCanBeHelped(askedMate, canSendMore);
    showTips(lang("ghjm63"));
}

void GongHuiTiLiLayer::receiveStamina(Package& reply)
{
    const int gained = reply.getInt();
    const int stamina = reply.getInt();
    const uint64_t staminaTime = reply.getLong();
    if (!reply.complete())
        return;
    // The amount gained serves only the effect at the end; the player's stamina is set from the
    // other two values, before updataUserInfo shows it.
    user->applyStamina(stamina, staminaTime);
    // A claim takes all that waits, so the button turns grey with the next showCounts.
    waiting = 0;
    showCounts();
    updataUserInfo();
    ItemGetEffect::Create(this, {MONEY_STAMINA, gained});
}
