#pragma once

#include "battle/skills/SkillEffectEnum.h"
#include "battle/units/UnitList.h"

#include <memory>
#include <string>
#include <vector>

class Character;
class EffectObjectWraper;

/// A stage of a skill: it waits, then shows its effects and plays its sound. Stages derive from it.
class BaseEffect : public std::enable_shared_from_this<BaseEffect>
{
public:
    virtual ~BaseEffect();

    EffectState State() const { return m_State; }
    virtual void OnUpdate() = 0;
    void Pause();
    void Resume();
    void Destroy();
    /// Nothing of it is seen: also before it has begun.
    bool IsFinish() const;
    const std::vector<std::unique_ptr<EffectObjectWraper>>& Objects() const { return m_effectObjectList; }

protected:
    /// Without a delay the stage shows its effects itself.
    BaseEffect(Character& owner, Character& attacker, float delay = 0);

    static bool CanPlayEffect(const Character* attacker, const Character* target);
    /// It stands still and ends with the stage.
    void PlayeEffectSound(const std::string& sound);
    /// Counts the time; true once, when the stage is due.
    bool IsDue();
    void UpdateObjects();

    std::vector<std::unique_ptr<EffectObjectWraper>> m_effectObjectList;
    engine::Ref<Character> m_attacker;
    engine::Ref<Character> m_owner; // whose manager has the stage

private:
    bool m_isStarted = false;
    float m_delayTime = 0;
    float m_timeCount = 0;
    EffectState m_State = EffectState::RUNNING;
};
