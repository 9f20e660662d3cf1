/*
 * Turns a Lobby into the server list and a PlayerState into the login reply. Fields follow one
 * another without names, so their order and widths are the whole format, and a reader has to take
 * them in the same way. serverList and loginReply start from acceptedReply and only read what they
 * are given. Repeated parts go through putList, so an empty list or map still writes its length,
 * 0, and maps go by rising key.
 */
#include "local/replies/Session.h"

#include "local/replies/Campaign.h"

Package serverList(const Lobby& lobby)
{
    Package reply = acceptedReply(SERVER_LIST);
    reply.putUTF8(lobby.notice);
    reply.putInt(lobby.minCoreVersion);
    putInts(reply, lobby.folderVersions);
    putList(reply, lobby.servers, [&](const ServerEntry& server) {
        reply.putInt(server.id);
        reply.putInt(server.group);
        reply.putUTF8(server.name);
        reply.putByte(server.state);
        reply.putByte(server.flag);
    });
    putList(reply, lobby.roles, [&](const RoleEntry& role) {
        reply.putInt(role.server);
        reply.putUTF8(role.name);
        reply.putInt(role.level);
    });
    return reply;
}

namespace
{
// Goes over the combos twice, because the talents come in a second list behind all levels and
// points, where each key is written again. {1: level 2, points 5, talents {3: 4}} gives length 1,
// then 1, 2, 5, then length 1 again, 1, talent length 1, 3, 4. One loop for both would mix the two
// lists.
void putCombos(Package& reply, const std::map<int, ElementCombo>& combos)
{
    putList(reply, combos, [&](const auto& entry) {
        reply.putByte(entry.first);
        reply.putInt(entry.second.level);
        reply.putInt(entry.second.points);
    });
    putList(reply, combos, [&](const auto& entry) {
        reply.putByte(entry.first);
        putList(reply, entry.second.talents, [&](const auto& talent) {
            reply.putByte(talent.first);
            reply.putInt(talent.second);
        });
    });
}

void putCampaign(Package& reply, const PlayerState& player)
{
    putLevels(reply, player.levels);
    // A chapter with an empty award list is still written, as its id and a length of 0.
    putList(reply, player.starAwards, [&](const auto& chapter) {
        reply.putInt(chapter.first);
        putList(reply, chapter.second, [&](int award) { reply.putByte(award); });
    });
}
}

Package loginReply(const PlayerState& player)
{
    Package reply = acceptedReply(LOGIN_GAME);
    reply.putLong(player.serverOpenTime);
    reply.putLong(player.serverTime);
    reply.putByte(player.mergedServer);
    reply.putUTF8(player.mark);
    reply.putUTF8(player.formationToken);

    reply.putLong(player.id);
    reply.putUTF8(player.name);
    reply.putInt(player.head);
    reply.putInt(player.tutorialStep);
    reply.putLong(player.createTime);
    reply.putInt(player.vip);
    reply.putInt(player.vipExp);
    putInts(reply, player.vipGifts);
    reply.putInt(player.level);
    reply.putInt(player.exp);
    reply.putInt(player.stamina);
    reply.putLong(player.staminaTime);

    putList(reply, player.pets, [&](const auto& pet) { putPet(reply, pet.first, pet.second); });
    putList(reply, player.items, [&](const auto& item) {
        reply.putInt(item.first);
        reply.putInt(item.second);
    });
    // Lists within a list: {1: {2: 7}} goes as length 1, type 1, length 1, position 2, pet 7.
    putList(reply, player.formations, [&](const auto& formation) {
        reply.putByte(formation.first);
        putList(reply, formation.second, [&](const auto& place) {
            reply.putByte(place.first);
            reply.putInt(place.second);
        });
    });
    putList(reply, player.money, [&](const auto& currency) {
        reply.putByte(currency.first);
        reply.putInt(currency.second);
    });
    putCombos(reply, player.combos);
    putList(reply, player.artifacts, [&](const auto& artifact) {
        reply.putInt(artifact.first);
        putList(reply, artifact.second, [&](const auto& attribute) {
            reply.putInt(attribute.first);
            reply.putInt(attribute.second);
        });
    });
    putCampaign(reply, player);

    reply.putInt(player.sevenDays);
    putList(reply, player.adverts, [&](const std::string& advert) { reply.putUTF8(advert); });
    putInts(reply, player.switches);
    return reply;
}
