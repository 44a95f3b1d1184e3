#pragma once

#include "core/RemovalAction.h"

#include <cstdint>
#include <memory>

class BaseFlyController;
class Character;
class EffectObjectWraper;
class SkillCfgWraper;

/// Flies a projectile in the way of its skill. When the fight is over it is gone at once, without a hit.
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
    std::unique_ptr<BaseFlyController> m_flyController; // none for an unknown way: it stays where it is
    RemovalActions m_listeners;
};
