#include "localserver/services/TaoistArts.h"

#include "growth/taoist/RandomSeqHelpter.h"
#include "localserver/Player.h"
#include "localserver/Services.h"
#include "localserver/World.h"
#include "localserver/services/AllServices.h"
#include "protocol/DataSyn/DataSyn.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/TaoistMagic/TaoistMagic.pb.h"
#include "tables/TaoistMagic/TaoistTables.h"

#include <algorithm>

using CONFIG_TaoistMagic::TaoistConsumeCfg;
using CONFIG_TaoistMagic::TaoistCriticalPlanCfg;
using CONFIG_TaoistMagic::TaoistMagicCfg;
using TaoistMagic::ErrorCode_Taoist;
using TaoistMagic::TaoistRequest;
using TaoistMagic::TaoistResponse;

namespace localserver
{

namespace
{

class ServerPlans : public ISeqPlanHelper
{
public:
    explicit ServerPlans(Tables& tables) : m_plans(tables.Get<TaoistCriticalPlanCfg>()) {}
    std::vector<int32_t> getPlan(int32_t planId) const override
    {
        const auto plan = m_plans.Find(planId);
        return plan ? plan->getPlans() : std::vector<int32_t>();
    }

private:
    TableRows<TaoistCriticalPlanCfg> m_plans;
};

int32_t NewSeed(Player& player)
{
    return player.world.random.Range(1, 10'000);
}

void UpdateAllAttributes(Player& player)
{
    for (const std::string& role : player.records.Ids(DataSyn::ROLE_BASE_ITEM))
    {
        player.UpdateAttributes(role);
    }
}

/// All of the steps or none, with the results that the client has shown already.
ErrorCode_Taoist Practise(Player& player, int32_t id, int32_t steps)
{
    TaoistArts& arts = player.states.Get<TaoistArts>();
    const auto art = player.world.tables.Get<TaoistMagicCfg>().Find(id);
    if (!art || steps < 1)
    {
        return TaoistMagic::IllegalArguments;
    }
    const auto roleLevel = static_cast<int32_t>(player.records.Number(DataSyn::ROLE_BASE_ITEM, player.id, "level"));
    const TaoistConsumeCfg::Index costs(player.world.tables.Get<TaoistConsumeCfg>());
    const auto highest = costs.maxLevels.find(art->consumeId);
    if (roleLevel < art->openLevel || highest == costs.maxLevels.end())
    {
        return TaoistMagic::ExceedPlayerLevel;
    }
    const auto costOf = [&](int32_t level) { return costs.byPlanAndLevel.at({art->consumeId, level}); };

    int32_t level = arts.LevelOf(id);
    int64_t coins = 0;
    RandomSeqGenerator results(arts.seed, costOf(level)->getSeqList(),
                               std::make_shared<ServerPlans>(player.world.tables), RandomSeqHelpter::SeedRange);
    for (int32_t step = 0; step < steps; ++step)
    {
        const int32_t next =
            RandomSeqHelpter::LevelAfter(results.nextNum(), level, std::min(roleLevel, highest->second));
        if (next <= level)
        {
            return TaoistMagic::ExceedPlayerLevel;
        }
        coins += costOf(level)->coinCount;
        level = next;
        results.ChangeSeqPlanIdList(costOf(level)->getSeqList());
    }
    if (!player.Pay(static_cast<int32_t>(eSpecialItemId::Coin), coins))
    {
        return TaoistMagic::NotEnoughMoney;
    }
    arts.levels[id] = level;
    arts.seed = NewSeed(player);
    UpdateAllAttributes(player);
    return TaoistMagic::Success;
}

/// Whatever he asked, he gets the true levels.
void Answer(Player& player, const TaoistRequest& request, TaoistResponse& reply)
{
    TaoistArts& arts = player.states.Get<TaoistArts>();
    if (arts.seed == 0)
    {
        arts.seed = NewSeed(player);
    }
    const bool isPractice = request.reqtype() == TaoistMagic::updateTaoist;
    const ErrorCode_Taoist result =
        isPractice ? Practise(player, request.taoistid(), request.upgradecount()) : TaoistMagic::Success;
    reply.set_errorcode(result);
    if (result != TaoistMagic::Success)
    {
        reply.set_resulttip(ErrorCode_Taoist_Name(result));
    }
    reply.set_criticalramdom(arts.seed);
    for (const auto& art : player.world.tables.Get<TaoistMagicCfg>())
    {
        TaoistMagic::TaoistInfo& info = *reply.add_taoistinfolist();
        info.set_taoistid(art->key);
        info.set_level(arts.LevelOf(art->key));
    }
}

} // namespace

void AddTaoistArts(Services& services)
{
    services.Add(MsgDef::MSG_TAOIST, Answer);
}

} // namespace localserver
