/*
 * Runs a summoning from the cast to the clean-up as a chain of timed events. Execute pauses the
 * opponents, hides the allies and schedules DoSummon, HideCaster and StartSummon, after which
 * OnUpdate drains the creature's life until Dismiss. Dismiss schedules the return of the allies
 * and the finish, and Exit removes a creature that is still there. The events are filed under
 * m_owner, which is how Dismiss cancels those that haven't run.
 */
#include "battle/skills/SummonMagic.h"

#include "battle/Battle.h"
#include "battle/BattleHooks.h"
#include "battle/actions/BehaviourCommandControl.h"
#include "battle/actions/CharacterStatusPool.h"
#include "battle/actions/UnitActionControl.h"
#include "battle/ai/UnitAIControl.h"
#include "battle/flow/StageEnterMgr.h"
#include "battle/rules/TriggerDataControl.h"
#include "battle/skills/SkillCfgWraper.h"
#include "battle/skills/SkillControl.h"
#include "battle/skills/SkillMaskStatusMgr.h"
#include "battle/skills/SkillMgr.h"
#include "battle/units/Character.h"
#include "battle/units/FightForceControl.h"
#include "battle/units/PlayerMgr.h"
#include "battle/units/SummonCreator.h"
#include "tables/battle/BattleTables.h"
#include "util/Numbers.h"

#include <algorithm>

namespace
{
// Seconds from the beginning of the magic.
constexpr float SummonTime = 3.9f;
// The caster vanishes 0.3 seconds after the creature is created.
constexpr float HideTime = 4.2f;
constexpr float StartTime = 5.5f;
// And from its end.
constexpr float ReturnTime = 1.8f;
// Later than ReturnTime by 0.2 seconds, so the allies are back before the magic finishes.
constexpr float FinishTime = 2;

constexpr float DrainInterval = 0.05f;
constexpr float DrainShare = 0.004f;

// ShowAllies undoes both parts, so whatever is added here needs its counterpart there.
void HideFromFight(Character& unit)
{
    unit.Hide();
    unit.GetBattle().statusPool.SetAttackable(unit, false);
}
} // namespace

bool SummonMagic::Execute(Character& caster, Character*, const std::shared_ptr<SkillCfgWraper>& skill,
                          std::shared_ptr<const CONFIG_battle::magicCfg> cfg)
{
    m_owner = &caster;
    m_camp = caster.m_playerCamp;
    m_level = skill->SkillLevel;
    m_magicConfig = std::move(cfg);
    m_isActive = true;

    // This has to come before ClearStage, because it resumes all units and would wake the
    // opponents that ClearStage pauses.
    m_battle.skillMask.DisableSkillPaused();
    ClearStage(caster);
    MagicMgr& magic = m_battle.magic;
    // The callbacks hold a bare this, so the magic has to outlive its events or have them
    // cancelled.
    magic.AddEvent(m_owner, SummonTime, [this] { DoSummon(); });
    magic.AddEvent(m_owner, HideTime, [this] { HideCaster(); });
    magic.AddEvent(m_owner, StartTime, [this] { StartSummon(); });
    return true;
}

void SummonMagic::ClearStage(const Character& caster)
{
    m_isPauseAllEnemy = true;
    m_battle.unitActions.PauseOpposeUnits(Opponents());
    for (Character* ally : m_battle.units.GetAllianceUnitList(caster, false))
    {
        // The caster stays visible for now and is hidden later by HideCaster.
        if (ally == &caster)
        {
            continue;
        }
        HideFromFight(*ally);
        if (const auto skills = ally->m_SkillMgr)
        {
            skills->DestroyAllEffect();
        }
    }
}

// --- its steps

void SummonMagic::DoSummon()
{
    // The caster may be gone by the time this event runs, which counts as a failed summoning.
    m_summonUnit = m_owner ? SummonCreator::Create(*m_owner, *m_owner, m_magicConfig->summonId, m_level) : nullptr;
    if (!m_summonUnit)
    {
        Dismiss(); // or its side would stay hidden
        return;
    }
    m_isSummoned = true;
    m_summonUnit->Owner()->SetLocalPosition(m_owner->Owner()->LocalPosition());
    // The creature stands idle until StartSummon wakes it, 1.6 seconds later.
    m_battle.unitAI.PauseUnit(*m_summonUnit);
    m_battle.units.AddSummonUnit(*m_summonUnit);
}

