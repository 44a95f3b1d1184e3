#pragma once

#include "battle/skills/SkillEffectEnum.h"
#include "battle/units/UnitList.h"

#include <memory>

class Battle;
class SkillCfgWraper;

/// What a hit does.
class IBulletEvent
{
public:
    virtual ~IBulletEvent() = default;
    virtual void DoEvent(Character& attacker, Character& target, const std::shared_ptr<SkillCfgWraper>& skill) = 0;
};

namespace BulletUtil
{
/// A shot has arrived: rolls and hits each of them. Without the attacker nothing happens.
void HitResult(Character* attacker, const std::shared_ptr<SkillCfgWraper>& skill, const UnitRefs& targets);
/// The same for one of them, wherever it is.
void HitUnit(Character& attacker, Character& target, const std::shared_ptr<SkillCfgWraper>& skill);
/// Shots don't fly further than the field is long.
bool IsInReach(const Character& attacker, const Character& target);
IBulletEvent& GetEventHandler(SkillEffectEnum::eBulletType type);
/// After an attack: the last enemy has fallen.
void ExecuteEvent(Battle& battle, SkillEffectEnum::eBulletType type);
} // namespace BulletUtil
