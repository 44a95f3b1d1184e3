#pragma once

#include "hero/bonds/FetterTables.h"

#include <cstdint>

/// The bonds between roles and magic weapons. Of several rows the last one counts: a bond's highest step.
namespace MagicFetters
{
using Bond = FetterMagicEquipConditionCfgHelper::Pointer;

/// With any role; none without one.
Bond Of(int32_t weaponItem);
Bond WithMainRole(int32_t weaponItem);
} // namespace MagicFetters
