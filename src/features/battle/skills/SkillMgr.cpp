/*
 * Turns the stages of a skill into effects, held by two managers. m_effectMgr belongs to the
 * current skill and is replaced by switchEffectMgr, while m_hitEffectMgr collects hits on the
 * owner and stays as long as this object. DoBegin must come first: it creates the manager and
 * fixes m_effectTargetList, which the loop, shot and end stages use instead of the target passed
 * to them. Until then IsEmpty holds and those stages do nothing.
 */
#include "battle/skills/SkillMgr.h"

#include "battle/Battle.h"
#include "battle/actions/UnitActionControl.h"
#include "battle/flow/BattleMgr.h"
#include "battle/skills/EffectHelper.h"
#include "battle/skills/EffectMgr.h"
#include "battle/skills/EffectStages.h"
#include "battle/skills/SkillCfgWraper.h"
#include "battle/skills/SkillEffectTargetSelector.h"
#include "battle/skills/SkillGuideAttacker.h"
#include "battle/skills/SkillMaskStatusMgr.h"
#include "battle/skills/TargetTypes.h"
#include "battle/units/Character.h"
#include "util/StringUtils.h"

#include <cmath>

using CONFIG_battle::skillEffect;

namespace
{
/// Light around whoever announces a skill.
SkillEffectRow MarkOf(const Character& attacker, bool isMagic)
{
    const bool isBoss = attacker.m_playerType == ePlayerType::MONSTER_TINY_BOSS ||
                        attacker.m_playerType == ePlayerType::MONSTER_LARGE_BOSS;
    // The same number goes into two fields of the row, 0.45 for magic and 1 otherwise.
    const float seconds = isMagic ? 0.45f : 1.0f;
    return std::make_shared<skillEffect>(isBoss ? "Common/fx_guangquan" : "Common/Flash_Pre", "hit", 0.0f, seconds,
                                         static_cast<int32_t>(EffectTargetType::X_AXISNEAR), seconds, 1);
}
} // namespace

SkillMgr::SkillMgr(Character& owner) : m_owner(owner), m_hitEffectMgr(std::make_shared<EffectMgr>(owner)) {}

// Defined here because the header only declares SkillGuideAttacker, and unique_ptr needs the whole
// type to delete it.
SkillMgr::~SkillMgr() = default;

void SkillMgr::OnUpdate()
{
    // The copied pointer keeps the manager alive through its own update, even if something in
    // there switches m_effectMgr.
    if (const auto effects = m_effectMgr)
    {
        effects->OnUpdate();
    }
    if (m_guideAttacker)
    {
        m_guideAttacker->OnUpdate();
    }
    m_hitEffectMgr->OnUpdate();
}

bool SkillMgr::IsAllEffectFinish() const
{
    // IsEmpty has to be tested first, as m_effectMgr is null in that case.
    return IsEmpty() || m_effectMgr->IsAllFinish();
}

// --- the stages of a skill. Only projectiles, marks and hits are shown with few effects: the first ones strike.

bool SkillMgr::HasFewEffects() const
{
    return m_owner.GetBattle().info.LowSetting;
}

void SkillMgr::DoBegin(Character& attacker, Character* target, const Skill& skill)
{
    const UnitList targets = SkillEffectTargetSelector::FindSkillTargetList(attacker, *skill->GetEffectCfg(), target);
    m_effectTargetList.assign(targets.begin(), targets.end());
    // The switch happens with few effects as well. Otherwise IsEmpty could still hold and the
    // projectiles of this skill would be dropped.
    switchEffectMgr(std::make_shared<EffectMgr>(m_owner));
    if (!HasFewEffects())
    {
        m_effectMgr->AddEffect(std::make_shared<EffectBegin>(m_owner, attacker, m_effectTargetList, skill));
    }
}

void SkillMgr::DoLoop(Character& attacker, Character*, const SkillEffectRow& row)
{
    // Once a loop is set, further calls add nothing until the manager says that it has none.
    if (HasFewEffects() || IsEmpty() || !m_effectMgr->LoopNotSet())
    {
        return;
    }
    std::vector<EffectMgr::Effect> loops;
    for (const engine::Ref<Character>& target : m_effectTargetList)
    {
        loops.push_back(std::make_shared<EffectLoop>(m_owner, attacker, target.Get(), row));
    }
    m_effectMgr->SetLoopEffect(std::move(loops));
}

void SkillMgr::LoopRelease(Character& attacker, Character*, const SkillEffectRow& row)
{
    if (HasFewEffects() || IsEmpty())
    {
        return;
    }
    // The running loop is ended before the release effect is added.
    m_effectMgr->LoopEnd();
    m_effectMgr->AddEffect(std::make_shared<EffectLoopRelease>(m_owner, attacker, row));
}

void SkillMgr::DoFlyAndAttack(Character& attacker, Character*, const Skill& skill)
{
    if (!IsEmpty())
    {
        AddFlight(attacker, skill);
        AddEnd(attacker, skill);
    }
}

void SkillMgr::DoLoopAttack(Character& attacker, Character*, const Skill& skill, int32_t index)
{
    constexpr float ShotDelay = 0.1f;
    if (!IsEmpty())
    {
        // Each shot of a guided skill also brings its own end effect. The delay here is fixed and,
        // unlike in AddFlight, not divided by the skill's speed.
        AddShot(attacker, m_effectTargetList, skill, skill->GetEffectCfg()->EffectFlyName, ShotDelay, index);
        AddEnd(attacker, skill);
    }
}

