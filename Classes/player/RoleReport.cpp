#include "net/QuickSDK.h"
#include "player/GameUser.h"

void GameUser::updateRoleInfo(bool isCreate)
{
    const std::string server = std::to_string(serverID);
    QuickSDK::updateRoleInfoWith({.serverID = server,
                                  .serverName = server,
                                  .roleName = nickName,
                                  .roleID = std::to_string(playerID),
                                  .balance = std::to_string(diamond),
                                  .vipLevel = std::to_string(vipLevel),
                                  .userLevel = std::to_string(level),
                                  .partyName = "无",
                                  .createTime = std::to_string(roleCreateTime / 1000),
                                  .partyID = "0",
                                  .gender = "男",
                                  .stamina = std::to_string(stamina),
                                  .partyRoleID = "0",
                                  .partyRoleName = "无",
                                  .professionID = "0",
                                  .profession = "无",
                                  .friends = "无"},
                                 isCreate);
}
