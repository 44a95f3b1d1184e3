/*
 * Runs a daily activity in which reached targets bring points and points open chests.
 * BeginVitality builds the record with its targets and chests, CountForVitality raises the targets
 * with the player's deeds, and SumUp derives the points from them. Gifts of targets and chests are
 * taken separately, each marked in the same record, and EndVitality collects what was left
 * untaken. Whoever changes the targets has to call SumUp before storing the record, because the
 * chests look at the stored points.
 */
#include "activity/vitality/ActivityVitalityTypeItem.h"
#include "localserver/Player.h"
#include "localserver/Services.h"
#include "localserver/World.h"
#include "localserver/services/Activities.h"
#include "localserver/services/Targets.h"
#include "protocol/DataSyn/DataSyn.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/activityVitalityType/activityVitalityType.pb.h"

#include <algorithm>

using activityVitalityType::ActivityCommonReqMsg;
using activityVitalityType::ActivityCommonRspMsg;

namespace localserver
{
namespace
{

constexpr int32_t Vitality = 1061;
// Three reached targets make 60 points and open the first three chests; the last one takes five.
constexpr int32_t PointsOfTarget = 20;

struct VitalityChest
{
    const char* id;
    int32_t points;
    const char* gift;
};
constexpr VitalityChest VitalityChests[] = {{"1", 20, "vitality_1"},
                                            {"2", 40, "vitality_2"},
                                            {"3", 60, "vitality_3"},
                                            {"4", 80, "vitality_4"},
                                            {"5", 100, "vitality_5"}};

auto VitalityTargets(const Player& player)
{
    return player.world.tables.Get<ActivityVitalityTypeSubCfg>(ConfigMgr::Instance().m_ActivityVitalityTypeSubCfg);
}

/// What he has done is worth the same, whatever it was.
void SumUp(Player& player, ActivityVitalityTypeItem& item)
{
    // Counted anew from zero, so calling it again doesn't add anything twice.
    item.activeCount = 0;
    for (const auto& entry : item.subItemList)
    {
        const auto target = VitalityTargets(player).Find(std::to_string(entry->cfgId));
        // A target that has left the table brings nothing. The count alone decides here, so taking
        // a target's gift needs no change to the sum.
        item.activeCount += target && entry->count >= target->count ? PointsOfTarget : 0;
    }
}

Json::Object BeginVitality(Player& player)
{
    ActivityVitalityTypeItem item;
    item.id = item.cfgId = std::to_string(Vitality);
    item.isCanGetReward = true;
    item.subItemList = BeginTargets<ActivityVitalityTypeSubItem>(VitalityTargets(player), Vitality);
    for (const VitalityChest& chest : VitalityChests)
    {
        item.subBoxItemList.push_back(std::make_shared<ActivityVitalityTypeSubBoxItem>(
            ActivityVitalityTypeSubBoxItem{.cfgId = chest.id, .count = chest.points, .giftId = chest.gift}));
    }
    // Comes after the list of targets is filled, since the points are read from it.
    SumUp(player, item);
    return JsonRecord::WriteValues(RecordTypeOf<ActivityVitalityTypeItem>(), &item);
}

void CountForVitality(Player& player, const Deed& deed)
{
    const std::string id = std::to_string(Vitality);
    auto item = player.records.Get<ActivityVitalityTypeItem>(DataSyn::ActivityVitalityType, id);
    // Counts in the list of this copy; without a change there is nothing to store.
    if (!CountForTargets(player, VitalityTargets(player), item.subItemList, deed))
    {
        return;
    }
    SumUp(player, item);
    player.records.Set(DataSyn::ActivityVitalityType, id, item);
}

// Reaching the points exactly is enough: 40 points open the chest of 40.
bool IsOpen(const ActivityVitalityTypeItem& item, const ActivityVitalityTypeSubBoxItem& chest)
{
    return !chest.taken && item.activeCount >= chest.count;
}

bool HasVitalityGift(const Player& player)
{
    const auto item =
        player.records.Get<ActivityVitalityTypeItem>(DataSyn::ActivityVitalityType, std::to_string(Vitality));
    return std::ranges::any_of(item.subItemList,
                               [&](const auto& target) { return IsReached(VitalityTargets(player), *target); }) ||
           std::ranges::any_of(item.subBoxItemList, [&item](const auto& chest) { return IsOpen(item, *chest); });
}

std::string TakeVitalityGift(Player& player, const std::string& activity, const std::string& targetId)
{
    return TakeTarget<ActivityVitalityTypeItem>(player, DataSyn::ActivityVitalityType, VitalityTargets(player),
                                                activity, targetId);
}

// Gives the name of the gift, or an empty one when the chest is unknown, already taken or still
// lacks points.
std::string TakeChest(Player& player, const std::string& chestId)
{
    const std::string id = std::to_string(Vitality);
    const auto item = player.records.Get<ActivityVitalityTypeItem>(DataSyn::ActivityVitalityType, id);
    const auto chest = std::ranges::find(item.subBoxItemList, chestId, &ActivityVitalityTypeSubBoxItem::cfgId);
    if (chest == item.subBoxItemList.end() || !IsOpen(item, **chest))
    {
        return {};
    }
    (*chest)->taken = true;
    // The item is const but holds its chests by pointer, so the flag set above is part of what is
    // stored here. Without this the same chest could be taken again.
    player.records.Set(DataSyn::ActivityVitalityType, id, item);
    return (*chest)->giftId;
}

void EndVitality(Player& player)
{
    std::vector<std::string> gifts = TakeRest(player, Vitality, VitalityTargets(player), TakeVitalityGift);
    for (const VitalityChest& chest : VitalityChests)
    {
        // Chests that aren't open add an empty name to the list.
        gifts.push_back(TakeChest(player, chest.id));
    }
    SendRest(player, "活跃有礼", gifts);
}

void AnswerVitality(Player& player, const ActivityCommonReqMsg& request, ActivityCommonRspMsg& reply)
{
    // Any request other than for a box is treated as one for a target.
    const std::string gift = request.reqtype() == activityVitalityType::OPEN_BOX
                                 ? TakeChest(player, request.boxid())
                                 : TakeVitalityGift(player, request.activityid(), request.subitemid());
    AnswerActivity(request, reply, GiveTaken(player, gift));
}

} // namespace

void AddVitalityActivities(Services& services)
{
    RunActivity(services, {.id = Vitality,
                           .days = 1,
                           .syncType = DataSyn::ActivityVitalityType,
                           .begin = BeginVitality,
                           .end = EndVitality});
    MarkWhile(services, std::to_string(Vitality), HasVitalityGift);
    services.Add(MsgDef::MSG_ACTIVITY_VITALITY_TYPE, AnswerVitality);
    services.onDeed.push_back(CountForVitality);
    // A new day counts as entering the game, so that a player who stays on past midnight needn't
    // log in again for it.
    services.onNewDay.push_back([](Player& player) { CountForVitality(player, {Deed::EnterGame}); });
}

} // namespace localserver
