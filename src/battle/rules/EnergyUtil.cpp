/*
 * Entry points for gaining, losing and logging energy; no unit changes and no line is written.
 */
#include "battle/rules/EnergyUtil.h"

namespace EnergyUtil
{

void OnRecoverSp(Character&, int32_t, bool) {}

void OnReduceSp(Character&, int32_t, const std::string&) {}

void LogEnergy(const Character&, const std::string&, int32_t) {}

} // namespace EnergyUtil
