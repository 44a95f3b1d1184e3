/*
 * Runs an activity in which a player's charges add up and open one gift after another. BeginLadder
 * makes the record with its steps, Climb adds charges to finishCount, and TakeStep marks a step as
 * taken and returns its gift. AnswerClaim uses TakeStep for a step he asks for, and EndLadder
 * hands it to TakeRest for those left over. The red point rests on CanTake, the same test that
 * decides a claim.
 */
#include "activity/shengongbao/ShenGongBaoItem.h"
#include "localserver/Player.h"
#include "localserver/Services.h"
#include "localserver/World.h"
#include "localserver/services/Activities.h"
#include "protocol/DataSyn/DataSyn.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/activityEvilBaoArrive/activityEvilBaoArrive.pb.h"

#include <algorithm>

using activityEvilBaoArrive::ActivityCommonReqMsg;
using activityEvilBaoArrive::ActivityCommonRspMsg;

namespace localserver
{
namespace
{

constexpr int32_t Ladder = 1181;
constexpr int32_t LadderRedPoint = 165;

auto LadderSteps(const Player& player)
{
    return player.world.tables.Get<ShenGongBaoSubCfg>(ConfigMgr::Instance().m_ShenGongBaoSubCfg);
}

Json::Object BeginLadder(Player& player)
{
    Json::Array steps;
    for (const auto& step : LadderSteps(player))
    {
        // The table is shared with other parents, so only the rows of this one become steps.
        if (step->parentCfg == Ladder)
        {
            steps.push_back({{"cfgId", std::to_string(step->id)}, {"isGet", false}});
        }
    }
    const std::string id = std::to_string(Ladder);
    return {{"id", id}, {"userId", player.id}, {"cfgId", id}, {"finishCount", 0}, {"subItemList", steps}};
}

void Climb(Player& player, const Deed& deed)
{
    const std::string id = std::to_string(Ladder);
    // Charges count only while he has the record; earlier ones are not made up for.
    if (deed.kind == Deed::Charge && player.records.Find(DataSyn::ActivityEvilBaoArrive, id))
    {
        Json::Object& record = player.records.Change(DataSyn::ActivityEvilBaoArrive, id);
        record["finishCount"] = NumberIn(record, "finishCount") + deed.count;
    }
}

// Taking a step uses up nothing of finishCount: with 60 counted, steps at 30 and 60 are both open,
// and one at 100 needs 40 more.
bool CanTake(const Player& player, const ShenGongBaoItem& item, const ShenGongBaoSubItem& step)
{
    const auto row = LadderSteps(player).Find(step.cfgId);
    return row && !step.isGet && item.finishCount >= row->awardCount;
}

// Gives back an empty string when the step is unknown, already taken or not yet reached. The mark
// is stored before the gift is returned, so asking again yields nothing.
std::string TakeStep(Player& player, const std::string& activity, const std::string& stepId)
{
    auto item = player.records.Get<ShenGongBaoItem>(DataSyn::ActivityEvilBaoArrive, activity);
    const auto step = std::ranges::find(item.subItemList, stepId, &ShenGongBaoSubItem::cfgId);
    if (step == item.subItemList.end() || !CanTake(player, item, **step))
    {
        return {};
    }
    (*step)->isGet = true;
    player.records.Set(DataSyn::ActivityEvilBaoArrive, activity, item);
    // CanTake has just found this row by the same id, so the result of Find needs no check.
    return LadderSteps(player).Find(stepId)->awardGift;
}

void EndLadder(Player& player)
{
    SendRest(player, "申公豹送宝", TakeRest(player, Ladder, LadderSteps(player), TakeStep));
}

void AnswerClaim(Player& player, const ActivityCommonReqMsg& request, ActivityCommonRspMsg& reply)
{
    // A null refusal means success; otherwise it is the text that he gets to see.
    const char* const refusal = GiveTaken(player, TakeStep(player, request.activityid(), request.subitemid()));
    reply.set_issuccess(!refusal);
    reply.set_tipmsg(refusal ? refusal : "");
}

/// Until he has been there, and whenever a gift waits for him.
void SetLadderRedPoint(Player& player)
{
    const std::string id = std::to_string(Ladder);
    const bool isOn = player.records.Find(DataSyn::ActivityEvilBaoArrive, id) != nullptr;
    const auto item = player.records.Get<ShenGongBaoItem>(DataSyn::ActivityEvilBaoArrive, id);
    const auto waits = [&](const auto& step) { return CanTake(player, item, *step); };
    // Without the record isOn is false and the point goes off, whatever the item says.
    player.SetRedPoint(LadderRedPoint, isOn && (!item.hasViewed || std::ranges::any_of(item.subItemList, waits)));
}

} // namespace

void AddShenGongBao(Services& services)
{
    RunActivity(services, {.id = Ladder,
                           .days = 7,
                           .syncType = DataSyn::ActivityEvilBaoArrive,
                           .redPoint = LadderRedPoint,
                           .begin = BeginLadder,
                           .end = EndLadder});
    services.Add(MsgDef::MSG_ACTIVITY_EVILBAO, AnswerClaim);
    services.onDeed.push_back(Climb);
    services.onSettle.push_back(SetLadderRedPoint);
}

} // namespace localserver
