#pragma once

#include <string>

/// Texts that rise from units.
namespace UnitLabels
{
std::string Critical();
std::string DamageReflect();
std::string Vampire();
std::string Immune();
std::string ImmunePa();
std::string ImmuneMa();
std::string Avoid();
std::string Energy();
std::string AppendDamage();
} // namespace UnitLabels
