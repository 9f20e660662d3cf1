// Requests that go into the log.
#include "engine/base/Log.h"
#include "net/Message.h"

#include <cinttypes>

// Here and below, the type of each value in the braces decides how send() writes it: an int
// through putInt, a Byte through putByte, a text through putUTF8. Changing a type or the order
// changes the layout of the packet.
void Message::sendCrystalToGold(int times)
{
    logLine("金币购买 次数:%i", times);
    send(CRYSTAL_TO_GOLD, {times});
}

void Message::sendVipBuyItem(int vipLevel)
{
    logLine("购买VIP物品:%i", vipLevel);
    send(VIP_BUY_ITEM, {vipLevel});
}

// Only image and name are sent, in this order. account and index appear in the log alone.
void Message::sendCreateName(uint64_t account, int index, const std::string& name, int image)
{
    logLine("创建名称 帐号:%" PRIu64 " 索引:%i 名称:%s 形象:%i", account, index, name.c_str(), image);
    send(CREATE_NAME, {image, name});
}

// HttpConn queues this order, so a step leaves only after the save before it has ended, and an
// older step can't overwrite a newer one.
void Message::sendSaveTutorial(int step)
{
    logLine("保存教学步骤:%i", step);
    send(SAVE_TUTORIAL, {step});
}

void Message::sendBattleQuickly(int level, int times)
{
    logLine("快速战斗:%i 次数:%i", level, times);
    send(BATTLE_QUICKLY, {level, times});
}

void Message::sendBattleReady(int level)
{
    logLine("战斗准备验证:%i", level);
    send(BATTLE_READY, {level});
}

void Message::sendRaidAwardBox(int chapter)
{
    logLine("关卡:%i", chapter);
    send(RAID_AWARD_BOX, {chapter});
}

void Message::sendItemBuyQuickly(int item, int count)
{
    logLine("物品快卖:%i 数量:%i", item, count);
    send(ITEM_BUY_QUICKLY, {item, count});
}

void Message::sendItemUse(int item, int count)
{
    logLine("物品使用:%i 数量:%i", item, count);
    send(ITEM_USE, {item, count});
}

// The flag travels as one byte, 1 or 0, and isn't part of the log line.
void Message::sendExchangeItem(int id, bool flag)
{
    logLine("兑换ID:%i", id);
    send(EXCHANGE_ITEM, {id, Byte(flag)});
}

void Message::sendUpdataStarClip(int fragment, int count)
{
    logLine("兑换碎片 宠物:%i 数量:%i", fragment, count);
    send(UPDATE_STAR_CHIP, {fragment, count});
}

// The packet holds box, choice, count; the log line shows count before choice, so don't take the
// order from there.
void Message::sendLuckyBoxGet(int box, int choice, int count)
{
    logLine("开启宝箱:%i x %i 选择:%i", box, count, choice);
    send(LUCKY_BOX_GET, {box, Byte(choice), count});
}

void Message::sendPetStarUp(int pet)
{
    logLine("宠物升星:%i", pet);
    send(PET_STAR_UP, {pet});
}

void Message::sendPetLvUp(int pet, int item, int count)
{
    logLine("宠物升级:%i 道具:%i 数量:%i", pet, item, count);
    send(PET_LV_UP, {pet, item, count});
}

void Message::sendPetEvoUp(int pet)
{
    logLine("宠物进化:%i", pet);
    send(PET_EVO_UP, {pet});
}

void Message::sendSkillLvUp(int pet, int levels)
{
    logLine("宠物技能升级:%i 次数 %d", pet, levels);
    send(SKILL_LV_UP, {pet, levels});
}

void Message::sendPetCombo(int pet)
{
    logLine("宠物合成:%i", pet);
    send(PET_COMBO, {pet});
}

void Message::sendPetAoyiActivity(int pet, int slot)
{
    logLine("宠物奥义:%i 位置:%i", pet, slot);
    send(PROFOUND_OPEN, {pet, Byte(slot)});
}

// Logs the same text as sendPetAoyiActivity. The command number that HttpConn logs on sending
// tells the two apart.
void Message::sendPetAoyiUpdata(int pet, int slot)
{
    logLine("宠物奥义:%i 位置:%i", pet, slot);
    send(PROFOUND_LV_UP, {pet, Byte(slot)});
}

