/*
 * Runs an activity of seven days in which players draw prizes and gather points, which open chests
 * while it lasts and bring a mail for the place reached at its end. RunActivity gets the functions
 * for beginning, ending, ranking and paying, while the client's requests come in through
 * ServeHeroDraws. The HeroDraws record holds the points, the time of the last free draw and the
 * chests; the count towards a guaranteed hero is kept apart in LimitHeroState. Drawing and taking
 * chests need the record, so ServeHeroDraws asks for it first.
 */
#include "activity/limithero/ActivityLimitHeroTypeItem.h"
#include "localserver/Gifts.h"
#include "localserver/People.h"
#include "localserver/Prizes.h"
#include "localserver/Services.h"
#include "localserver/World.h"
#include "localserver/services/Activities.h"
#include "localserver/services/Emails.h"
#include "localserver/services/Rankings.h"
#include "protocol/DataSyn/DataSyn.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/limitHeroType/limitHeroType.pb.h"
#include "util/GameTypes.h"
#include "util/Numbers.h"
#include "util/StringUtils.h"
#include "util/TimeUtil.h"

#include <algorithm>

using namespace limitHeroType;

namespace localserver
{

// Lies outside the HeroDraws record, so BeginHeroDraws doesn't reset it when it builds a new one.
struct LimitHeroState
{
    int32_t sinceHero = 0; // draws that brought none
};
RECORD_FIELDS(LimitHeroState, sinceHero)

namespace
{

constexpr int32_t LimitHeroes = 1131;
constexpr int32_t ButtonRedPoint = 153;
constexpr int32_t FreeDrawRedPoint = 154;

using HeroDraws = ActivityLimitHeroTypeItem;
using Plan = std::shared_ptr<const ActivityLimitGamblePlanCfg>;

// The activity's number as text is the key of the player's record and also of the activity's row
// in ActivityLimitHeroCfg.
std::string DrawsId()
{
    return std::to_string(LimitHeroes);
}

auto ChestsOf(const Player& player)
{
    return player.world.tables.Get<ActivityLimitHeroBoxCfg>(ConfigMgr::Instance().m_ActivityLimitHeroBoxCfg);
}

// Row 2 is the plan for ten draws; whatever else the client sends as kind falls back to row 1, the
// single draw.
Plan PlanOf(const Player& player, int32_t kind)
{
    const auto plans =
        player.world.tables.Get<ActivityLimitGamblePlanCfg>(ConfigMgr::Instance().m_ActivityLimitHeroGamblePlanCfg);
    return plans.Find(kind == TEN ? "2" : "1");
}

/// Nobody draws for the residents, so they have a score from the beginning.
Json::Object BeginHeroDraws(Player& player)
{
    Json::Array chests;
    // Each chest gets its entry here, not yet taken. TakeHeroChest refuses a chest that has none
    // in the record.
    for (const auto& chest : ChestsOf(player))
    {
        chests.push_back({{"cfgId", std::to_string(chest->id)}, {"integral", chest->integral}, {"isTanken", false}});
    }
    // A resident of level 40 begins with 400 points, a real player with none.
    const int32_t score = IsResident(player) ? 10 * ProfileOf(player).level : 0;
    return {{"id", DrawsId()}, {"cfgId", DrawsId()}, {"integral", score}, {"lastSingleTime", 0}, {"subList", chests}};
}

bool IsDrawFree(const Player& player, const HeroDraws& draws)
{
    // The table counts in seconds and the clock in milliseconds. In 32 bits the product would
    // overflow from about 25 days on, so it is widened first.
    const int64_t pause = int64_t{PlanOf(player, SINGLE)->recoverTime} * TimeUtil::ONE_SECOND_MILLIS;
    // Zero, as BeginHeroDraws writes it, means that no free draw has been used yet, so the first
    // one is free at once.
    return draws.lastSingleTime == 0 || player.world.clock.Now() - draws.lastSingleTime >= pause;
}

void DrawOnce(Player& player, const ActivityLimitGamblePlanCfg& plan, const std::string& prizes,
              ActivityCommonRspMsg& reply)
{
    // A reference into the player's state, so the assignment below changes the stored count.
    int32_t& sinceHero = player.states.Get<LimitHeroState>().sinceHero;
    // The draw at hand is counted in: with a guaranteeCheckNum of 10, nine draws without a hero
    // make the tenth use the guaranteed prizes.
    const bool isHeroDue = sinceHero + 1 >= ParseInt(plan.guaranteeCheckNum);
    const Prize prize = ChoosePrize(ReadPrizes(isHeroDue ? plan.guaranteePlan : prizes, ';'), player.world.random);
    // A hero that came by luck starts the count anew just like a guaranteed one.
    sinceHero = prize.IsHero() ? 0 : sinceHero + 1;
    player.Give(prize.item, prize.count);
    GamebleReward& reward = *reply.add_gameblereward();
    reward.set_rewardid(prize.Id());
    reward.set_rewardnum(prize.count);
}

/// Returns why not; nothing when it went well.
const char* DrawHeroes(Player& player, int32_t kind, ActivityCommonRspMsg& reply)
{
    const Plan plan = PlanOf(player, kind);
    auto draws = player.records.Get<HeroDraws>(DataSyn::ActivityLimitHeroType, DrawsId());
    // Only a single draw can be free. Ten draws are paid in gold and leave the time of the free
    // one as it was.
    const bool isFree = kind == SINGLE && IsDrawFree(player, draws);
    if (isFree)
    {
        // Changes the local copy only; it is stored below together with the points.
        draws.lastSingleTime = player.world.clock.Now();
    }
    else if (!player.Pay(static_cast<int32_t>(eSpecialItemId::Gold), plan->moneyNum))
    {
        return "元宝不足";
    }
    const auto activity =
        player.world.tables.Get<ActivityLimitHeroCfg>(ConfigMgr::Instance().m_ActivityLimitHeroCfg).Find(DrawsId());
    // The points are for the request as a whole and not for each prize that drops.
    draws.integral += kind == TEN ? activity->tenintegral : activity->singleintegral;
    player.records.Set(DataSyn::ActivityLimitHeroType, DrawsId(), draws);
    for (int32_t i = 0; i < plan->dropItemCount; ++i)
    {
        // Free and paid draws have different prizes, but a guaranteed hero takes precedence over
        // both lists.
        DrawOnce(player, *plan, isFree ? plan->ordinaryFreePlan : plan->ordinaryPlan, reply);
    }
    player.Did({Deed::Recruit, LimitHeroes, plan->dropItemCount});
    return nullptr;
}

// Marks a chest as taken and returns the id of its gift as text, or an empty text if he can't have
// it. Giving is left to the callers, since the same function serves a request and the end of the
// activity.
std::string TakeHeroChest(Player& player, const std::string& activity, const std::string& chestId)
{
    const auto chest = ChestsOf(player).Find(chestId);
    const auto draws = player.records.Get<HeroDraws>(DataSyn::ActivityLimitHeroType, activity);
    const auto entry = std::ranges::find(draws.subList, chestId, &ActivityLimitHeroTypeSubItem::cfgId);
    // The points are compared and not spent, so 500 of them open the chests for 100, 300 and 500,
    // each once.
    if (!chest || entry == draws.subList.end() || (*entry)->isTanken || draws.integral < chest->integral)
    {
        return {};
    }
    (*entry)->isTanken = true;
    player.records.Set(DataSyn::ActivityLimitHeroType, activity, draws);
    return std::to_string(chest->rewards);
}

int64_t HeroScoreOf(const Player& player)
{
    return player.records.Number(DataSyn::ActivityLimitHeroType, DrawsId(), "integral");
}

std::vector<Player*> RankedByHeroScore(const Player& player)
{
    return RankedBy(player, HeroScoreOf);
}

void TellRanking(Player& player, ActivityCommonRspMsg& reply)
{
    constexpr size_t MostRanked = 50;
    const std::vector<Player*> ranked = RankedByHeroScore(player);
    for (size_t i = 0; i < std::min(ranked.size(), MostRanked); ++i)
    {
        RankRecord& record = *reply.add_record();
        // The numbers sent count from 0: the leader has 0 and the last one listed at most 49.
        record.set_number(static_cast<int32_t>(i));
        record.set_uid(ranked[i]->id);
        record.set_name(ranked[i]->name);
        record.set_getintegral(static_cast<int32_t>(HeroScoreOf(*ranked[i])));
    }
}

// Returns the reason for a refusal, or nullptr when it went well. A type that is neither a draw
// nor a chest is answered with the ranking.
const char* ServeHeroDraws(Player& player, const ActivityCommonReqMsg& request, ActivityCommonRspMsg& reply)
{
    if (!player.records.Find(DataSyn::ActivityLimitHeroType, DrawsId()))
    {
        return "活动已经结束";
    }
    switch (request.reqtype())
    {
    case GAMBLE:
        return DrawHeroes(player, request.gambletype(), reply);
    case GET_REWARDS:
        return GiveTaken(player, TakeHeroChest(player, DrawsId(), std::to_string(request.boxcfgid())));
    default:
        TellRanking(player, reply);
        return nullptr;
    }
}

void LightFreeHeroDraw(Player& player)
{
    // Without a record the free draw isn't examined at all, and the red point goes out.
    const bool isOn = player.records.Find(DataSyn::ActivityLimitHeroType, DrawsId());
    player.SetRedPoint(FreeDrawRedPoint, isOn && IsDrawFree(player, player.records.Get<HeroDraws>(
                                                                        DataSyn::ActivityLimitHeroType, DrawsId())));
}

void PayPlace(Player& player, int32_t place)
{
    for (const auto& band :
         player.world.tables.Get<ActivityLimitHeroRankCfg>(ConfigMgr::Instance().m_ActivityLimitHeroRankCfg))
    {
        const std::vector<std::string> ends = StringUtils::Split(band->rankRange, '-'); // "4-10", or "1"
        // A range of a single number has the same first and last part, so "1" fits place 1 alone
        // and "4-10" fits 4 to 10. A place outside the bands gets no mail.
        if (ParseInt(ends.front()) <= place && place <= ParseInt(ends.back()))
        {
            SendMail(player, {.title = "限时神将排名奖励",
                              .content = "活动结束了，你的积分排在第" + std::to_string(place) + "名，请收下奖励。",
                              .goods = GoodsOfGifts(player, {std::to_string(band->rewards)})});
        }
    }
}

void EndHeroDraws(Player& player)
{
    // Chests left over go through TakeHeroChest too, so the same tests of points and of chests
    // already taken hold at the end.
    SendRest(player, "限时神将", TakeRest(player, LimitHeroes, ChestsOf(player), TakeHeroChest));
}

} // namespace

void AddLimitHero(Services& services)
{
    // The ranking given here is the one that TellRanking shows, so what players see and what they
    // are paid for follow the same order.
    RunActivity(services, {.id = LimitHeroes,
                           .days = 7,
                           .syncType = DataSyn::ActivityLimitHeroType,
                           .redPoint = ButtonRedPoint,
                           .begin = BeginHeroDraws,
                           .end = EndHeroDraws,
                           .rank = RankedByHeroScore,
                           .payPlace = PayPlace});
    services.Add(MsgDef::MSG_ACTIVITY_LimitHero_TYPE,
                 [](Player& player, const ActivityCommonReqMsg& request, ActivityCommonRspMsg& reply)
                 { AnswerActivity(request, reply, ServeHeroDraws(player, request, reply)); });
    services.onSettle.push_back(LightFreeHeroDraw);
}

} // namespace localserver
