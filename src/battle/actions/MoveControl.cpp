/*
 * Movement calls with empty bodies: directions, positions and times given are not stored.
 */
#include "battle/actions/MoveControl.h"

void MoveControl::SetDirection(engine::Vec3) {}

void MoveControl::Stop() {}

void MoveControl::OnUpdate() {}

void MoveControl::PositionTypeMove(float) {}

void MoveControl::DirectionTypeMove(float) {}

void MoveControl::applyPosition(engine::Vec3) {}
