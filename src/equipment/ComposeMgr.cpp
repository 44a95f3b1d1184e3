/*
 * Follows recipes down to their leaves, the items without a recipe, and holds them against what
 * the player owns. AddComposeIds and AddMissing go into a material only where the stock falls
 * short, while AddLeaves ignores the stock. The checks build on these walks: one asks whether the
 * leaves in stock suffice, the other whether an item can be had at all.
 */
#include "equipment/ComposeMgr.h"

#include "campaign/CopyDataMgr.h"
#include "items/ItemGainCfg.h"
#include "playerdata/GameData.h"
#include "tables/CellParsers.h"
#include "tables/items/ItemCfgHelper.h"
#include "util/Numbers.h"

#include <algorithm>

namespace
{

int32_t Owned(int32_t id)
{
    return GameData::Instance().GetItemCountByModelId(id);
}

/// Recipes that lead in a circle end at this depth.
constexpr int32_t Deepest = 16;

void AddComposeIds(int32_t id, int32_t depth, std::vector<int32_t>& ids)
{
    for (const ComposeMate& material : ItemCfgHelper::GetComposeMate(id))
    {
        if (depth < Deepest && Owned(material.id) < material.count && !ComposeMgr::IsComposeLeaf(material.id))
        {
            AddComposeIds(material.id, depth + 1, ids);
        }
    }
    // Added after its materials, so whoever composes in list order has the parts before the whole.
    // An id can appear more than once if several recipes lack it.
    ids.push_back(id);
}

void AddMissing(int32_t id, int32_t multiplier, int32_t depth, ComposeMgr::Leaves& leaves)
{
    for (const ComposeMate& material : ItemCfgHelper::GetComposeMate(id))
    {
        if (ComposeMgr::IsComposeLeaf(material.id))
        {
            // The full need, without regard to the leaves in stock; the caller compares.
            leaves[material.id] += multiplier * material.count;
        }
        else if (const int32_t missing = material.count - Owned(material.id); missing > 0 && depth < Deepest)
        {
            // If a recipe takes 3 of a part and 1 is owned, 2 are missing; a leaf needed 4 times
            // for that part then counts 8.
            AddMissing(material.id, missing, depth + 1, leaves);
        }
    }
}

void AddLeaves(int32_t id, int32_t depth, ComposeMgr::Leaves& leaves)
{
    for (const ComposeMate& material : ItemCfgHelper::GetComposeMate(id))
    {
        if (ComposeMgr::IsComposeLeaf(material.id))
        {
            leaves[material.id] += material.count;
        }
        else if (depth < Deepest)
        {
            AddLeaves(material.id, depth + 1, leaves);
        }
    }
}

} // namespace

bool ComposeMgr::IsComposeLeaf(int32_t id)
{
    return !ItemCfgHelper::GetComposeCfg(id);
}

std::vector<int32_t> ComposeMgr::GetComposeIds(int32_t id)
{
    std::vector<int32_t> ids;
    if (!IsComposeLeaf(id))
    {
        AddComposeIds(id, 0, ids);
    }
    return ids;
}

ComposeMgr::Leaves ComposeMgr::CalComposeMate(int32_t id, int32_t multiplier)
{
    Leaves leaves;
    AddMissing(id, multiplier, 0, leaves);
    return leaves;
}

ComposeMgr::Leaves ComposeMgr::GetCanNotComposeMateSet(int32_t id)
{
    Leaves leaves;
    AddLeaves(id, 0, leaves);
    return leaves;
}

ComposeState ComposeMgr::CheckComposeRecursion(int32_t id)
{
    if (IsComposeLeaf(id))
    {
        return ComposeState::NoCompose;
    }
    const Leaves leaves = CalComposeMate(id);
    const bool isEnough =
        std::ranges::all_of(leaves, [](const auto& leaf) { return Owned(leaf.first) >= leaf.second; });
    // No leaves at all also means enough, as when all composed materials are already in stock.
    return isEnough ? ComposeState::Enough : ComposeState::NotEnough;
}

bool ComposeMgr::CheckAvailableCopyOpen(int32_t id)
{
    const auto sources = ItemGainCfgHelper::GetItemGainCfg(id);
    // One open level among the listed ones will do.
    return std::ranges::any_of(SplitCell(sources ? std::string_view(sources->levelIds) : "", ','),
                               [](std::string_view level)
                               { return CopyDataMgr::Instance().IsOpenLevel(ParseInt(level)); });
}

bool ComposeMgr::CheckEquipAvailable(int32_t id, int32_t needNum)
{
    // An open level counts as a source for whatever number is needed.
    if (Owned(id) >= needNum || CheckAvailableCopyOpen(id))
    {
        return true;
    }
    const Leaves leaves = GetCanNotComposeMateSet(id);
    // An item without materials has an empty set, for which all_of would be true; the test before
    // it makes such an item unavailable. Otherwise each leaf must pass this same check with its
    // own count.
    return !leaves.empty() &&
           std::ranges::all_of(leaves, [](const auto& leaf) { return CheckEquipAvailable(leaf.first, leaf.second); });
}
