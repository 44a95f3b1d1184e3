#pragma once

#include "battle/units/UnitList.h"
#include "engine/scene/Component.h"

#include <memory>

class SkillCfgWraper;

/// On a projectile: hits, once, when it touches its target.
class Bullet : public engine::Component
{
    COMPONENT(Bullet, engine::Component)

public:
    bool AllTrigger = false; // it has hit

    /// The target is the one whose touch counts, the list those who are hit then.
    void Init(Character& attacker, Character& target, std::shared_ptr<SkillCfgWraper> skill, UnitRefs targets);

    void OnTriggerEntered(engine::Collider& other) override;
    /// Its object may be no projectile the next time.
    void OnDisabled() override { m_attacker = nullptr; }

private:
    engine::Ref<Character> m_attacker;
    engine::Ref<Character> m_target;
    UnitRefs m_targetList;
    std::shared_ptr<SkillCfgWraper> m_skill;
};

/// The same for one that flies through: hits everyone of its list whom it touches.
class BulletPassThrough : public engine::Component
{
    COMPONENT(BulletPassThrough, engine::Component)

public:
    void Init(Character& attacker, std::shared_ptr<SkillCfgWraper> skill, UnitRefs targets);

    void OnTriggerEntered(engine::Collider& other) override;
    void OnDisabled() override { m_attacker = nullptr; }

private:
    engine::Ref<Character> m_attacker;
    UnitRefs m_targetList;
    std::shared_ptr<SkillCfgWraper> m_skill;
};
