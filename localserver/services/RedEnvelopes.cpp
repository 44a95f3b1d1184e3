#include "activity/redenvelope/ActivityRedEnvelopeTypeItem.h"
#include "localserver/Player.h"
#include "localserver/Services.h"
#include "localserver/World.h"
#include "localserver/services/Activities.h"
#include "localserver/services/Emails.h"
#include "protocol/DataSyn/DataSyn.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/activityRedEnvelopeType/activityRedEnvelopeType.pb.h"
#include "util/GameTypes.h"

#include <algorithm>
#include <fmt/format.h>

using activityRedEnvelopeType::ActivityCommonReqMsg;
using activityRedEnvelopeType::ActivityCommonRspMsg;

namespace localserver
{
namespace
{

constexpr int32_t RedEnvelope = 1101;
constexpr int32_t DaysToSave = 7;
constexpr int32_t DaysToClaim = 2;

/// Of the present run, from 1 on.
int32_t DayOf(const Player& player)
{
    return 1 + player.world.clock.Today() % (DaysToSave + DaysToClaim);
}

/// Nothing while the activity rests.
std::shared_ptr<ActivityRedEnvelopeTypeItem> SavingsOf(const Player& player)
{
    const std::string id = std::to_string(RedEnvelope);
    return player.records.Find(DataSyn::ActivityRedEnvelopeType, id)
               ? std::make_shared<ActivityRedEnvelopeTypeItem>(
                     player.records.Get<ActivityRedEnvelopeTypeItem>(DataSyn::ActivityRedEnvelopeType, id))
               : nullptr;
}

void Save(Player& player, const ActivityRedEnvelopeTypeItem& savings)
{
    player.records.Set(DataSyn::ActivityRedEnvelopeType, savings.id, savings);
}

Json::Object BeginSaving(Player& player)
{
    Json::Array envelopes;
    for (int32_t day = 1; day <= DaysToSave; ++day)
    {
        envelopes.push_back({{"cfgId", std::to_string(day)}, {"count", 0}, {"day", day}});
    }
    const std::string id = std::to_string(RedEnvelope);
    return {{"id", id}, {"cfgId", id}, {"day", DayOf(player)}, {"goldCount", 0}, {"subItemList", envelopes}};
}

void BeginSavingsDay(Player& player)
{
    const auto savings = SavingsOf(player);
    if (savings && savings->day != DayOf(player))
    {
        savings->day = DayOf(player);
        Save(player, *savings);
    }
}

/// A share of the gold that he spends.
void SaveGold(Player& player, const Deed& deed)
{
    const auto savings = SavingsOf(player);
    if (!savings || deed.kind != Deed::Spend || deed.what != static_cast<int32_t>(eSpecialItemId::Gold))
    {
        return;
    }
    const auto today = std::ranges::find(savings->subItemList, DayOf(player), &ActivityRedEnvelopeTypeSubItem::day);
    const auto rows =
        player.world.tables.Get<ActivityRedEnvelopeTypeSubCfg>(ConfigMgr::Instance().m_ActivityRedEnvelopeTypeSubCfg);
    const auto row = rows.Find(std::to_string(DayOf(player)));
    if (row && today != savings->subItemList.end())
    {
        const auto saved = static_cast<int32_t>(deed.count * row->discount / 100);
        (*today)->count += saved;
        savings->goldCount += saved;
        Save(player, *savings);
    }
}

/// What he hasn't taken comes by mail.
void EndSaving(Player& player)
{
    const auto savings = SavingsOf(player);
    if (savings && !savings->istaken && savings->goldCount > 0)
    {
        SendMail(player,
                 {.title = "天天红包",
                  .content = "这是你存入红包而没有领取的元宝，请收下。",
                  .goods = fmt::format("{}~{}", static_cast<int32_t>(eSpecialItemId::Gold), savings->goldCount)});
    }
}

bool CanClaimSavings(const Player& player)
{
    const auto savings = SavingsOf(player);
    return savings && !savings->istaken && savings->goldCount > 0 && DayOf(player) >= savings->TotalDay();
}

/// Returns why not; nothing when he has the gold now.
const char* ClaimSavings(Player& player)
{
    if (!CanClaimSavings(player))
    {
        return "不能领取";
    }
    const auto savings = SavingsOf(player);
    savings->istaken = true;
    Save(player, *savings);
    player.Give(static_cast<int32_t>(eSpecialItemId::Gold), savings->goldCount);
    return nullptr;
}

} // namespace

void AddRedEnvelopes(Services& services)
{
    RunActivity(services, {.id = RedEnvelope,
                           .days = DaysToSave + DaysToClaim,
                           .viceDays = DaysToSave,
                           .syncType = DataSyn::ActivityRedEnvelopeType,
                           .begin = BeginSaving,
                           .end = EndSaving});
    MarkWhile(services, std::to_string(RedEnvelope), CanClaimSavings);
    services.onNewDay.push_back(BeginSavingsDay);
    services.onDeed.push_back(SaveGold);
    services.Add(MsgDef::MSG_ACTIVITY_RedEnvelope_TYPE,
                 [](Player& player, const ActivityCommonReqMsg& request, ActivityCommonRspMsg& reply)
                 { AnswerActivity(request, reply, ClaimSavings(player)); });
}

} // namespace localserver
