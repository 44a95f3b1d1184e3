#pragma once

#include "util/GameTypes.h"

#include <string>

/// What the player reads for an attribute.
namespace GameUtil
{

std::string GetAttrName(eAttrIdDef attribute);
/// By the name of its field in a record: "Attack" and "AttackPercent" are called the same.
std::string GetAttrName(std::string field);

} // namespace GameUtil
