/*
 * Ties a unit to its movement curve. The vector passed in is not kept.
 */
#include "battle/skills/MoveWraper.h"

#include "battle/units/Character.h"

MoveWraper::MoveWraper(engine::Vec3, Character& unit, const TargetMoveForward& curve) : m_unit(&unit), m_curve(curve) {}

void MoveWraper::OnUpdate(float) {}
