#include "activity/rank/ActivityRankTypeItem.h"
#include "localserver/Player.h"
#include "localserver/Services.h"
#include "localserver/World.h"
#include "localserver/services/Activities.h"
#include "localserver/services/Emails.h"
#include "localserver/services/Rankings.h"
#include "protocol/DataSyn/DataSyn.pb.h"
#include "util/Numbers.h"

namespace localserver
{
namespace
{

Json::Object BeginContest(const Player& player, int32_t activity)
{
    const std::string id = std::to_string(activity);
    return {{"id", id}, {"userId", player.id}, {"cfgId", id}};
}

void PayPlace(Player& player, int32_t activity, int32_t place)
{
    const auto& config = ConfigMgr::Instance();
    const auto contest = player.world.tables.Get<ActivityRankTypeCfg>(config.m_ActivityRankTypeCfg).Find(activity);
    for (const auto& row : player.world.tables.Get<ActivityRankTypeSubCfg>(config.m_ActivityRankTypeSubCfg))
    {
        const bool isHis = row->parentCfgId == std::to_string(activity) &&
                           place >= ParseInt(row->GetRankRangeStart()) && place <= ParseInt(row->GetRankRangeEnd());
        if (isHis)
        {
            SendMail(player, {.title = contest->title + "排名奖励",
                              .content = "活动结束了，你获得了第" + std::to_string(place) + "名，请收下奖励。",
                              .goods = row->reward});
        }
    }
}

} // namespace

void AddRankActivities(Services& services)
{
    for (const auto& [activity, ranking] :
         {std::pair(1081, eRankingType::TEAM_FIGHTING_ALL), {1082, eRankingType::AREN}})
    {
        RunActivity(services,
                    {.id = activity,
                     .days = 7,
                     .syncType = DataSyn::ActivityRankType,
                     .begin = [id = activity](Player& player) { return BeginContest(player, id); },
                     .rank = [by = ranking](const Player& player) { return Ranked(player, by); },
                     .payPlace = [id = activity](Player& player, int32_t place) { PayPlace(player, id, place); }});
    }
}

} // namespace localserver
