#pragma once

#include <string>

class Character;

namespace SkillEffectUtil
{
/// On whom an effect plays: "A:" in its name means the attacker, "T:" the target; the mark is taken out.
Character* GetEffectOwer(Character* attacker, Character* target, std::string& effectName, Character* otherwise);
} // namespace SkillEffectUtil
