#include "activity/daily/ActivityDailyTypeItem.h"
#include "localserver/Player.h"
#include "localserver/Services.h"
#include "localserver/World.h"
#include "localserver/services/Activities.h"
#include "localserver/services/AllServices.h"
#include "localserver/services/Gifts.h"
#include "protocol/DataSyn/DataSyn.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/activityDailyType/activityDailyType.pb.h"

#include <algorithm>

using activityDailyType::ActivityCommonReqMsg;
using activityDailyType::ActivityCommonRspMsg;

namespace localserver
{
namespace
{

constexpr int32_t DailyTargets = 1051;

auto TargetsOf(const Player& player)
{
    return player.world.tables.Get<ActivityDailyTypeSubCfg>(ConfigMgr::Instance().m_ActivityDailyTypeSubCfg);
}

/// Who sees the list today has done what leads nowhere: he has come.
Json::Object BeginTargets(Player& player)
{
    Json::Array targets;
    for (const auto& target : TargetsOf(player))
    {
        if (target->parentId == DailyTargets)
        {
            const int32_t count = target->goToType == GoToType::NONE ? 1 : 0;
            targets.push_back({{"cfgId", target->id}, {"count", count}, {"taken", false}});
        }
    }
    const std::string id = std::to_string(DailyTargets);
    return {{"id", id}, {"cfgid", id}, {"subItemList", targets}};
}

/// A target counts what is done at the place that it leads to.
int64_t WorthAt(GoToType place, const Deed& deed)
{
    switch (place)
    {
    case GoToType::TO_COPY:
        return deed.kind == Deed::WinLevel;
    case GoToType::TO_GAMBLE:
        return deed.kind == Deed::Recruit ? deed.count : 0;
    default:
        return 0;
    }
}

/// Marks the tab when he can claim something new.
void CountForTargets(Player& player, const Deed& deed)
{
    const std::string id = std::to_string(DailyTargets);
    const auto item = player.records.Get<ActivityDailyTypeItem>(DataSyn::ActivityDailyType, id);
    bool hasChanged = false;
    for (const auto& entry : item.subItemList)
    {
        const auto target = TargetsOf(player).Find(std::to_string(entry->cfgId));
        const int64_t more = target ? WorthAt(target->goToType, deed) : 0;
        if (more <= 0)
        {
            continue;
        }
        const bool wasDone = entry->count >= target->count;
        entry->count += static_cast<int32_t>(more);
        if (!wasDone && entry->count >= target->count)
        {
            MarkActivity(player, DailyTargets);
        }
        hasChanged = true;
    }
    if (hasChanged)
    {
        player.records.Set(DataSyn::ActivityDailyType, id, item);
    }
}

/// Returns why not; nothing when he has the gift now.
const char* ClaimTarget(Player& player, const std::string& activity, const std::string& targetId)
{
    const auto target = TargetsOf(player).Find(targetId);
    const auto item = player.records.Get<ActivityDailyTypeItem>(DataSyn::ActivityDailyType, activity);
    const auto entry = std::ranges::find_if(item.subItemList, [&targetId](const auto& each)
                                            { return std::to_string(each->cfgId) == targetId; });
    if (!target || entry == item.subItemList.end() || (*entry)->taken || (*entry)->count < target->count)
    {
        return "不能领取";
    }
    (*entry)->taken = true;
    player.records.Set(DataSyn::ActivityDailyType, activity, item);
    GiveGift(player, target->giftId);
    return nullptr;
}

} // namespace

void AddDailyActivities(Services& services)
{
    RunActivity(services,
                {.id = DailyTargets, .days = 1, .syncType = DataSyn::ActivityDailyType, .begin = BeginTargets});
    services.Add(MsgDef::MSG_ACTIVITY_DAILY_TYPE,
                 [](Player& player, const ActivityCommonReqMsg& request, ActivityCommonRspMsg& reply)
                 { AnswerActivity(request, reply, ClaimTarget(player, request.activityid(), request.subitemid())); });
    services.onDeed.push_back(CountForTargets);
}

} // namespace localserver
