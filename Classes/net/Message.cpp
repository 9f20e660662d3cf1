/*
 * Builds the packets for the game server and hands them to HttpConn, which sends the reply to the
 * current receiver. Plain requests go through send(), which writes its arguments one after another
 * behind the user info; those with lists or formations fill a Package by hand. Results and
 * strengths are joined to a token from the user and encrypted before they are put in. Fields carry
 * no names, so their order and width are the whole format. The global user must exist before these
 * requests are built.
 */
#include "net/Message.h"

#include "engine/base/Log.h"
#include "net/BattleCipher.h"
#include "net/Configuration.h"
#include "net/HttpConn.h"
#include "net/Package.h"
#include "player/Formation.h"
#include "player/GameUser.h"
#include "player/Numbers.h"
#include "player/PetAttribute.h"

#include <algorithm>

namespace
{
Package request(HttpOrder order)
{
    Package packet(order);
    packet.makeUserInfo();
    return packet;
}

// send() picks one of these overloads by the type that a Field holds. A new type in Field needs
// its own overload here, or a conversion may silently choose another width.
void put(Package& packet, uint8_t value)
{
    packet.putByte(value);
}
void put(Package& packet, int value)
{
    packet.putInt(value);
}
void put(Package& packet, uint64_t value)
{
    packet.putLong(value);
}
void put(Package& packet, const std::string& text)
{
    packet.putUTF8(text);
}

std::string encrypt(const std::string& text)
{
    return xxtea_encrypt(text, Configuration::resultKey());
}

// Position and pet of every place that is taken.
Package embattle(int type, int value, const ValueMap& slots)
{
    Package packet = request(EMBATTLE);
    packet.putByte(type);
    packet.putShort(value);
    for (const auto& [pet, position] : slots)
    {
        // A pet may be listed without a place. From {"12": 3, "15": 0} only position 3 and pet 12
        // are written.
        if (position.asInt() <= 0)
            continue;
        packet.putByte(position.asInt());
        packet.putInt(StrToInt(pet));
    }
    return packet;
}

// The server keeps the strength of these two, for other players who fight them.
bool isFoughtByOthers(const std::string& formation)
{
    return formation == Formation::MAIN || formation == Formation::RIVALS;
}

// Its strength, together with the token that the server gave for formations, and the stats of its pets.
void putFormation(Package& packet, const Value& formation)
{
    // Each number is joined to the token as decimal text before it is encrypted: with the token
    // "ab" and a power of 1500, "ab1500" is encrypted. power must come before firstValue.
    for (const char* strength : {"power", "firstValue"})
        packet.putUTF8(encrypt(user->embattleToken + IntToStr(formation[strength].asInt())));
    packet.putShort(formation["embattleCount"].asInt());
    for (const auto& [pet, stats] : formation["embattle"].asMap())
    {
        packet.putInt(StrToInt(pet));
        // The order of PET_ATTRIBUTE_KEYS is the order in the packet, so rearranging or extending
        // that list changes what is sent.
        for (const char* attribute : PET_ATTRIBUTE_KEYS)
            packet.putInt(stats[attribute].asInt());
        packet.putInt(stats["petFirstValue"].asInt());
        packet.putInt(stats["petSkillCDRatio"].asInt());
    }
}
}

void Message::send(HttpOrder order, std::initializer_list<Field> fields)
{
    Package packet = request(order);
    for (const Field& field : fields)
        std::visit([&](const auto& value) { put(packet, value); }, field);
    HttpConn::CreateHttpRequest(&packet);
}

// Ties a result to the current battle: with the token "t9" and the result 350, the text "t9350" is
// encrypted. battleToken must still be that of this battle when the proof is made.
std::string Message::proof(const std::string& result)
{
    return encrypt(user->battleToken + result);
}

std::string Message::proof(int result)
{
    return proof(IntToStr(result));
}

