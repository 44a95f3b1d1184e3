#pragma once

#include "battle/BattleInfo.h"
#include "battle/flow/BattleEventRegisterControl.h"

#include <memory>

class AutoAttackAgentPool;
class BattleCalculator;
class BattleIdGenBL;
class BattleMonsterControl;
class BattleRoleControl;
class CharacterStatusPool;
class CharacterTmpDataPool;
class DamageModeControl;
class DamageStatistics;
class DamageSumMgr;
class EmbattleMgr;
class InvisibleNpcHolder;
class MagicMgr;
class PlayerMgr;
class PlotStatusMgr;
class PorcessModeBase;
class ProcessManager;
class ResultDataControl;
class SkillMaskStatusMgr;
class StageEffectMgr;
class StageEnterMgr;
class StatisticsData;
class UnitAIControl;
class UnitActionControl;
class UnitEffectControl;

/// One battle and all that belongs to it: whatever the battle's parts share stands here, and goes with it.
///
/// Units reach it through themselves. Current() is for those outside the fight: the battle's screens and flow, the
/// story, scripts, and the features that start a battle.
class Battle : public std::enable_shared_from_this<Battle>
{
public:
    /// The battle that runs, is being prepared, or has ended last and whose result is still shown. Always one.
    static Battle& Current();
    /// A new one, in place of the current one, which ends.
    static Battle& Begin();

    Battle();
    ~Battle();

    /// Every unit, handler and delayed call of the battle goes; settings and statistics can still be read. A second
    /// call does nothing.
    void End();

    BattleInfo info;
    BattleEventRegisterControl events;     // handlers that end with the battle; the parts register theirs when made
    std::shared_ptr<PorcessModeBase> mode; // none until the scene has started

private:
    // So that a change to one of the parts concerns only those who use it.
    struct Parts;
    const std::unique_ptr<Parts> m_parts;

public:
    // flow
    ProcessManager& processes;
    StageEnterMgr& stageEnter;
    StageEffectMgr& stageEffects;
    PlotStatusMgr& plots;
    ResultDataControl& resultData;
    BattleIdGenBL& ids;

    // units
    BattleRoleControl& teams;    // who fights, on both sides
    BattleMonsterControl& waves; // the monsters of the battle table
    PlayerMgr& units;            // who stands on the field
    InvisibleNpcHolder& invisibleNpcs;
    EmbattleMgr& embattle;
    CharacterTmpDataPool& tmpData;
    UnitEffectControl& unitEffects;

    // rules
    BattleCalculator& calculator;
    DamageModeControl& damageMode;
    DamageSumMgr& statistics;     // for the result screens, by unit
    StatisticsData& roundData;    // by unit and round
    DamageStatistics& campDamage; // by side

    // skills and actions
    SkillMaskStatusMgr& skillMask;
    MagicMgr& magic;
    CharacterStatusPool& statusPool;
    UnitActionControl& unitActions;

    // ai
    UnitAIControl& unitAI;
    AutoAttackAgentPool& autoAttacks;

private:
    bool m_hasEnded = false;
};
