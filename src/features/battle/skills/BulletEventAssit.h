/*
 * Declares the one shared handler that answers an assisting hit with healing.
 */
#pragma once

#include "battle/skills/BulletUtil.h"

/// Heals.
class BulletEventAssit : public IBulletEvent
{
public:
    static BulletEventAssit& Instance();

    void DoEvent(Character& attacker, Character& target, const std::shared_ptr<SkillCfgWraper>& skill) override;
};
