/*
 * Builds one card of the arena's list from an opponent's map. The figure and the challenge button
 * get the tags by which a tap is recognised, but only on cards of others, so the player's own card
 * shows everything and answers nothing.
 */
#include "arena/ArenaCard.h"

#include "arena/Opponents.h"
#include "player/Formation.h"
#include "player/GameUser.h"
#include "ui/Utils.h"

#include <algorithm>

namespace
{
constexpr Size CARD{173, 380};
constexpr float MIDDLE = CARD.width / 2, FRAME = 14;
constexpr float FEET = 136, NAME_Y = 100, POWER_Y = 76, BUTTON_Y = 34;
constexpr float RANK_DROP = 35;
constexpr int LAST_MEDAL = 3; // further ranks stand in digits
constexpr int TOP_TEN = 10;
constexpr int FIVE_DIGITS = 10'000;
const TextStyle NAME{.outline = {BLACK, 1}};

// Ranks 1 to 3 each have a picture, 4 to 10 share number 4 and all below share number 5. A rank
// under 1 is raised to 1, since there is no picture 0.
std::string pictureFor(int rank)
{
    const int last = rank <= TOP_TEN ? LAST_MEDAL + 1 : LAST_MEDAL + 2;
    return formatText("ui_jjc_tiaozhandi%d.png", rank <= LAST_MEDAL ? std::max(rank, 1) : last);
}
}

ArenaCard* ArenaCard::create(const ValueMap& opponent, bool isSelf)
{
    auto* card = make<ArenaCard>();
    card->setSize(CARD);
    const int rank = opponent["rank"].asInt();
    card->add(Sprite::create(pictureFor(rank)), {.at = CARD.center()});
    card->add(createFigure(bodyOf(opponent, user->getBaseMonsterMap())),
              {.at = {MIDDLE, FEET}, .tag = isSelf ? NO_TAG : FIGURE});

    const std::string name = user->getShowPlayerName(opponent["name"].asString(), opponent["serverID"].asInt());
    // A frame on both sides leaves 173 - 2 * 14 = 145 for the name.
    shrinkToWidth(card->add(Label::create(name, NAME), {.at = {MIDDLE, NAME_Y}}), CARD.width - 2 * FRAME);
    card->addRank(rank);
    // The player's own power comes from the main formation as it is now, not from the map.
    card->addPower(isSelf ? user->getPetTotalPower(Formation::MAIN) : opponent["power"].asInt());
    if (isSelf)
        card->add(Sprite::create("ui_jjc_tiaozhandizj.png"), {.at = {CARD.width, 0}, .anchor = BOTTOM_RIGHT});
    else
        card->add(createMenuSprite("挑战", BLUE_BUTTON), {.at = {MIDDLE, BUTTON_Y}, .tag = CHALLENGE});
    return card;
}

void ArenaCard::addRank(int rank)
{
    // Up to rank 3 the background alone tells the rank. 9999 is drawn in full size, 10000 at 0.8.
    if (rank > LAST_MEDAL)
        add(createSpriteTTF(rank, "ui_jjc_shuzi"),
            {.at = {MIDDLE, CARD.height - RANK_DROP}, .scale = rank < FIVE_DIGITS ? 1 : 0.8f});
}

void ArenaCard::addPower(int power)
{
    constexpr float LEFT = 65;
    add(Sprite::create("ui_zhandoulitu.png"), {.at = {35, POWER_Y}, .anchor = MIDDLE_LEFT});
    shrinkToWidth(add(createSpriteTTF(power, "ui_jjc_shuzi_"), {.at = {LEFT, POWER_Y}, .anchor = MIDDLE_LEFT}),
                  CARD.width - FRAME - LEFT, 0.6f);
}
