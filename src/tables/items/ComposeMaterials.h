#pragma once

#include "tables/items/ItemCfg.h"

#include <vector>

/// Of the recipe's places, those that are needed.
std::vector<ComposeMate> MaterialsOf(const ComposeCfg& recipe);
