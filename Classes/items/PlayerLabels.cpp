/*
 * Reads the common beginning of a player's entry in a list and draws the parts that such lists
 * share: head, place and power.
 */
#include "items/PlayerLabels.h"

#include "player/GameUser.h"
#include "ui/Line.h"
#include "ui/Utils.h"

namespace
{
constexpr Vec2 LEVEL{10, 10};
const TextStyle LEVEL_TEXT{.size = 18, .outline = {BLACK, 1}};
constexpr int LAST_MEDAL = 3;
constexpr float POWER_GAP = 5;
}

ListedPlayer readListedPlayer(Package& reply)
{
    // Values in braces are evaluated from left to right, so this order is the order in the reply.
    // It must also match the fields of ListedPlayer: id, server, name, head, level.
    return {reply.getLong(), reply.getInt(), reply.getUTF8(), reply.getInt(), reply.getInt()};
}

bool isSelf(const std::string& name, int server)
{
    // A name alone isn't enough, as the same one may exist on another server.
    return name == user->nickName && server == user->serverID;
}

Node* createPlayerHead(int head, int level)
{
    Sprite* frame = Sprite::create("ui_jingling_4.png");
    frame->add(user->getUserHead(head), {.at = frame->size().center()});
    if (level > 0)
        frame->add(Label::create(IntToStr(level), LEVEL_TEXT), {.at = LEVEL, .anchor = BOTTOM_LEFT});
    return frame;
}

Node* createPlace(int place, const char* medal)
{
    // Place 2 gives "ui_ppb_jiangpai2.png" with the default medal; place 4, or 0, is written in
    // digits.
    if (place >= 1 && place <= LAST_MEDAL)
        return Sprite::create(formatText(medal, place));
    return createSpriteTTF(place, "ui_ppb_shuzi_");
}

Node* createPower(int power, float digits)
{
    Sprite* number = createSpriteTTF(power, "ui_jjc_shuzi_");
    number->setScale(digits);
    return createLine({{Sprite::create("ui_zhandoulitu.png")}, {number, POWER_GAP}});
}
