/*
 * Ranks people by what they have charged during a seven-day activity and mails a reward for a
 * place. Charge deeds add to finishCount in the player's own record, and ChargedBy turns that
 * record, or a resident's profile, into one figure. Clients' requests and the activity itself both
 * use the order that RankedByCharge makes of it, so the place shown and the place paid follow one
 * rule.
 */
#include "activity/chargerank/ActivityChargeRankItem.h"
#include "localserver/People.h"
#include "localserver/Services.h"
#include "localserver/World.h"
#include "localserver/services/Activities.h"
#include "localserver/services/Emails.h"
#include "localserver/services/Rankings.h"
#include "protocol/DataSyn/DataSyn.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/activityChargeRank/activityChargeRank.pb.h"

#include <algorithm>
#include <fmt/format.h>

using activityChargeRank::ActivityCommonReqMsg;
using activityChargeRank::ActivityCommonRspMsg;
using activityChargeRank::RankItem;

namespace localserver
{
namespace
{

constexpr int32_t Ranking = 1191;

Json::Object BeginRanking(Player&)
{
    return {{"id", Ranking}, {"cfgId", std::to_string(Ranking)}, {"finishCount", 0}};
}

void CountForRanking(Player& player, const Deed& deed)
{
    const std::string id = std::to_string(Ranking);
    // Only charges that come while the record exists are counted.
    if (deed.kind == Deed::Charge && player.records.Find(DataSyn::ActivityChargeRank, id))
    {
        Json::Object& record = player.records.Change(DataSyn::ActivityChargeRank, id);
        record["finishCount"] = NumberIn(record, "finishCount") + deed.count;
    }
}

/// Residents have charged as much as their levels allow.
int32_t ChargedBy(Player& player)
{
    if (IsResident(player))
    {
        const Profile profile = ProfileOf(player);
        // Vip 3 at level 40 makes 3 * 40 * 10 = 1200, while a resident with vip 0 stays at 0 on
        // any level.
        return profile.vip * profile.level * 10;
    }
    return static_cast<int32_t>(
        player.records.Number(DataSyn::ActivityChargeRank, std::to_string(Ranking), "finishCount"));
}

std::vector<Player*> RankedByCharge(const Player& player)
{
    return RankedBy(player, ChargedBy);
}

void AnswerRanking(Player& player, const ActivityCommonReqMsg& request, ActivityCommonRspMsg& reply)
{
    const std::vector<Player*> ranked = RankedByCharge(player);
    reply.set_reqtype(request.reqtype());
    reply.set_issuccess(true);
    reply.set_selfrank(PlaceIn(ranked, player));
    // Places count from 1 and the range is cut to the list: asked for 0 to 50 with 12 people
    // ranked, the loop runs from 1 to 12. A range that ends before it begins gives no items, yet
    // the reply is still a success.
    const auto last = std::min(request.torank(), static_cast<int32_t>(ranked.size()));
    for (int32_t place = std::max(request.fromrank(), 1); place <= last; ++place)
    {
        Player& other = *ranked[static_cast<size_t>(place) - 1];
        RankItem& entry = *reply.add_items();
        entry.set_userid(other.id);
        entry.set_username(other.name);
        entry.set_count(ChargedBy(other));
    }
}

void PayPlace(Player& player, int32_t place)
{
    const auto tiers =
        player.world.tables.Get<ActivityChargeRankSubCfg>(ConfigMgr::Instance().m_ActivityChargeRankSubCfg);
    // The first row whose rankEnd isn't below the place wins, so this needs the rows in ascending
    // order. With rankEnd 1, 3 and 10, place 2 gets the second row and place 11 gets no mail.
    const auto tier = std::ranges::find_if(tiers, [place](const auto& row) { return place <= row->rankEnd; });
    if (tier != tiers.end())
    {
        SendMail(player, {.title = "充值排行奖励",
                          .content = fmt::format("你在充值排行中获得第{}名，请收下奖励。", place),
                          .goods = (*tier)->reward});
    }
}

} // namespace

void AddChargeRank(Services& services)
{
    RunActivity(services, {.id = Ranking,
                           .days = 7,
                           .syncType = DataSyn::ActivityChargeRank,
                           .begin = BeginRanking,
                           .rank = RankedByCharge,
                           .payPlace = PayPlace});
    services.Add(MsgDef::MSG_ACTIVITY_CHARGE_RANK, AnswerRanking);
    services.onDeed.push_back(CountForRanking);
}

} // namespace localserver
