/*
 * Keeps the current battle and builds the parts of each in a single private block, which the
 * public references of Battle then point into. Begin ends the battle before it and puts a new one
 * in its place; Current makes one if there is none yet. End clears the field but leaves the parts
 * alive, so results can be read until the last owner lets go.
 */
#include "battle/Battle.h"

#include "battle/actions/CharacterStatusPool.h"
#include "battle/actions/UnitActionControl.h"
#include "battle/ai/AutoAttackAgentPool.h"
#include "battle/ai/UnitAIControl.h"
#include "battle/flow/BattleIdGenBL.h"
#include "battle/flow/PlotStatusMgr.h"
#include "battle/flow/PorcessModeBase.h"
#include "battle/flow/ProcessManager.h"
#include "battle/flow/ResultDataControl.h"
#include "battle/flow/StageEffectMgr.h"
#include "battle/flow/StageEnterMgr.h"
#include "battle/rules/BattleCalculator.h"
#include "battle/rules/DamageModeControl.h"
#include "battle/rules/DamageStatistics.h"
#include "battle/rules/DamageSumMgr.h"
#include "battle/rules/StatisticsData.h"
#include "battle/skills/MagicMgr.h"
#include "battle/skills/SkillMaskStatusMgr.h"
#include "battle/units/BattleMonsterControl.h"
#include "battle/units/BattleRoleControl.h"
#include "battle/units/CharacterTmpDataPool.h"
#include "battle/units/EmbattleMgr.h"
#include "battle/units/InvisibleNpcHolder.h"
#include "battle/units/PlayerMgr.h"
#include "battle/units/UnitEffectControl.h"
#include "core/PSingleton.h"

#include <utility>

struct Battle::Parts
{
    // Parts are made in the order of the fields below, while Battle's own references are not yet
    // bound. A part's constructor may use info and events, which Battle declares earlier, but must
    // not reach a sibling through the battle.
    explicit Parts(Battle& battle)
        : processes(battle), stageEnter(battle), stageEffects(battle), plots(battle), waves(battle), units(battle),
          embattle(battle), skillMask(battle), magic(battle), statusPool(battle), unitActions(battle), unitAI(battle)
    {
    }

    BattleIdGenBL ids;
    ProcessManager processes;
    StageEnterMgr stageEnter;
    StageEffectMgr stageEffects;
    PlotStatusMgr plots;
    ResultDataControl resultData;

    BattleRoleControl teams;
    BattleMonsterControl waves;
    PlayerMgr units;
    InvisibleNpcHolder invisibleNpcs;
    EmbattleMgr embattle;
    CharacterTmpDataPool tmpData;
    UnitEffectControl unitEffects;

    BattleCalculator calculator;
    DamageModeControl damageMode;
    DamageSumMgr statistics;
    StatisticsData roundData;
    DamageStatistics campDamage;

    SkillMaskStatusMgr skillMask;
    MagicMgr magic;
    CharacterStatusPool statusPool;
    UnitActionControl unitActions;

    UnitAIControl unitAI;
    AutoAttackAgentPool autoAttacks;
};

namespace
{
std::shared_ptr<Battle> s_current;
}

Battle& Battle::Current()
{
    return s_current ? *s_current : Begin();
}

Battle& Battle::Begin()
{
    if (s_current)
    {
        // Ended while s_current still points to it, so code that calls Current() during the
        // clean-up gets the old battle.
        s_current->End();
    }
    s_current = std::make_shared<Battle>();
    return *s_current;
}

Battle::Battle()
    : m_parts(std::make_unique<Parts>(*this)), processes(m_parts->processes), stageEnter(m_parts->stageEnter),
      stageEffects(m_parts->stageEffects), plots(m_parts->plots), resultData(m_parts->resultData), ids(m_parts->ids),
      teams(m_parts->teams), waves(m_parts->waves), units(m_parts->units), invisibleNpcs(m_parts->invisibleNpcs),
      embattle(m_parts->embattle), tmpData(m_parts->tmpData), unitEffects(m_parts->unitEffects),
      calculator(m_parts->calculator), damageMode(m_parts->damageMode), statistics(m_parts->statistics),
      roundData(m_parts->roundData), campDamage(m_parts->campDamage), skillMask(m_parts->skillMask),
      magic(m_parts->magic), statusPool(m_parts->statusPool), unitActions(m_parts->unitActions),
      unitAI(m_parts->unitAI), autoAttacks(m_parts->autoAttacks)
{
}

// Stands here because destroying m_parts needs the full type of Parts, which the header only
// declares.
Battle::~Battle() = default;

void Battle::End()
{
    // The flag is set before the work, so a call to End() from within the clean-up returns at
    // once.
    if (!std::exchange(m_hasEnded, true))
    {
        // Units go while the handlers are still registered; those are dropped only afterwards.
        units.DestroyAll();
        events.Clean();
        BattleSingletonPool::Clean();
    }
}
