/*
 * Runs a battle to its end without input and sums up how it went. Fight hands the level and both
 * armies to the battle's singletons, leaves the units to the AI, steps the driver until it hears
 * the end, and then reads result and survivors. It doesn't set the player itself, so SetPlayer has
 * to come first where his level matters.
 */
#include "Client.h"

#include "battle/flow/BattleDataMgr.h"
#include "battle/flow/BattleResultLogicMgr.h"
#include "battle/units/Character.h"
#include "battle/units/FightForce.h"
#include "battle/units/PlayerMgr.h"
#include "campaign/CopyCfgHelper.h"
#include "support/BattleDriver.h"

#include <algorithm>
#include <fmt/format.h>

namespace balance
{

namespace
{

/// The battle that is played next.
void SetSides(CopyCfg level, BattleSceneType type, const Armies& ours, const Armies& enemies)
{
    BattleDataMgr& battles = BattleDataMgr::Instance();
    if (type == BattleSceneType::PVP_NORMAL_SERVER)
    {
        battles.SetBattleData(level, static_cast<int32_t>(type));
        battles.SetBattleEnemyData(enemies);
    }
    else
    {
        level.levelType = level.levelType == 1 ? 1 : 0; // others would report it
        battles.SetBattleData(level, static_cast<int32_t>(type));
        // Outside PVP the enemies are given as monsters, and an empty list leaves the level with
        // its own.
        if (!enemies.empty())
        {
            battles.SetBattleMonsterData(enemies);
        }
    }
    battles.SetBattleRoleData(ours);
}

std::vector<Outcome::Unit> UnitsOf(const Battle& battle, ePlayerCamp camp)
{
    std::vector<Outcome::Unit> units;
    for (Character* unit : battle.units.GetUnitListByCamp(camp, false))
    {
        // Life below zero is cut to 0, as callers test for more than 0 and pass the number on to
        // the server.
        units.push_back({unit->UUID, std::max<int64_t>(unit->Force().curLife, 0), unit->Force().curEnergy});
    }
    return units;
}

} // namespace

Client::~Client()
{
    log.Take(engine::LogKind::Error);
}

void Client::SetPlayer(const std::string& id, int32_t model, int32_t level)
{
    Sync({{DataSyn::USER_HEROS, fmt::format(R"({{"userId":"{}","heroIds":[]}})", id)}, Base(id, model, level)});
}

Outcome Client::Fight(int32_t levelId, BattleSceneType type, const Armies& ours, const Armies& enemies)
{
    BattleDriver driver;
    SetSides(*CopyCfgHelper::Instance().GetCopyCfg(levelId), type, ours, enemies);
    Battle& battle = Battle::Current();
    battle.info.PlotDesc = "0,0";
    battle.info.SetAutoBattle(true);
    driver.LeaveToAI();
    driver.Start();

    Outcome outcome;
    const auto heard = [&](const char* event)
    { return std::ranges::any_of(driver.events, [&](const auto& each) { return each.starts_with(event); }); };
    // Stops after about 400 seconds at the latest. Such a fight counts as not won unless a win was
    // already heard.
    for (; outcome.seconds < 400 && !heard("FINISH"); outcome.seconds += BattleDriver::Frame)
    {
        driver.Step();
    }
    outcome.isWon = heard("WIN") || heard("Win");
    // Without clearing data the stars stay at their default of 1, and a lower result is raised to
    // it.
    if (const auto& result = BattleResultLogicMgr::Instance().clearingData())
    {
        outcome.stars = std::max(1, result->starLevel);
    }
    outcome.ours = UnitsOf(battle, ePlayerCamp::Me);
    outcome.enemies = UnitsOf(battle, ePlayerCamp::Enemy);
    log.Take(engine::LogKind::Error);
    log.Take(engine::LogKind::Warning);
    return outcome;
}

} // namespace balance
