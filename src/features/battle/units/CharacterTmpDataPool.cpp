/*
 * Keeps one clip name per unit in a map keyed by InstanceId(); a unit must pass through Add before
 * SetForcePlayClip stores anything for it.
 */
#include "battle/units/CharacterTmpDataPool.h"

#include "battle/units/Character.h"

void CharacterTmpDataPool::Add(const Character& unit)
{
    // A second Add leaves a clip that is already noted.
    m_forcePlayClips.try_emplace(unit.InstanceId());
}

void CharacterTmpDataPool::Remove(const Character& unit)
{
    m_forcePlayClips.erase(unit.InstanceId());
}

void CharacterTmpDataPool::SetForcePlayClip(const Character& unit, const std::string& clip)
{
    if (const auto found = m_forcePlayClips.find(unit.InstanceId()); found != m_forcePlayClips.end())
    {
        found->second = clip;
    }
}

std::string CharacterTmpDataPool::GetForcePlayClip(const Character& unit) const
{
    const auto found = m_forcePlayClips.find(unit.InstanceId());
    return found == m_forcePlayClips.end() ? std::string() : found->second;
}
