/*
 * Describes the player to the channel service. playersRole fills in the common fields from user,
 * and updateRoleInfo adds the remaining ones before it passes the whole on to QuickSDK.
 */
#include "player/RoleReport.h"

#include "net/QuickSDK.h"
#include "player/GameUser.h"

GameRoleInfo playersRole()
{
    // The server's number also serves as its name.
    const std::string server = std::to_string(user->serverID);
    return {.serverID = server,
            .serverName = server,
            .roleName = user->nickName,
            .roleID = std::to_string(user->playerID),
            .balance = std::to_string(user->diamond),
            .vipLevel = std::to_string(user->vipLevel),
            .userLevel = std::to_string(user->level),
            .partyName = "无"};
}

void GameUser::updateRoleInfo(bool isCreate)
{
    GameRoleInfo role = playersRole();
    // Whole-number division drops the remainder: 1,999 becomes 1.
    role.createTime = std::to_string(roleCreateTime / 1000);
    role.partyID = "0";
    role.gender = "男";
    role.stamina = std::to_string(stamina);
    role.partyRoleID = "0";
    role.partyRoleName = "无";
    role.professionID = "0";
    role.profession = "无";
    role.friends = "无";
    QuickSDK::updateRoleInfoWith(role, isCreate);
}
