#pragma once

#include "battle/BattleEnums.h"

#include <cstdint>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

namespace CONFIG_battle
{
struct skillEffect;
}
class Character;
struct SkillCfg;
struct SkillItem;

/// Gives units their skills and what these listen to.
namespace UnitCreatorUtil
{
/// Files a skill under the type that its effect names; nothing without such an effect. The item, or none, says how
/// strong it is.
void CreateSkillWraper(Character& unit, const SkillItem* item, const SkillCfg& skill, const std::string& effectId);
/// One that the skill table lacks, such as an entrance; nothing without an effect.
void CreateEffectSkill(Character& unit, SkillType type,
                       const std::shared_ptr<const CONFIG_battle::skillEffect>& effect);

void CreateSkillListeners(Character& unit, const std::vector<std::string>& listenerIds, const std::string& skillId,
                          int32_t level);
/// Ids between bars.
void CreateSkillListeners(Character& unit, std::string_view listenerIds, const std::string& skillId, int32_t level);
void CreateSkillListener(Character& unit, const std::string& listenerId, const std::string& skillId, int32_t level);
} // namespace UnitCreatorUtil
