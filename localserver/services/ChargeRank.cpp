#include "activity/chargerank/ActivityChargeRankItem.h"
#include "localserver/People.h"
#include "localserver/Services.h"
#include "localserver/World.h"
#include "localserver/services/Activities.h"
#include "localserver/services/Emails.h"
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
        return profile.vip * profile.level * 10;
    }
    return static_cast<int32_t>(
        player.records.Number(DataSyn::ActivityChargeRank, std::to_string(Ranking), "finishCount"));
}

/// Who has charged anything, the most first.
std::vector<RankItem> RankByCharge(const Player& player)
{
    std::vector<RankItem> ranked;
    for (Player* const other : PeopleAround(player))
    {
        if (const int32_t charged = ChargedBy(*other); charged > 0)
        {
            RankItem& entry = ranked.emplace_back();
            entry.set_userid(other->id);
            entry.set_username(other->name);
            entry.set_count(charged);
        }
    }
    std::ranges::stable_sort(ranked, std::greater(), &RankItem::count);
    return ranked;
}

/// 0 for whoever isn't there.
int32_t PlaceIn(const std::vector<RankItem>& ranked, const Player& player)
{
    const auto found = std::ranges::find(ranked, player.id, &RankItem::userid);
    return found == ranked.end() ? 0 : static_cast<int32_t>(found - ranked.begin()) + 1;
}

void AnswerRanking(Player& player, const ActivityCommonReqMsg& request, ActivityCommonRspMsg& reply)
{
    const std::vector<RankItem> ranked = RankByCharge(player);
    reply.set_reqtype(request.reqtype());
    reply.set_issuccess(true);
    reply.set_selfrank(PlaceIn(ranked, player));
    const auto last = std::min(request.torank(), static_cast<int32_t>(ranked.size()));
    for (int32_t place = std::max(request.fromrank(), 1); place <= last; ++place)
    {
        *reply.add_items() = ranked[static_cast<size_t>(place) - 1];
    }
}

/// The reward comes by mail.
void EndRanking(Player& player)
{
    const auto rank = [&player]
    {
        std::vector<std::string> ids;
        std::ranges::transform(RankByCharge(player), std::back_inserter(ids), &RankItem::userid);
        return ids;
    };
    const std::vector<std::string>& ranked = FinalRanking(player, Ranking, rank);
    const auto found = std::ranges::find(ranked, player.id);
    const int32_t place = found == ranked.end() ? 0 : static_cast<int32_t>(found - ranked.begin()) + 1;
    const auto tiers =
        player.world.tables.Get<ActivityChargeRankSubCfg>(ConfigMgr::Instance().m_ActivityChargeRankSubCfg);
    const auto tier = std::ranges::find_if(tiers, [place](const auto& row) { return place <= row->rankEnd; });
    if (place > 0 && tier != tiers.end())
    {
        SendMail(player, {.title = "充值排行奖励",
                          .content = fmt::format("你在充值排行中获得第{}名，请收下奖励。", place),
                          .goods = (*tier)->reward});
    }
}

} // namespace

void AddChargeRank(Services& services)
{
    RunActivity(
        services,
        {.id = Ranking, .days = 7, .syncType = DataSyn::ActivityChargeRank, .begin = BeginRanking, .end = EndRanking});
    services.Add(MsgDef::MSG_ACTIVITY_CHARGE_RANK, AnswerRanking);
    services.onDeed.push_back(CountForRanking);
}

} // namespace localserver
