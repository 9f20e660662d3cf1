/*
 * Decides for each red dot whether it is visible. updateRedTips looks up the dot's tipsKey in
 * RULES, checks the feature named in that row and then calls the row's function, which answers
 * from the player's records and the base tables. The functions share one signature and change
 * nothing in the player, so rules for menus can be built from the rules for what lies behind them.
 * What tipsOwner and tipsIndex mean depends on the rule that reads them.
 */
#include "player/Feature.h"
#include "player/GameUser.h"
#include "player/GrowthRules.h"
#include "player/Numbers.h"
#include "player/RedTips.h"
#include "player/UDIDHelpertql.h"

#include <algorithm>
#include <iterator>

// When a red dot shows. Each rule below answers what it tells the player; the table at the end says which dot asks it.
// A dot without a row there shows what was reported under its key.
namespace
{
// Slots count from 0 here: 0 to 3 are ordinary pieces, 4 and 5 are treasures.
constexpr int FIRST_TREASURE = 4; // of the six pieces that a pet wears
constexpr int TALENTS = 4;        // of each element
constexpr int INTIMACY_TABS = 7;

// What a pet's record says of it and of each piece that it wears: the player could pay this upgrade.
constexpr const char* NEXT_QUALITY = "KEY_PET_TIPS_QUALITY";
constexpr const char* NEXT_STAR = "KEY_PET_TIPS_STAR";
constexpr const char* NEXT_SECRET_SKILL = "KEY_PET_TIPS_AOYI";
constexpr const char* NEXT_EQUIP_QUALITY = "KEY_PET_TIPS_EQUIP_QUALITY";
constexpr const char* NEXT_EQUIP_STAR = "KEY_PET_TIPS_EQUIP_STAR";

bool isOpen(const GameUser& player, const char* feature)
{
    // An empty text means that no limit stands in the way.
    return player.getOpenLvLimit(feature).empty();
}

// --- What the server or a screen has reported

bool isReported(const GameUser& player, const RedTips& tips)
{
    return player.syncRedTipsMap[tips.tipsKey].asBool();
}

bool someChallengeWaits(const GameUser& player, const RedTips&)
{
    // A report counts only while its own feature is open, just as in the rows for these three
    // keys. A tower report doesn't light the menu for a player who can't enter the tower yet.
    const auto waits = [&player](const char* feature, const char* key) {
        return player.syncRedTipsMap[key].asBool() && isOpen(player, feature);
    };
    return waits(Feature::TOWER, "KEY_RED_TRIAL") || waits(Feature::PET_PARK, "KEY_RED_PARK") ||
           waits(Feature::TIMED_CHALLENGES, "KEY_RED_CHALLENGE");
}

// --- Pets. One that the player doesn't own has no record, and so nothing to show

const Value& petOf(const GameUser& player, const RedTips& tips)
{
    return player.userPetsMap[tips.tipsOwner];
}

bool newPetCanBeMade(const GameUser& player, const RedTips&)
{
    return player.getPetCompTips();
}

bool petCanRiseInQuality(const GameUser& player, const RedTips& tips)
{
    return petOf(player, tips)[NEXT_QUALITY].asBool() && player.getPetQualityLvLimit(tips.tipsOwner);
}

bool petCanGainStar(const GameUser& player, const RedTips& tips)
{
    return petOf(player, tips)[NEXT_STAR].asBool();
}

bool petCanLearnSecretSkill(const GameUser& player, const RedTips& tips)
{
    return petOf(player, tips)[NEXT_SECRET_SKILL].asBool() && isOpen(player, Feature::SECRET_SKILLS);
}

bool petCanBeTrained(const GameUser& player, const RedTips& tips)
{
    // Built from the very rules of the three single dots, so that the menu's dot leads to
    // something that is lit as well.
    return petCanRiseInQuality(player, tips) || petCanGainStar(player, tips) || petCanLearnSecretSkill(player, tips);
}

// --- What a pet wears

bool canWear(const GameUser& player, int slot)
{
    return slot < FIRST_TREASURE || isOpen(player, Feature::TREASURES);
}

bool pieceCan(const char* upgrade, const GameUser& player, const RedTips& tips)
{
    // tipsIndex is the slot, counted from 0 as in the petEquip vector and not as in petEquipIndex.
    return petOf(player, tips)["petEquip"][tips.tipsIndex][upgrade].asBool() && canWear(player, tips.tipsIndex);
}

bool somePieceCan(const char* upgrade, const GameUser& player, const RedTips& tips)
{
    const Value& pieces = petOf(player, tips)["petEquip"];
    for (int slot = 0; slot < GameUser::EQUIP_SLOTS; ++slot)
        if (pieces[slot][upgrade].asBool())
            return canWear(player, slot); // what comes after it can't be worn either
    return false;
}

bool somePieceCanRiseInQuality(const GameUser& player, const RedTips& tips)
{
    return somePieceCan(NEXT_EQUIP_QUALITY, player, tips) && isOpen(player, Feature::EQUIP_QUALITY);
}

bool somePieceCanGainStar(const GameUser& player, const RedTips& tips)
{
    return somePieceCan(NEXT_EQUIP_STAR, player, tips) && isOpen(player, Feature::EQUIP_STARS);
}

bool somePieceCanGrow(const GameUser& player, const RedTips& tips)
{
    return somePieceCanRiseInQuality(player, tips) || somePieceCanGainStar(player, tips);
}

// Treasures rise in quality as soon as they can be worn, the other pieces once that feature is open.
bool pieceCanRiseInQuality(const GameUser& player, const RedTips& tips)
{
    // A marked piece in slot 5 needs TREASURES to be open, which pieceCan checks; one in slot 2
    // needs EQUIP_QUALITY instead.
    return pieceCan(NEXT_EQUIP_QUALITY, player, tips) &&
           (tips.tipsIndex >= FIRST_TREASURE || isOpen(player, Feature::EQUIP_QUALITY));
}

bool pieceCanGainStar(const GameUser& player, const RedTips& tips)
{
    return pieceCan(NEXT_EQUIP_STAR, player, tips) && isOpen(player, Feature::EQUIP_STARS);
}

bool pieceCanGrow(const GameUser& player, const RedTips& tips)
{
    return (pieceCan(NEXT_EQUIP_QUALITY, player, tips) && isOpen(player, Feature::EQUIP_QUALITY)) ||
           pieceCanGainStar(player, tips);
}

bool petOrPieceCanGrow(const GameUser& player, const RedTips& tips)
{
    return petCanBeTrained(player, tips) || somePieceCanGrow(player, tips);
}

// --- Talents and combos

// Elements and their talents count from 1.
bool someTalentCanRise(const GameUser& player, const RedTips&)
{
    // A talent at this level is finished, whatever its row in the price table says.
    const int highest = ComboRules(player.baseSystemMap["group_skill_parameter"]).highestTalent;
    for (int element = 1; element < player.userComboTalentVec.size(); ++element)
        for (int place = 1; place <= TALENTS; ++place)
        {
            const int level = player.userComboTalentVec[element]["elementComboTalent"][place].asInt();
            // The price of the next level stands in the row of the present one. Having exactly
            // that many points is enough: a price of 5 shows the dot with 5 points and not with 4.
            const Value& price = player.baseComboTalentMap[std::to_string(level)]["groupskill_num_1"];
            if (level < highest && price.asInt() <= player.talentPoint)
                return true;
        }
    return false;
}

bool comboCanRise(const GameUser& player, const RedTips& tips)
{
    // The element comes from the owner when the dot has one, otherwise from the index, so dots
    // filed either way can use this rule.
    const int element = tips.tipsOwner.empty() ? tips.tipsIndex : StrToInt(tips.tipsOwner);
    const Value& combo = player.userComboTalentVec[element];
    const Value& limits = player.baseSystemMap["group_skill_parameter"]; // highest level, points for the next one
    // If the limits were 10 and 100, level 9 with 100 points would show the dot, but level 10
    // would not with any number of points.
    return !combo.isNone() && combo["elementComboLv"].asInt() < limits[0].asInt() &&
           combo["elementComboPoint"].asInt() >= limits[1].asInt();
}

// --- Intimacy: pets of each grade like presents of their own

bool likesPresents(const GameUser& player, const std::string& petID)
{
    // Levels count from 0, so the last one is the number of rows less one: with 11 rows a pet at
    // level 10 wants nothing more.
    const int highest = player.baseIntimacyMap.size() - 1;
    return player.isUserHasPet(petID) && player.userPetsMap[petID]["petIntimacyLv"].asInt() < highest;
}

bool hasAnyOf(const GameUser& player, const Value& presents)
{
    // An empty list of presents gives false.
    return std::ranges::any_of(
        presents.asVector(), [&player](const Value& itemID) { return player.getItemNumberInBag(itemID.asInt()) > 0; });
}

bool petWantsPresent(const GameUser& player, const RedTips& tips)
{
    // Here the index is the pet's ID and the owner names the row of presents, unlike in the rules
    // for training and equipment.
    const std::string petID = std::to_string(tips.tipsIndex);
    const std::string grade = player.basePetDataMap[petID]["latent"].asString();
    return likesPresents(player, petID) &&
           hasAnyOf(player, player.baseIntimacyItemMap[tips.tipsOwner][grade + "_item"]);
}

bool somePetWantsPresent(const GameUser& player, int tab)
{
    const Value& row = player.baseIntimacyItemMap[std::to_string(tab)];
    // Present and pet must match in grade: an A present in the bag lights nothing if the only pets
    // that still like presents are of grade S. The bag is asked first, which spares the search
    // through the pets when there is nothing to give.
    const auto wantsPresent = [&player, &row](const std::string& grade) {
        return hasAnyOf(player, row[grade + "_item"]) &&
               std::ranges::any_of(row[grade + "_vestari"].asVector(),
                                   [&player](const Value& petID) { return likesPresents(player, petID.asString()); });
    };
    return wantsPresent("S") || wantsPresent("A") || wantsPresent("B");
}

bool somePetOfTabWantsPresent(const GameUser& player, const RedTips& tips)
{
    return somePetWantsPresent(player, tips.tipsIndex);
}

bool somePetOfAllWantsPresent(const GameUser& player, const RedTips&)
{
    // initLocationData sets this switch back to true. While it is false the menu's dot stays dark,
    // but the dots on tabs and pets don't ask it.
    if (!UDIDHelpertql::getDataForBool("KEY_LOCAL_USER_INTIMACY_TIPS"))
        return false;
    for (int tab = 1; tab <= INTIMACY_TABS; ++tab)
        if (somePetWantsPresent(player, tab))
            return true;
    return false;
}

struct Rule
{
    // A string_view, so that the search compares the text of the keys and not their addresses.
    std::string_view key;
    bool (*shows)(const GameUser& player, const RedTips& tips);
    const char* feature = nullptr; // and only once this is open
};
constexpr Rule RULES[] = {
    {"KEY_RED_PET_MENU", newPetCanBeMade},
    {"KEY_RED_PET_EMBATTLE", petOrPieceCanGrow},
    {"KEY_RED_PET_TRAIN_MENU", petCanBeTrained},
    {"KEY_RED_PET_QUALITY", petCanRiseInQuality},
    {"KEY_RED_PET_STAR", petCanGainStar},
    {"KEY_RED_PET_AOYI", petCanLearnSecretSkill},
    {"KEY_RED_PET_EQUIP_MENU", somePieceCanGrow},
    {"KEY_RED_PET_EQUIP_QUALITY", somePieceCanRiseInQuality},
    {"KEY_RED_PET_EQUIP_STAR", somePieceCanGainStar},
    {"KEY_RED_PET_ONE_EQUIP", pieceCanGrow},
    {"KEY_RED_PET_ONE_EQUIP_QUALITY", pieceCanRiseInQuality},
    {"KEY_RED_PET_ONE_EQUIP_STAR", pieceCanGainStar},

    {"KEY_RED_TALENT_MENU", someTalentCanRise, Feature::TALENTS},
    {"KEY_RED_COMBO_MENU", comboCanRise, Feature::TALENTS},
    {"KEY_RED_COMBO", comboCanRise, Feature::TALENTS},

    {"KEY_RED_INTIMACY_MENU", somePetOfAllWantsPresent, Feature::INTIMACY},
    {"KEY_RED_INTIMACY_TAB", somePetOfTabWantsPresent},
    {"KEY_RED_INTIMACY_PET", petWantsPresent},

    {"KEY_RED_MISSION_EVERY", isReported, Feature::DAILY_TASKS},
    {"KEY_RED_ZB_CJ", isReported, Feature::STAR_UP_CHEST},

    {"KEY_RED_CHALLENGE_MENU", someChallengeWaits},
    {"KEY_RED_CHALLENGE", isReported, Feature::TIMED_CHALLENGES},
    {"KEY_RED_TRIAL", isReported, Feature::TOWER},
    {"KEY_RED_PARK", isReported, Feature::PET_PARK},
    {"KEY_RED_JJC", isReported, Feature::ARENA},
    {"KEY_RED_JJC_JL", isReported, Feature::ARENA},
    {"KEY_RED_JJC_CC", isReported, Feature::ARENA},
};
}

void GameUser::updateRedTips(RedTips* tips)
{
    // The first row with the key wins, so a second row for the same key would have no effect.
    const Rule* rule = std::ranges::find(RULES, tips->tipsKey, &Rule::key);
    if (rule == std::end(RULES))
        return tips->setVisible(isReported(*this, *tips));
    // The feature is asked first; while it is closed the rule isn't called at all.
    tips->setVisible((!rule->feature || isOpen(*this, rule->feature)) && rule->shows(*this, *tips));
}
