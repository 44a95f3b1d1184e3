/*
 * Raises a player's arts by practice, whose results come from a seeded sequence that client and
 * server both compute. Answer makes sure that there is a seed, Raise checks and pays, and Practise
 * replays the steps without changing the player. A successful practice replaces the seed, and
 * every reply carries the current seed and all levels, so the client can go on from there.
 */
#include "localserver/services/TaoistArts.h"

#include "growth/taoist/RandomSeqHelpter.h"
#include "localserver/Player.h"
#include "localserver/Services.h"
#include "localserver/World.h"
#include "protocol/DataSyn/DataSyn.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/TaoistMagic/TaoistMagic.pb.h"
#include "tables/TaoistMagic/TaoistTables.h"

#include <algorithm>
#include <memory>
#include <optional>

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

// Gives the generator its plans from the server's tables; an unknown plan is empty.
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
    // Starts at 1, because a seed of 0 means that none has been drawn yet.
    return player.world.random.Range(1, 10'000);
}

int32_t LevelOfRole(const Player& player)
{
    return static_cast<int32_t>(player.records.Number(DataSyn::ROLE_BASE_ITEM, player.id, "level"));
}

struct Practice
{
    int32_t level;
    int64_t coins;
};

/// With the results that the client has shown already. Nothing when the art can't rise so often.
std::optional<Practice> Practise(Player& player, const TaoistMagicCfg& art, int32_t steps)
{
    Tables& tables = player.world.tables;
    const TaoistArts& arts = player.states.Get<TaoistArts>();
    const TaoistConsumeCfg::Index plans(tables.Get<TaoistConsumeCfg>());
    const auto rowOf = [&](int32_t level) { return plans.byPlanAndLevel.at({art.consumeId, level}); };
    // Neither the player's own level nor the end of the consume plan may be passed.
    const int32_t highest = std::min(LevelOfRole(player), plans.maxLevels.at(art.consumeId));

    Practice done{arts.LevelOf(art.key), 0};
    // Seed, plan list and order of steps must match the client's, or the levels would differ from
    // those it has shown.
    RandomSeqGenerator results(arts.seed, rowOf(done.level)->getSeqList(), std::make_shared<ServerPlans>(tables),
                               RandomSeqHelpter::SeedRange);
    for (int32_t step = 0; step < steps; ++step)
    {
        const int32_t next = RandomSeqHelpter::LevelAfter(results.nextNum(), done.level, highest);
        // One step without a rise rejects the whole practice, even if earlier steps succeeded.
        if (next <= done.level)
        {
            return std::nullopt;
        }
        // The price is that of the level left behind. Rising from 3 to 5 and then to 6 costs the
        // rows of 3 and 5; the skipped 4 costs nothing.
        done = {next, done.coins + rowOf(done.level)->coinCount};
        // The level reached decides which plans the next step draws from.
        results.ChangeSeqPlanIdList(rowOf(next)->getSeqList());
    }
    return done;
}

/// All of the steps or none.
ErrorCode_Taoist Raise(Player& player, int32_t id, int32_t steps)
{
    const auto art = player.world.tables.Get<TaoistMagicCfg>().Find(id);
    if (!art || steps < 1)
    {
        return TaoistMagic::IllegalArguments;
    }
    // An art that isn't open yet gets the same refusal as one that can't rise far enough.
    const auto done = LevelOfRole(player) < art->openLevel ? std::nullopt : Practise(player, *art, steps);
    if (!done)
    {
        return TaoistMagic::ExceedPlayerLevel;
    }
    // Paid in one sum before anything is changed, so a refusal leaves levels and seed as they
    // were.
    if (!player.Pay(static_cast<int32_t>(eSpecialItemId::Coin), done->coins))
    {
        return TaoistMagic::NotEnoughMoney;
    }
    TaoistArts& arts = player.states.Get<TaoistArts>();
    arts.levels[id] = done->level;
    // The old results are used up. After a refusal the seed stays, and the same practice would
    // give the same results.
    arts.seed = NewSeed(player);
    player.UpdateAttributes();
    return TaoistMagic::Success;
}

/// Whatever he asked, he gets the true levels.
void Answer(Player& player, const TaoistRequest& request, TaoistResponse& reply)
{
    TaoistArts& arts = player.states.Get<TaoistArts>();
    // Must come before Raise, which starts the generator from this seed.
    if (arts.seed == 0)
    {
        arts.seed = NewSeed(player);
    }
    const bool isPractice = request.reqtype() == TaoistMagic::updateTaoist;
    const ErrorCode_Taoist result =
        isPractice ? Raise(player, request.taoistid(), request.upgradecount()) : TaoistMagic::Success;
    reply.set_errorcode(result);
    if (result != TaoistMagic::Success)
    {
        reply.set_resulttip(ErrorCode_Taoist_Name(result));
    }
    // Read after Raise, so a successful practice already sends the seed of the next one.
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