// slot must fit into one byte: the cast keeps the low 8 bits, so 256 would arrive as 0. times is
// sent as a full int.
void Message::sendPetEquipQH(int pet, int slot, int times)
{
    logLine("装备强化 宠物:%i 位置:%i 次数:%i", pet, slot, times);
    send(EQUIP_STRENGTHEN, {pet, Byte(slot), times});
}

void Message::sendPetEquipSX(int pet, int slot)
{
    logLine("装备升星 宠物:%i 位置:%i", pet, slot);
    send(EQUIP_STAR_UP, {pet, Byte(slot)});
}

void Message::sendPetEquipSP(int pet, int slot)
{
    logLine("装备升品 宠物:%i 位置:%i", pet, slot);
    send(EQUIP_REFINE, {pet, Byte(slot)});
}

// One of the orders for which HttpConn::locksScreen is false, unlike MAIL_GET: the player can go
// on while it is under way.
void Message::sendMailRead(int mail)
{
    logLine("邮件阅读:%d", mail);
    send(MAIL_READ, {mail});
}

void Message::sendMailGet(int mail)
{
    logLine("邮件领取:%d", mail);
    send(MAIL_GET, {mail});
}

// Has no fields: the order and the user info from request() are all that is sent.
void Message::sendMailGetAll()
{
    logLine("邮件全领取");
    send(MAIL_GET_ALL);
}

void Message::sendShopEnter(int shop)
{
    logLine("商店类型:%i", shop);
    send(SHOP_ENTER, {Byte(shop)});
}

void Message::sendShopRefush(int shop)
{
    logLine("商店刷新:%i", shop);
    send(SHOP_REFRESH, {Byte(shop)});
}

// The shop goes first, as a byte, then the goods as an int. The log line names the goods only.
void Message::sendShopBuy(int shop, int goods)
{
    logLine("购买商品:%i", goods);
    send(SHOP_BUY, {Byte(shop), goods});
}

void Message::sendSignAward(int id)
{
    logLine("签到累积奖励:%i", id);
    send(SIGN_AWARD, {id});
}

// For a single mission. The overload that takes a list sends MISSION_COMPLETE_ALL, with a count in
// front.
void Message::sendMissionCompalte(int mission)
{
    logLine("任务完成:%i", mission);
    send(MISSION_COMPLETE, {mission});
}

// index counts from 0 here and from 1 in the packet: the first item, 0, is sent as 1. The log
// shows the number before the shift, so a logged 2 means that 3 was sent.
void Message::sendHuoDongItemGet(int activity, int index)
{
    logLine("获取活动[%i]的物品[%i]", activity, index);
    send(ACTIVITY_ITEM_GET, {activity, index + 1});
}

// Shifts index by one in the same way as sendHuoDongItemGet, under an order of its own.
void Message::sendHuoDongItemCharge(int activity, int index)
{
    logLine("兑换活动[%i]的物品[%i]", activity, index);
    send(ACTIVITY_ITEM_EXCHANGE, {activity, index + 1});
}

void Message::sendHuoDongJijinGet(int level)
{
    logLine("领取%i级基金奖励", level);
    send(ACTIVITY_FUND_GET, {level});
}

void Message::sendHuoDongYueKaGet(int cardPrice)
{
    logLine("%i天月卡奖励", cardPrice);
    send(ACTIVITY_MONTH_CARD_GET, {cardPrice});
}

void Message::sendGiftCode(const std::string& code)
{
    logLine("兑换码:%s", code.c_str());
    send(GIFT_CODE, {code});
}

// Sends the id as it is: there is no index here, and nothing is shifted.
void Message::sendHappyCZ(int id)
{
    logLine("获取活动[%i]的物品", id);
    send(RECHARGE_DAY_ITEM, {id});
}

// The item is counted from 1 in this packet as well; activity is sent unchanged.
void Message::sendHappyKFgetItem(int activity, int index)
{
    logLine("获取开服活动[%i]的物品[%i]", activity, index);
    send(OPEN_SERVICE_ITEM, {activity, index + 1});
}

void Message::sendRechargeRMB(int goods)
{
    logLine("购买充值商品:%i", goods);
    send(RECHARGE_RMB, {goods});
}

// kind is cut to one byte for the packet, while the log shows the full int.
void Message::sendRankList(int kind)
{
    logLine("请求排行类型:%i ", kind);
    send(RANK_LIST, {Byte(kind)});
}
