#pragma once

#include "battle/skills/SkillEffectCfgMgr.h"
#include "battle/skills/SkillEffectEnum.h"
#include "battle/units/UnitList.h"

#include <memory>
#include <string>
#include <vector>

namespace engine
{
class SceneObject;
}
class Character;
class EffectObjectWraper;

/// A stage of a skill: it waits, then shows its effects and plays its sound. EffectStages.h has them.
class BaseEffect : public std::enable_shared_from_this<BaseEffect>
{
public:
    virtual ~BaseEffect();

    EffectState State() const { return m_State; }
    /// A manager has taken it. Without a delay it shows its effects now.
    void OnAdded();
    void OnUpdate();
    void Pause();
    void Resume();
    /// For good.
    void Destroy();
    /// Nothing of it is seen: also before it has begun.
    bool IsFinish() const;
    /// Nothing will be seen or heard of it any more.
    bool IsOver() const;
    const std::vector<std::shared_ptr<EffectObjectWraper>>& Objects() const { return m_effectObjectList; }

protected:
    static constexpr float AtOnce = -1; // in place of a delay

    /// The owner's manager will have the stage.
    BaseEffect(Character& owner, Character& attacker, SkillEffectRow row, float delay);

    virtual void playEffect() = 0;

    static bool CanPlayEffect(const Character* attacker, const Character* target);
    /// Takes an effect of the attacker from the pool, switched off; it goes back after so many seconds. None when there
    /// is no such effect.
    EffectObjectWraper* Take(const std::string& name, float seconds, float speed = 1);
    /// The same, on a unit, which may be none.
    engine::SceneObject* TakeOn(Character* unit, const std::string& name, const std::string& bindPoint, float seconds,
                                float speed = 1);
    void Show(engine::SceneObject& object);
    /// It stands still and ends with the stage.
    void PlayeEffectSound(const std::string& sound);

    const SkillEffectRow m_row;
    const engine::Ref<Character> m_attacker;
    const engine::Ref<Character> m_owner;

private:
    std::vector<std::shared_ptr<EffectObjectWraper>> m_effectObjectList;
    const float m_delayTime;
    float m_timeCount = 0;
    float m_timeSinceFinish = 0;
    bool m_isStarted = false;
    EffectState m_State = EffectState::RUNNING;
};
