/*
 * Both methods leave the object as it was; the magic config passed in is not kept.
 */
#include "battle/units/FightForce.h"

void FightForce::CalcuPercent() {}

void FightForce::SetMagic(std::shared_ptr<const MagicCfg>, float) {}
