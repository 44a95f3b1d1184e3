/*
 * Runs a list of effect stages: an update first follows the owner's paused status, then steps the
 * stages and drops those that are over. Loop stages sit in a second list as well, so that they can
 * be ended without touching the others.
 */
#include "battle/skills/EffectMgr.h"

#include "battle/Battle.h"
#include "battle/actions/CharacterStatusPool.h"
#include "battle/skills/BaseEffect.h"
#include "battle/skills/EffectObjectWraper.h"
#include "battle/units/Character.h"

#include <algorithm>
#include <utility>

EffectMgr::EffectMgr(Character& owner) : m_owner(owner) {}

EffectMgr::~EffectMgr() = default;

void EffectMgr::OnUpdate()
{
    const bool isPaused = m_owner.GetBattle().statusPool.GetStatus(m_owner, CharacterStatus::Paused);
    // pause and resume run only when the status changes, not on each frame.
    if (std::exchange(m_isPaused, isPaused) != isPaused)
    {
        isPaused ? pause() : resume();
    }
    if (isPaused)
    {
        return;
    }
    for (size_t i = 0; i < m_effectList.size(); ++i)
    {
        // A share of its own: a stage that adds another may make the vector move its elements, and
        // a call of Destroy empties it.
        const Effect effect = m_effectList[i];
        effect->OnUpdate();
    }
    // A unit takes thousands of hits in a long fight.
    std::erase_if(m_effectList, [](const Effect& effect) { return effect->IsOver(); });
}

void EffectMgr::AddEffect(Effect effect)
{
    m_effectList.push_back(effect);
    effect->OnAdded();
}

void EffectMgr::pause()
{
    for (const Effect& effect : m_effectList)
    {
        effect->Pause();
    }
}

void EffectMgr::resume()
{
    for (const Effect& effect : m_effectList)
    {
        effect->Resume();
    }
}

void EffectMgr::Destroy()
{
    m_loopEffectList.clear();
    // The member is empty before the first stage is destroyed, so a stage that adds or destroys
    // meanwhile can't disturb this walk.
    for (const Effect& effect : std::exchange(m_effectList, {}))
    {
        effect->Destroy();
    }
}

bool EffectMgr::IsAllFinish() const
{
    // True for an empty list too.
    return std::ranges::all_of(m_effectList, [](const Effect& effect) { return effect->IsFinish(); });
}

void EffectMgr::DestroyEffectBySkill(const SkillEffectRow& row)
{
    for (const Effect& effect : m_effectList)
    {
        for (const auto& object : effect->Objects())
        {
            if (object->Row() == row)
            {
                object->Destroy();
            }
        }
    }
}

void EffectMgr::SetLoopEffect(std::vector<Effect> effects)
{
    m_loopEffectList = effects;
    for (Effect& effect : effects)
    {
        AddEffect(std::move(effect));
    }
}

void EffectMgr::LoopEnd()
{
    // The stages remain in m_effectList until an update finds them over.
    for (const Effect& effect : std::exchange(m_loopEffectList, {}))
    {
        effect->Destroy();
    }
}
