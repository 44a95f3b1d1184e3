/*
 * Runs an activity in which a player stakes gold, one stake after another, and wins back a random
 * amount. BeginCat lays out the stakes, and StakeGold takes the current one, charges it, counts it
 * and pays out the win. RollWin also enters each win in CatWins, a list that the whole world
 * shares. TellWins reads the news from it and lets residents win when there is too little to tell.
 */
#include "activity/fortunecat/FortuneCatItem.h"
#include "localserver/People.h"
#include "localserver/Services.h"
#include "localserver/World.h"
#include "localserver/services/Activities.h"
#include "protocol/DataSyn/DataSyn.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/fortuneCatType/fortuneCatType.pb.h"
#include "util/GameTypes.h"

#include <algorithm>

using namespace fortuneCatType;

namespace localserver
{

struct CatWin
{
    std::string uid;
    std::string name;
    int32_t gold = 0;
};
RECORD_FIELDS(CatWin, uid, name, gold)

/// Of all players, the latest first.
struct CatWins
{
    std::vector<CatWin> latest;
};
RECORD_FIELDS(CatWins, latest)

namespace
{

constexpr int32_t Cat = 1121;
constexpr int32_t CatRedPoint = 152;

auto StakesOf(World& world)
{
    return world.tables.Get<ActivityFortuneCatTypeSubCfg>(ConfigMgr::Instance().m_ActivityFortuneCatSubCfg);
}

Json::Object BeginCat(Player& player)
{
    Json::Array stakes;
    for (const auto& row : StakesOf(player.world))
    {
        // The number is taken from the size before the push, so three stakes are numbered 1, 2 and
        // 3 in table order.
        stakes.push_back({{"cfgId", std::to_string(row->id)}, {"num", static_cast<int32_t>(stakes.size()) + 1}});
    }
    const std::string id = std::to_string(Cat);
    return {{"id", id}, {"cfgId", id}, {"times", 0}, {"subItemList", stakes}};
}

int32_t RollWin(Player& player, const ActivityFortuneCatTypeSubCfg& stake)
{
    constexpr size_t MostWins = 10;
    // The upper bound of Range is exclusive, so the added one makes the maximum reachable: 10 to
    // 20 asks for Range(10, 21).
    const int32_t gold = player.world.random.Range(stake.min, stake.max + 1);
    auto& latest = player.world.states.Get<CatWins>().latest;
    latest.insert(latest.begin(), {player.id, player.name, gold});
    // The newest stands in front, so an eleventh win drops the oldest. Taking the smaller size
    // keeps a short list from being padded with empty wins.
    latest.resize(std::min(latest.size(), MostWins));
    return gold;
}

/// Returns why not; nothing when he has won something.
const char* StakeGold(Player& player, ActivityCommonRspMsg& reply)
{
    const std::string id = std::to_string(Cat);
    if (!player.records.Find(DataSyn::ActivityFortuneCatType, id))
    {
        return "活动已经结束";
    }
    auto item = player.records.Get<FortuneCatItem>(DataSyn::ActivityFortuneCatType, id);
    const auto next = item.CurSubItem();
    // With no stake left there is nothing to look up. A stake that the table no longer has ends
    // the same way, before any gold is taken.
    const auto stake = next ? StakesOf(player.world).Find(next->cfgId) : nullptr;
    if (!stake)
    {
        return "抽奖次数已用完";
    }
    if (player.records.Number(DataSyn::USER_DATA, player.id, "vip") < stake->vip)
    {
        return "VIP等级不足";
    }
    constexpr auto Gold = static_cast<int32_t>(eSpecialItemId::Gold);
    // Paying is the last check, so no refusal after it can cost him gold.
    if (!player.Pay(Gold, stake->cost))
    {
        return "元宝不足";
    }
    // The count moves him on to the next stake, so it must be stored or he could repeat this one.
    ++item.times;
    player.records.Set(DataSyn::ActivityFortuneCatType, id, item);
    reply.set_getgold(RollWin(player, *stake));
    player.Give(Gold, reply.getgold());
    return nullptr;
}

/// What others have won. The residents try their luck now and then, so there is always some news.
void TellWins(Player& player, ActivityCommonRspMsg& reply)
{
    constexpr size_t ShownWins = 3;
    constexpr int32_t QuestionsToNews = 5;
    World& world = player.world;
    std::vector<Player*> residents = PeopleAround(player);
    std::erase_if(residents, [](const Player* each) { return !IsResident(*each); });
    const auto stakes = StakesOf(world);
    const auto any = [&world](const auto& list)
    { return list[world.random.Range(0, static_cast<int32_t>(list.size()))]; };
    auto& latest = world.states.Get<CatWins>().latest;
    const auto isOther = [&player](const CatWin& win) { return win.uid != player.id; };
    // Residents win until three wins of others are listed; after that each further one has a
    // chance of one in five. The player's own wins don't count. RollWin fills the very list that
    // is counted here, which ends the loop. Both residents and stakes need an entry, as one is
    // drawn from each.
    while (std::ranges::count_if(latest, isOther) < static_cast<std::ptrdiff_t>(ShownWins) ||
           world.random.Range(0, QuestionsToNews) == 0)
    {
        RollWin(*any(residents), *any(stakes));
    }
    for (const CatWin& win : latest)
    {
        if (isOther(win))
        {
            getRecord& record = *reply.add_getrecord();
            record.set_uid(win.uid);
            record.set_name(win.name);
            record.set_getgold(win.gold);
        }
    }
}

void AnswerCat(Player& player, const ActivityCommonReqMsg& request, ActivityCommonRspMsg& reply)
{
    // Only this request plays; every other type gets the news.
    if (request.reqtype() == GET_GOLD)
    {
        return AnswerActivity(request, reply, StakeGold(player, reply));
    }
    // Never refused: the client asks all the time, and would tell of each refusal.
    TellWins(player, reply);
    AnswerActivity(request, reply, nullptr);
}

} // namespace

void AddFortuneCat(Services& services)
{
    RunActivity(services, {.id = Cat,
                           .days = 3,
                           .syncType = DataSyn::ActivityFortuneCatType,
                           .redPoint = CatRedPoint,
                           .begin = BeginCat});
    services.Add(MsgDef::MSG_ACTIVITY_FORTUNECAT_TYPE, AnswerCat);
}

} // namespace localserver
