#pragma once

#include "util/EnumNames.h"

#include <cstdint>
#include <memory>
#include <string>

class Character;
class SkillCfgWraper;

/// What passive skills hear of. The table names them.
enum class eTriggerDataType : int32_t
{
    NONE = -1,
    SKILL_BEGAN_RELEASE = 0,
    SKILL_HIT,
    SKILL_ENDED_RELEASE,
    INTERVAL_TIME,
    HP_CHANGE,
    ATTACKED,
    ROLE_DEAD,
    SKILL_DAMAGE_RESULT,
    START_FIGHT,
    ROLE_DIZZY_OR_STUN,
    SKILL_KILL_TARGET,
    TEAM_DAMAGE_CHANGE,
};
ENUM_NAMES(eTriggerDataType, NONE, SKILL_BEGAN_RELEASE, SKILL_HIT, SKILL_ENDED_RELEASE, INTERVAL_TIME, HP_CHANGE,
           ATTACKED, ROLE_DEAD, SKILL_DAMAGE_RESULT, START_FIGHT, ROLE_DIZZY_OR_STUN, SKILL_KILL_TARGET,
           TEAM_DAMAGE_CHANGE)

/// Good while it is being delivered. Each type fills its own part.
struct TriggerDataEvent
{
    eTriggerDataType Type = eTriggerDataType::NONE;

    /// Whom it is about: the one that ticks, changes or dies.
    Character* unit = nullptr;

    // Of skills, stuns and damage: who did it to whom. A skill need not have a target.
    Character* attacker = nullptr;
    Character* target = nullptr;
    std::string skillId;
    std::shared_ptr<SkillCfgWraper> skill;

    float value = 0; // damage; seconds of the tick
    bool isCritical = false;
};