void SummonMagic::HideCaster()
{
    if (m_owner)
    {
        HideFromFight(*m_owner);
    }
}

void SummonMagic::StartSummon()
{
    if (m_summonUnit)
    {
        m_summonUnit->skillControl->GetSkillBox()->ActiveAutoSkill();
        m_battle.unitAI.ResumeUnit(*m_summonUnit);
        if (m_camp == ePlayerCamp::Me)
        {
            BattleHooks::Instance().activeSummonMagic(*m_summonUnit);
        }
    }
    // Outside the condition, so the opponents move again even if the creature has gone.
    ResumeOpponents();
}

void SummonMagic::OnUpdate(float deltaTime)
{
    if (!m_isSummoned)
    {
        return;
    }
    if (m_summonUnit)
    {
        DrainLife(deltaTime);
    }
    // A creature that was removed elsewhere ends the magic just like one whose life has run out.
    if (!m_summonUnit || m_summonUnit->Force().HpPercent <= 0)
    {
        Dismiss();
    }
}

void SummonMagic::DrainLife(float deltaTime)
{
    m_timeCount += deltaTime;
    if (m_timeCount <= DrainInterval)
    {
        return;
    }
    // The rest is dropped and not carried over, so a long frame still drains only once.
    m_timeCount = 0;
    const auto share = ToInt<int64_t>(static_cast<float>(m_summonUnit->Force().life) * DrainShare);
    // A life of 10000 loses about 40 each time. For 100 the share is below one point, and the
    // minimum of 1 keeps the drain going.
    m_summonUnit->fightForceControl->UpdateHp(-std::max<int64_t>(share, 1));
    TriggerDataControl::SendHPChangeEvent(*m_summonUnit);
}

// --- its end

void SummonMagic::Dismiss()
{
    ResumeOpponents();
    // Only the first call gets past this, so the return and the finish are not scheduled twice.
    if (!std::exchange(m_isActive, false))
    {
        return;
    }
    MagicMgr& magic = m_battle.magic;
    // Must precede the AddEvent below, which uses the same owner and would be cancelled with the
    // rest.
    magic.CancelEvents(m_owner);
    m_isSummoned = false;
    if (const auto summon = std::exchange(m_summonUnit, nullptr))
    {
        m_battle.units.RemoveUnit(*summon);
        BehaviourCommandControl::ExecuteSummonDieCommand(*summon);
    }
    magic.AddEvent(m_owner, ReturnTime, [this] { ShowAllies(); });
    magic.SetupFinish(FinishTime, m_owner);
}

void SummonMagic::Exit()
{
    ResumeOpponents();
    if (const auto summon = std::exchange(m_summonUnit, nullptr))
    {
        m_battle.units.RemoveUnit(*summon);
        summon->DestroyUnit();
    }
    if (m_camp == ePlayerCamp::Me)
    {
        BattleHooks::Instance().deactiveSummonMagic();
    }
}

void SummonMagic::ResumeOpponents()
{
    // StartSummon, Dismiss and Exit all come through here, and the flag lets only the first of
    // them resume the side.
    if (std::exchange(m_isPauseAllEnemy, false))
    {
        m_battle.unitActions.ResumeOpposeUnits(Opponents());
    }
}

void SummonMagic::ShowAllies()
{
    for (Character* ally : m_battle.units.GetUnitListByCamp(m_camp, false))
    {
        if (ally->IsHide) // or it would go on though others have paused it
        {
            ally->Show();
        }
        m_battle.statusPool.SetAttackable(*ally, true);
    }
    // These are the player's units, whichever side cast the magic.
    const UnitList players = m_battle.units.GetUnitListByCamp(ePlayerCamp::Me, false);
    m_battle.stageEnter.ReShow({players.begin(), players.end()});
}