void SkillMgr::SetGuideAttacker(std::unique_ptr<SkillGuideAttacker> attacker)
{
    // Call this after DoBegin, since switchEffectMgr throws away the guide that is set at that
    // time.
    m_guideAttacker = std::move(attacker);
}

void SkillMgr::DoSimpleSkill(Character& attacker, Character*, const Skill& skill)
{
    // With few effects nothing is switched, so the effects of the skill before stay.
    if (!HasFewEffects())
    {
        switchEffectMgr(std::make_shared<EffectMgr>(m_owner));
        m_effectMgr->AddEffect(std::make_shared<EffectBegin>(m_owner, attacker, UnitRefs(), skill));
    }
}

void SkillMgr::DoSkillMark(Character& attacker, Character*, const SkillEffectRow& row, bool isMagic)
{
    if (!IsEmpty())
    {
        m_effectMgr->AddEffect(std::make_shared<EffectMark>(m_owner, attacker, MarkOf(attacker, isMagic)));
    }
    Battle& battle = attacker.GetBattle();
    // In PVE a unit outside the player's camp is only resumed itself, and nobody else is paused.
    if (BattleMgr::IsPVEMode(battle) && attacker.m_playerCamp != ePlayerCamp::Me)
    {
        battle.unitActions.ResumeUnit(attacker); // monsters let nobody wait
    }
    else if (row->MarkTimeDuration != 0)
    {
        // The sign is dropped: durations of 1.5 and -1.5 both pause for 1.5 seconds, and 0 doesn't
        // pause.
        battle.skillMask.EnableSkillPaused(attacker, std::abs(row->MarkTimeDuration));
    }
}

void SkillMgr::AddEffectHit(Character& attacker, Character& target, const SkillEffectRow& row)
{
    // Hits go to the manager that switchEffectMgr leaves alone, so a new skill of this unit
    // doesn't cut them off.
    m_hitEffectMgr->AddEffect(std::make_shared<EffectHit>(attacker, target, row));
}

// --- projectiles

void SkillMgr::AddFlight(Character& attacker, const Skill& skill)
{
    const skillEffect& row = *skill->GetEffectCfg();
    const std::vector<float> intervals = EffectHelper::GetIntervalTime(row);
    // No intervals means one shot at all targets. A delay of 0.6 at speed 2 becomes 0.3.
    if (intervals.empty())
    {
        AddShot(attacker, m_effectTargetList, skill, row.EffectFlyName, row.EffectFlyDelay / skill->Speed);
        return;
    }
    const bool isRandom = static_cast<EffectTargetType>(row.EffectTargetType) == EffectTargetType::RANDOM_COMBO;
    // A random combo gives every shot one target of its own. The loop below reads intervals by the
    // same index, so the selector must not return more units than the count asked for here.
    const UnitList picked = isRandom ? SkillEffectTargetSelector::GetComboRandomTargetList(
                                           EffectHelper::StillThere(m_effectTargetList),
                                           static_cast<int32_t>(intervals.size()), row.RandomLimit)
                                     : UnitList();
    const std::vector<std::string> names = StringUtils::Split(row.EffectFlyName, ',');
    const size_t shots = isRandom ? picked.size() : intervals.size();
    float delay = 0;
    for (size_t i = 0; i < shots; ++i)
    {
        // Intervals count from the shot before, so 0.2, 0.3, 0.3 start the shots at 0.2, 0.5 and
        // 0.8, or at 0.1, 0.25 and 0.4 with speed 2.
        delay += intervals[i];
        // Names are used one per shot only if there are enough for all intervals. With three
        // intervals, "a,b,c" gives each its own, while "a,b" gives "a" to all three.
        AddShot(attacker, isRandom ? UnitRefs{picked[i]} : m_effectTargetList, skill,
                names[names.size() >= intervals.size() ? i : 0], delay / skill->Speed, static_cast<int32_t>(i));
    }
}

void SkillMgr::AddShot(Character& attacker, const UnitRefs& targets, const Skill& skill, const std::string& name,
                       float delay, int32_t index)
{
    m_effectMgr->AddEffect(std::make_shared<EffectFly>(m_owner, attacker, targets, skill, name, delay, index));
}

void SkillMgr::AddEnd(Character& attacker, const Skill& skill)
{
    if (!HasFewEffects())
    {
        const SkillEffectRow& row = skill->GetEffectCfg();
        m_effectMgr->AddEffect(std::make_shared<EffectEnd>(m_owner, attacker, m_effectTargetList, row,
                                                           row->EffectEndDelay / skill->Speed));
    }
}

// --- the end

void SkillMgr::DestroySelfToTargetEffect()
{
    // IsEmpty holds again after this, so stages of the same skill that come late are ignored until
    // the next DoBegin.
    switchEffectMgr(nullptr);
}

void SkillMgr::DestroyAllEffect()
{
    DestroySelfToTargetEffect();
    m_hitEffectMgr->Destroy();
}

void SkillMgr::DestroyEffectBySkill(const SkillEffectRow& row)
{
    if (!IsEmpty())
    {
        m_effectMgr->DestroyEffectBySkill(row);
    }
}

void SkillMgr::switchEffectMgr(std::shared_ptr<EffectMgr> effects)
{
    // The guide goes first, or shots of the old skill would still be fired into the new manager.
    m_guideAttacker = nullptr;
    // The new manager is in place before the old one is destroyed, so code that runs during
    // Destroy already sees the new one.
    if (const auto old = std::exchange(m_effectMgr, std::move(effects)))
    {
        old->Destroy();
    }
}

const std::vector<std::shared_ptr<BaseEffect>>& SkillMgr::getEffectList() const
{
    return m_hitEffectMgr->GetEffectList();
}
