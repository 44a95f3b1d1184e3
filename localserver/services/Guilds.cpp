#include "localserver/Player.h"
#include "localserver/Services.h"
#include "protocol/DataSyn/DataSyn.pb.h"

namespace localserver
{

namespace
{

/// There is one guild so far, and everybody is in it.
void Join(Player& player)
{
    constexpr const char* Guild = "1001";
    constexpr const char* Name = "昆仑";
    player.records.Change(DataSyn::UserGroupAttributeData,
                          player.id) = {{"groupId", Guild}, {"groupName", Name}, {"joinTime", player.start.time}};
    player.records.Change(DataSyn::USER_GAME_DATA, player.id)["guildId"] = Guild;
    player.records.Change(DataSyn::USER_GAME_DATA, player.id)["guildName"] = Name;
}

} // namespace

void AddGuilds(Services& services)
{
    services.forEveryPlayer.push_back(Join);
}

} // namespace localserver
