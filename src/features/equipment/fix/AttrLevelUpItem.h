#pragma once

#include "equipment/fix/FixEquipItemData.h"
#include "util/ViewID.h"

namespace engine
{
class Table;
}

/// Rows of attributes, before and after a step.
namespace AttrLevelUpItem
{
/// What the piece has now, and what it will have of each. The view's rows are made at the first call.
void ShowRows(engine::Table& table, ViewID view, const FixEquipItemData& now,
              const FixEquipItemData::PropertyList& after);
} // namespace AttrLevelUpItem
