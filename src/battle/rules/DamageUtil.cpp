/*
 * Entry points for gaining and losing life; neither changes the unit.
 */
#include "battle/rules/DamageUtil.h"

namespace DamageUtil
{

void OnRecoverHp(Character&, int64_t, const std::string&) {}

void OnReduceHp(Character*, Character&, int64_t, const std::string&) {}

} // namespace DamageUtil
