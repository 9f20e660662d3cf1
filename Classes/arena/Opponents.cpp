/*
 * Reads, logs and pictures the teams that can be fought. The type in an opponent's record decides
 * throughout where a pet's values come from: another player's pets carry their own in the record,
 * while those of the game's teams are looked up in the given table of monsters. petsOf() sorts a
 * team by position, and bodyOf() builds on it to find the pet whose figure stands for the team.
 */
#include "arena/Opponents.h"

#include "battle/StoredTeams.h"
#include "player/GameUser.h"
#include "player/Numbers.h"
#include "ui/SpineFile.h"

namespace
{
bool isPlayers(const ValueMap& opponent)
{
    return opponent["type"].asInt() == PLAYERS_TEAM;
}
}

void readTeam(Package& reply, ValueMap& opponent)
{
    // The type must already be in the record, since it decides how much is read for each pet. With
    // the wrong one, the reads that follow would start at the wrong place in the reply.
    const ValueMap pets = readStoredPets(reply, isPlayers(opponent) ? StoredPet::WHOLE : StoredPet::PLACE_ONLY);
    opponent["embattle"] = pets;
    opponent["embattleCount"] = pets.size();
}

void logComboLevels(const ValueMap& opponent)
{
    const ValueVector levels = opponent["petComboLvVec"].asVector();
    // Starts at 1, so entry 0 is never logged, and a list with fewer than two entries logs
    // nothing.
    for (int element = 1; element < levels.size(); ++element)
        logLine("comboLv:%d", levels[element].asInt());
}

void logTeam(const ValueMap& opponent)
{
    const bool isOwned = isPlayers(opponent);
    for (const auto& [id, pet] : opponent["embattle"].asMap())
    {
        // Pets of the game's own teams are logged with position and id only; the other values are
        // read just for players' teams.
        if (!isOwned)
        {
            logLine("pos:%d petid:%s", pet["pos"].asInt(), id.c_str());
            continue;
        }
        const auto number = [&pet](const char* key) { return pet[key].asInt(); };
        const auto rate = [&pet](const char* key) { return double(pet[key].asFloat()); };
        logLine("pos:%d petid:%s hp:%d ap:%d def:%d mdef:%d crit:%f tenacity:%f critForce:%f deep:%f reduction:%f "
                "skillLv:%d quality:%d star:%d lv:%d warmRatio:%d firstValue:%d",
                number("pos"), id.c_str(), number("petHp"), number("petAp"), number("petDef"), number("petMdef"),
                rate("petCrit"), rate("petTenacity"), rate("petCritForce"), rate("petDamageDeep"),
                rate("petDamageReduction"), number("petSkillLv"), number("quality"), number("petStar"), number("petLv"),
                number("petSkillCDRatio"), number("petFirstValue"));
    }
}

std::map<int, FormationPet> petsOf(const ValueMap& opponent, const ValueMap& monsters)
{
    std::map<int, FormationPet> pets;
    for (const auto& [id, pet] : opponent["embattle"].asMap())
    {
        const Value& row = monsters[id];
        // The map sorts by position. If two pets had the same one, emplace would keep the first
        // and drop the second.
        pets.emplace(pet["pos"].asInt(),
                     isPlayers(opponent) ? FormationPet{StrToInt(id), pet["petLv"].asInt(), pet["petStar"].asInt(),
                                                        pet["quality"].asInt()}
                                         : FormationPet{StrToInt(id), row["lv"].asInt(), row["monster_star"].asInt(),
                                                        row["quality"].asInt(), row["head"].asString()});
    }
    return pets;
}

std::string bodyOf(const ValueMap& opponent, const ValueMap& monsters)
{
    const std::map<int, FormationPet> pets = petsOf(opponent, monsters);
    // The lowest position from 1 on, so entries at 0 or below don't count: with pets at 0, 2 and 5
    // it is the one at 2.
    const auto first = pets.lower_bound(1);
    if (first == pets.end())
        return "";
    const std::string id = IntToStr(first->second.id);
    return isPlayers(opponent) ? user->getPetBodyFile(id) : monsters[id]["body_id"].asString();
}

std::string ownBody(const std::string& formation)
{
    const std::string pet = user->getFirstPetIDInEmbattle(formation);
    return pet.empty() ? "" : user->getPetBodyFile(pet);
}

Node* createFigure(const std::string& body)
{
    Node* figure = Node::create();
    figure->setAnchor(BOTTOM_CENTER);
    // Without a body the node stays empty but is still returned, so callers needn't check for
    // null.
    if (body.empty())
        return figure;
    SpineFile* pet = SpineFile::createSpine(body);
    pet->playSpineAnimLoop("load");
    // The node takes the creature's size, because its bottom centre anchor and the middle for the
    // pet below are worked out from it.
    figure->setSize(pet->getSpineSize());
    figure->add(pet, {.at = {figure->width() / 2, 0}});
    return figure;
}
