#pragma once

#include "battle/skills/BaseEffect.h"

class SkillCfgWraper;

/// On the attacker, when he begins.
class EffectBegin : public BaseEffect
{
public:
    /// Its targets are for the movements that the effect may bring; there may be none.
    EffectBegin(Character& owner, Character& attacker, UnitRefs targets, std::shared_ptr<SkillCfgWraper> skill);

private:
    void playEffect() override;
    void SetMoveTargets(engine::SceneObject& object);

    const UnitRefs m_TargetList;
    const std::shared_ptr<SkillCfgWraper> m_wraper;
};

/// While he chants or guides: one for each target, which may be none.
class EffectLoop : public BaseEffect
{
public:
    EffectLoop(Character& owner, Character& attacker, Character* target, SkillEffectRow row);

private:
    void playEffect() override;

    const engine::Ref<Character> m_target;
};

/// On the attacker, when that has ended.
class EffectLoopRelease : public BaseEffect
{
public:
    EffectLoopRelease(Character& owner, Character& attacker, SkillEffectRow row);

private:
    void playEffect() override;
};

/// A shot: a projectile for each target.
class EffectFly : public BaseEffect
{
public:
    /// The index is that of the shot in a combo.
    EffectFly(Character& owner, Character& attacker, UnitRefs targets, std::shared_ptr<SkillCfgWraper> skill,
              std::string effectFlyName, float delay, int32_t index = 0);

private:
    void playEffect() override;
    void playSingleEffect(Character& target);

    const UnitRefs m_TargetList;
    const std::shared_ptr<SkillCfgWraper> m_wraper;
    const std::string m_EffectFlyName;
    const int32_t m_ComboIndex;
};

/// On each target.
class EffectEnd : public BaseEffect
{
public:
    EffectEnd(Character& owner, Character& attacker, UnitRefs targets, SkillEffectRow row, float delay);

private:
    void playEffect() override;
    void PlayOn(Character& target);

    const UnitRefs m_TargetList;
};

/// Announces a skill, in front of the dark.
class EffectMark : public BaseEffect
{
public:
    EffectMark(Character& owner, Character& attacker, SkillEffectRow row);

private:
    void playEffect() override;
};

/// On whom a hit has struck. It belongs to him.
class EffectHit : public BaseEffect
{
public:
    EffectHit(Character& attacker, Character& target, SkillEffectRow row);

private:
    void playEffect() override;
};