// Damage below 1 is reported as 1, so 0 and -5 give the same proof as 1.
std::string Message::proofOfDamage(int damage)
{
    return proof(std::max(damage, 1));
}

// --- Requests that hold more than their arguments

void Message::sendLoginGame(int server, const std::string& channel, const std::string& account)
{
    logLine("登录服务器:%i 帐号:%s 渠道:%s", server, account.c_str(), channel.c_str());
    // Built directly and not by request(), so no user info stands before the server number.
    Package packet(LOGIN_GAME); // the answer says who the player is
    packet.putInt(server);
    packet.putUTF8(channel);
    packet.putUTF8(account);
    packet.putByte(1);
    HttpConn::CreateHttpRequest(&packet);
}

void Message::sendEmbattle(int type, int value, const ValueMap& slots)
{
    Package packet = embattle(type, value, slots);
    HttpConn::CreateHttpRequest(&packet);
}

// The strength and stats follow directly behind the pairs of position and pet, under the same
// order as the shorter form.
void Message::sendEmbattle(int type, int value, const ValueMap& slots, const ValueMap& formation)
{
    Package packet = embattle(type, value, slots);
    putFormation(packet, formation);
    HttpConn::CreateHttpRequest(&packet);
}

// formation is a number as text: it is the key for the user's tables and, converted, the type in
// the packet. The stats are worked out and added only for the formations that others fight.
void Message::sendFormation(const std::string& formation)
{
    const int type = StrToInt(formation);
    const int count = user->getEmbattleCount(formation);
    const ValueMap places = user->getUserEmbattleMapByKey(formation);
    if (isFoughtByOthers(formation))
        sendEmbattle(type, count, places, user->initPvpInfoMap(formation));
    else
        sendEmbattle(type, count, places);
}

void Message::sendEmbattleSync(const ValueVector& formations)
{
    Package packet = request(EMBATTLE_SYNC);
    // The count tells how many blocks follow, each of them a type byte and then what putFormation
    // writes.
    packet.putShort(formations.size());
    for (const Value& formation : formations)
    {
        packet.putByte(formation["embattleType"].asInt());
        putFormation(packet, formation);
    }
    HttpConn::CreateHttpRequest(&packet);
}

void Message::sendMissionCompalte(const ValueVector& missions)
{
    logLine("任务数量:%i", missions.size());
    Package packet = request(MISSION_COMPLETE_ALL);
    packet.putShort(missions.size());
    for (const Value& mission : missions)
    {
        logLine("任务完成:%i", mission.asInt());
        packet.putInt(mission.asInt());
    }
    HttpConn::CreateHttpRequest(&packet);
}

void Message::sendTrialResult(int score, int elements, int count, const ValueMap& pets)
{
    logLine("count %d ", count);
    Package packet = request(TRIAL_RESULT);
    packet.putUTF8(proof(score));
    packet.putInt(elements);
    // count is written as the caller gives it, not worked out from pets. The loop below leaves out
    // entries without a value, but a pet with 0 hp is sent.
    packet.putShort(count);
    for (const auto& [id, hp] : pets)
    {
        if (hp.isNone())
            continue;
        logLine("petID %s hp %d", id.c_str(), hp.asInt());
        packet.putInt(StrToInt(id));
        packet.putInt(hp.asInt());
    }
    HttpConn::CreateHttpRequest(&packet);
}

// The platform is read from the user at the moment of sending, here and in the two requests for
// results, and goes last as one byte.
void Message::sendRechargeOrder(int tier)
{
    send(RECHARGE_ORDER, {tier, Byte(user->payPlatform)});
}

void Message::sendRechargeResult(const std::string& order)
{
    send(RECHARGE_RESULT, {order, Byte(user->payPlatform)});
}

void Message::sendRechargeGiftResult(const std::string& order)
{
    send(RECHARGE_GIFT_RESULT, {order, Byte(user->payPlatform)});
}
