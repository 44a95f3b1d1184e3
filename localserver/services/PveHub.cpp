#include "campaign/CopyCfg.h"
#include "localserver/Player.h"
#include "localserver/Services.h"
#include "localserver/World.h"
#include "localserver/services/BattleTower.h"
#include "localserver/services/Tower.h"
#include "localserver/services/Trials.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/PveService/PveService.pb.h"

#include <map>

using PveService::PveServiceResponse;

namespace localserver
{

namespace
{

/// What the cards of the hub count: tries, and resets of the towers. Nobody has to wait between his tries. Three count
/// nothing, but a closed card names its level only if it is told of.
void TellOfPve(Player& player, const PveServiceResponse&, PveServiceResponse& reply)
{
    std::map<int32_t, int32_t> left = {
        {CopyType::COPY_TYPE_WARFARE, 0}, {CopyType::COPY_TEAM_BATTLE, 0}, {CopyType::COPY_TYPE_WORLDBOSS, 0}};
    for (const auto& trial : player.world.tables.Get<CONFIG_pve::copyInfo>())
    {
        left[trial->type] += IsTrialDay(player, *trial) ? TriesLeft(player, *trial) : 0;
    }
    left[CopyType::COPY_TYPE_TOWER] = TowerClimbsLeft(player);
    left[CopyType::COPY_TYPE_BATTLETOWER] = TowerResetsLeft(player);
    for (const auto& [copyType, count] : left)
    {
        PveService::PveActivity& activity = *reply.add_pveactivitylist();
        activity.set_copytpe(copyType);
        activity.set_remaintimes(count);
    }
}

} // namespace

void AddPveHub(Services& services)
{
    services.Add(MsgDef::MSG_PVE_INFO, TellOfPve);
}

} // namespace localserver
