#pragma once

#include "battle/units/UnitList.h"

#include <cstdint>

namespace engine
{
class SceneObject;
}
class Battle;
class Character;

/// Lets the fight stand still in the dark while a skill is announced, and takes it to the skill's own scene.
class SkillMaskStatusMgr
{
public:
    explicit SkillMaskStatusMgr(Battle& battle) : m_battle(battle) {}

    /// No pause and no other scene; what they have done stays.
    void Reset();
    void OnUpdate();

    /// Only those who announce a skill can act. The last one says how long.
    void EnableSkillPaused(Character& executor, float seconds);
    void DisableSkillPaused();
    bool IsInMask() const { return m_isInMask; }

    void ScenceChange(Character& executor);
    void ScenceResume(Character& executor);
    bool IsInScreenChange() const { return m_isInScreenChange; }
    int32_t SceneChangeCount = 0; // the battle's own scene comes back at 0

    /// With its effects.
    static void setCharacterHighLightLayer(Character& unit);
    static void setCharacterDefaultLayer(Character& unit);
    static void SetObjectToHighLightLayer(engine::SceneObject* object);
    static void setObjectToDefaultLayer(engine::SceneObject* object);

private:
    Battle& m_battle;
    bool m_isInMask = false;
    bool m_isInScreenChange = false;
    float m_timeMaskDuration = 1;
    float m_timeMaskCount = 0;
    UnitRefs m_playerInSkillList;
};
