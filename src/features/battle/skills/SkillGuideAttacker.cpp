/*
 * Times the shots of one guided skill. Each OnUpdate first checks that the attacker can still act,
 * then adds up frame time until the current interval has passed and fires through
 * SkillMgr::DoLoopAttack. Pausing only holds the clock, while death, hard straight, dizziness or
 * silence ends the sequence for good.
 */
#include "battle/skills/SkillGuideAttacker.h"

#include "battle/Battle.h"
#include "battle/actions/CharacterStatusPool.h"
#include "battle/rules/RoleStatusControl.h"
#include "battle/skills/EffectHelper.h"
#include "battle/skills/SkillCfgWraper.h"
#include "battle/skills/SkillMgr.h"
#include "battle/units/Character.h"
#include "engine/time/Clock.h"

namespace
{
bool CanGoOn(const Character& attacker)
{
    const RoleStatusControl& status = *attacker.statusControl;
    return !attacker.IsDie() && !status.IsHardStraight() && !status.IsDizzy() && !status.IsSilence();
}
} // namespace

SkillGuideAttacker::SkillGuideAttacker(SkillMgr& skills, Character& attacker, Character* target,
                                       std::shared_ptr<SkillCfgWraper> skill)
    : m_skillMgr(skills), m_attacker(attacker), m_target(target), m_skill(std::move(skill)),
      m_intervals(EffectHelper::GetIntervalTime(*m_skill->GetEffectCfg())),
      m_nextShotTime(m_intervals.empty() ? m_skill->GetEffectCfg()->EffectFlyDelay : m_intervals.front())
{
}

void SkillGuideAttacker::OnUpdate()
{
    if (m_isFinish || m_attacker.GetBattle().statusPool.GetStatus(m_attacker, CharacterStatus::Paused))
    {
        return;
    }
    if (!CanGoOn(m_attacker))
    {
        m_isFinish = true;
        return;
    }
    m_timeCount += engine::Clock::FrameTime();
    if (m_timeCount <= m_nextShotTime)
    {
        return;
    }
    // m_nextIndex is one ahead of the shot being fired. With intervals 0.5, 0.2, 0.2 the shots get
    // indices 0, 1, 2 and the third one finishes. Without intervals a single shot comes after
    // EffectFlyDelay.
    m_skillMgr.DoLoopAttack(m_attacker, m_target.Get(), m_skill, m_nextIndex - 1);
    m_isFinish = m_nextIndex >= static_cast<int32_t>(m_intervals.size());
    if (!m_isFinish)
    {
        m_timeCount = 0;
        m_nextShotTime = m_intervals[static_cast<size_t>(m_nextIndex)];
        ++m_nextIndex;
    }
}
