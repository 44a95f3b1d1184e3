#pragma once

#include <memory>
#include <vector>

struct tagItemData;

/// The order in which lists show the bag.
class ItemComparer
{
public:
    /// By the table's priority, new stacks first if asked for. What that doesn't separate keeps its place.
    static void Sort(std::vector<std::shared_ptr<tagItemData>>& items, bool ComparatorNewState);
};
