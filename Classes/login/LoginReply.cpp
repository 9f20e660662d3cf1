/*
 * Reads the game server's login answer into the player's record. The reply names none of its
 * fields, so the order of the get calls is the format: moving, adding or leaving out one shifts
 * everything after it. The answer is read twice, first into a throwaway record to learn whether it
 * is complete, then into the real one. After that come the values worked out from it, the tutorial
 * and the log.
 */
#include "login/LoginReply.h"

#include "guide/Tutorial.h"
#include "login/LoginLog.h"
#include "net/BattleCipher.h"
#include "net/Configuration.h"
#include "net/Package.h"
#include "player/ActivityTimes.h"
#include "player/GameUser.h"
#include "player/LevelRecords.h"
#include "player/PetRecord.h"

#include <algorithm>

// Assigning to a place that a list doesn't have does nothing: so records whose number is out of range are skipped.
namespace
{
constexpr int FORMATIONS = 4;
constexpr int GIFT_CODES = 0; // a switch; others mean nothing to the game

// --- Pets, items, formations

ValueMap readPets(Package& reply)
{
    ValueMap pets;
    reply.getList([&] {
        const ValueMap pet = readPet(reply);
        pets[pet["petID"].asString()] = pet;
    });
    return pets;
}

ValueMap readItems(Package& reply)
{
    ValueMap items;
    reply.getList([&] {
        // Elements in braces are evaluated from left to right, so the id is read before the count.
        const ValueMap item{{"itemID", reply.getInt()}, {"itemCount", reply.getInt()}};
        items[item["itemID"].asString()] = item;
    });
    return items;
}

void readFormation(Package& reply, GameUser& player)
{
    const int type = reply.getByte();
    ValueMap places;
    reply.getList([&] {
        // The position comes first in the reply and needs a statement of its own: the pet's id,
        // read in the next line, becomes the key.
        const int position = reply.getByte();
        places[std::to_string(reply.getInt())] = position;
    });
    // Type 3 is stored under "3", while type 0 has a key of its own. A type above 4 is dropped
    // only here, after its list has been read, so that the next formation starts at the right
    // place.
    if (type <= FORMATIONS)
        player.setUserEmbattleMapByKey(type ? std::to_string(type) : "", places);
}

// --- Element combos and artifacts

ValueVector readCombos(Package& reply, ValueVector combos)
{
    // The list comes in as a copy of what the player has, so a combo that the reply leaves out
    // keeps its values. Level and points come in one list, the talents in a second one, nested by
    // type and position.
    reply.getList([&] {
        const int type = reply.getByte();
        combos[type]["elementComboLv"] = reply.getInt();
        combos[type]["elementComboPoint"] = reply.getInt();
    });
    reply.getList([&] {
        const int type = reply.getByte();
        reply.getList([&] {
            const int position = reply.getByte();
            combos[type]["elementComboTalent"][position] = reply.getInt();
        });
    });
    return combos;
}

ValueMap readArtifacts(Package& reply)
{
    ValueMap artifacts;
    reply.getList([&] {
        const int artifact = reply.getInt();
        ValueVector values = user->initShenQiVec();
        reply.getList([&] {
            // The attribute's place is worked out before the value is read. In a single assignment
            // C++ would evaluate the right side first and so take the value for the attribute.
            const int attribute = user->getShenQiAttrType(artifact, reply.getInt());
            values[attribute] = reply.getInt();
        });
        artifacts[std::to_string(artifact)] = values;
    });
    return artifacts;
}

// --- The whole reply

// Returns the step of the tutorial, which is not kept in the player's record.
int readWhoPlays(Package& reply, GameUser& player)
{
    player.serverOpenTime = reply.getLong();
    player.serverTime = reply.getLong();
    player.isMergedServer = reply.getByte() == 1;
    player.serverUniqueID = reply.getUTF8();
    // If the block can't be decrypted, the token becomes UNREADABLE_BLOCK and reading goes on.
    player.embattleToken = xxtea_decrypt(reply.getUTF8(), Configuration::setupKey());

    player.playerID = reply.getLong();
    player.nickName = reply.getUTF8();
    player.headImage = reply.getInt();
    const int tutorialStep = reply.getInt();
    player.roleCreateTime = reply.getLong();
    player.vipLevel = reply.getInt();
    player.vipExp = reply.getInt();
    // The map serves as a set: an id that is present has been bought, and a repeated one changes
    // nothing.
    reply.getList([&] { player.rechargeBoughtMap[std::to_string(reply.getInt())] = 1; });
    player.level = reply.getInt();
    player.exp = reply.getInt();
    player.stamina = reply.getInt();
    player.staminaTime = reply.getLong();
    return tutorialStep;
}

void readBelongings(Package& reply, GameUser& player)
{
    player.setUserPetsMap(readPets(reply));
    player.setUserItemMap(readItems(reply));
    // Pets and items are replaced as a whole, formations one type at a time.
    reply.getList([&] { readFormation(reply, player); });
    reply.getList([&] {
        const auto currency = MoneyType(reply.getByte());
        player.setMoneyValueByType(currency, reply.getInt());
    });
    player.setUserComboTalentVec(readCombos(reply, player.getUserComboTalentVec()));
    player.setUserShenQiMap(readArtifacts(reply));
}

void readProgress(Package& reply, GameUser& player)
{
    player.setUserLevelMap(readLevels(reply));
    reply.getList([&] {
        // The chapter must be read before countAwards() takes the rest of the entry from the same
        // reply.
        const int chapter = reply.getInt();
        player.chapterStarMap[chapter] = countAwards(reply);
    });
    player.sevenDayLoginCount = reply.getInt();
    reply.getList([&] { player.adList.push_back(reply.getUTF8()); });
    reply.getList([&] {
        // Every number is taken from the reply, also those that are ignored, or the list would not
        // be read to its end.
        if (reply.getInt() == GIFT_CODES)
            player.systemSwitchMap["KEY_CODE_OPEN"] = 1;
    });
}

int readPlayer(Package& reply, GameUser& player)
{
    const int tutorialStep = readWhoPlays(reply, player);
    readBelongings(reply, player);
    readProgress(reply, player);
    return tutorialStep;
}

// --- What follows from it by the game's tables

void completePlayer()
{
    // This needs the record already read: the day comes from both server times, the greatest
    // stamina from the level.
    user->setLocalTime();
    user->openServerDay = openDay(user->serverOpenTime, user->serverTime);
    user->staminaMax = user->mostStamina(user->level);
    user->sortBaseItem();

    ValueMap pets = user->getUserPetsMap();
    // Only keys that exist are assigned, so the map doesn't grow while the loop runs over it. The
    // result is a local copy and has to be set back afterwards.
    for (const auto& [id, pet] : pets)
        pets[id] = user->withUpgradeNeeds(pet.asMap());
    user->setUserPetsMap(pets);
}
}

bool readLoginReply(Package& reply)
{
    // The copy is used up by the rehearsal, while the reply itself stays at its start for the
    // second reading. Whether something was missing is known only after everything has been asked
    // for.
    Package rehearsal = reply;
    readPlayer(rehearsal, *make<GameUser>());
    if (!rehearsal.complete())
        return false;

    const int tutorialStep = readPlayer(reply, *user);
    completePlayer();
    if (tutorialStep != 0)
        tutorial->loadData(tutorialStep);
    logLogin(*user, tutorialStep);
    return true;
}
