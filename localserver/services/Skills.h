#pragma once

#include "tables/TableRows.h"

#include <cstdint>
#include <string>
#include <vector>

struct SkillCfg;
struct SkillItem;

namespace localserver
{
class Player;

/// Of the blow that a role strikes between its skills. It never rises, and no window shows it.
constexpr int32_t NormalBlowOrder = 5;

/// Those of roles and magic weapons, by skill and level: "20100101_3".
TableRows<SkillCfg> SkillRows(const Player& player);
std::vector<SkillItem> SkillsOf(const Player& player, const std::string& role);
/// Keeps a role's skill, as strong as the row of its skillId says.
void SetSkill(Player& player, SkillItem skill);
/// Those that the role lacks: five skills, of which two are open from the start, and the normal blow.
void GiveSkills(Player& player, const std::string& role);
/// Opens the skills that the role's quality has reached. The id of the last one, or empty.
std::string OpenSkill(Player& player, const std::string& role);
/// Those of another model in place of the present ones, as far as the role has come with these.
void ReplaceSkills(Player& player, const std::string& role, int32_t model);
} // namespace localserver
