#pragma once

#include "equipment/ComposeTree.h"

#include <cstdint>
#include <vector>

enum class ComposeState : int32_t
{
    NoCompose, // it can't be made at all
    NotEnough,
    Enough,
};

/// What the player can make of his bag, and what he can get.
class ComposeMgr
{
public:
    using Leaves = ComposeTree::Items;

    static bool IsComposeLeaf(int32_t id);
    static bool CheckEquipCompose(int32_t id) { return !IsComposeLeaf(id); }
    /// Whether the bag has all that one of it takes.
    static ComposeState CheckComposeRecursion(int32_t id);
    /// What has to be made one after another, itself last; empty when it can't be made.
    static std::vector<int32_t> GetComposeIds(int32_t id);
    /// What it takes besides the materials that are there.
    static Leaves CalComposeMate(int32_t id, int32_t multiplier = 1);
    /// What it takes from nothing.
    static Leaves GetCanNotComposeMateSet(int32_t id);

    /// Whether a level that is open to the player gives it.
    static bool CheckAvailableCopyOpen(int32_t id);
    /// Whether he has so many or can get them, or all that they are made of.
    static bool CheckEquipAvailable(int32_t id, int32_t needNum);
};
