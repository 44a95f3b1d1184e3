#pragma once

#include "util/GameTypes.h"

#include <cstdint>

class FashionUsed;
namespace engine
{
class Label;
class SceneObject;
} // namespace engine

/// What stands behind another player's name: his VIP level and the mark of his suit.
namespace PlayerMarks
{
/// The table has "vip/VipLevel" and "fashion/sign". It moves to where the name ends; what he lacks takes no place in
/// it.
void Show(engine::SceneObject& table, const engine::Label& name, int32_t vipLevel, const FashionUsed* set, eSex sex);
} // namespace PlayerMarks
