#pragma once

#include <cstdint>
#include <memory>

class BaseFlyController;
class Character;
class EffectObjectWraper;
class SkillCfgWraper;

/// Flies a projectile in the way of its skill.
class EffectFlyWings
{
public:
    /// The index is that of the shot.
    EffectFlyWings(Character& attacker, Character& target, EffectObjectWraper& object,
                   std::shared_ptr<SkillCfgWraper> skill, int32_t index);
    ~EffectFlyWings();

    void OnUpdate();

private:
    EffectObjectWraper& m_object;
    std::unique_ptr<BaseFlyController> m_flyController; // none once it has arrived
};
