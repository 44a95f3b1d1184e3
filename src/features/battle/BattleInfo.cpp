/*
 * Fills the battle's settings from its table rows, adds up the time fought and resets for another,
 * while the auto-fight choice stays in AutoBattleLogic under the level type.
 */
#include "battle/BattleInfo.h"

#include "battle/BattleHooks.h"
#include "battle/ai/AutoBattleLogic.h"
#include "campaign/CopyCfg.h"
#include "tables/battle/BattleTables.h"

#include <algorithm>

void BattleInfo::SetAutoBattle(bool isOn)
{
    AutoBattleLogic::SetAutoBattle(LevelType, isOn);
}

bool BattleInfo::GetAutoBattle() const
{
    return AutoBattleLogic::GetAutoBattle(LevelType);
}

bool BattleInfo::IsAutoBattle() const
{
    return !IsPrologueBattle() && (ForceAutoFight || GetAutoBattle());
}

void BattleInfo::InitBattleInfo(const CONFIG_battle::stage* stage, const CopyCfg* level)
{
    if (stage)
    {
        IsBossMode = stage->BossBattle == 1;
    }
    if (level)
    {
        ForceAutoFight = level->forceAutoFight == 1;
        CanMoveCamera = level->cameraMoveType == 1;
        CanSpeedAdd = level->canSpeedAdd == 1;
    }
}

void BattleInfo::RecordBattleTotalTime()
{
    // With BattleTime 90 and 30 seconds left, 60 are added. An unfilled restTime gives 0, so the
    // full time counts; more left than BattleTime adds nothing.
    TotalCostTime += std::max(BattleTime - BattleHooks::Instance().restTime(), 0);
}

void BattleInfo::Clean()
{
    // Fields not listed here, such as CanMoveCamera and CanSpeedAdd, keep their values.
    const BattleInfo fresh;
    LowSetting = fresh.LowSetting;
    NoNeedShowBattleResult = fresh.NoNeedShowBattleResult;
    CurrentRound = fresh.CurrentRound;
    TotalCostTime = fresh.TotalCostTime;
    TotalRound = fresh.TotalRound;
    BattleTime = fresh.BattleTime;
    IsBossDead = fresh.IsBossDead;
    IsDecided = fresh.IsDecided;
    IsBossMode = fresh.IsBossMode;
    ForceAutoFight = fresh.ForceAutoFight;
    battleMode = fresh.battleMode;
    LevelType = fresh.LevelType;
}
