/*
 * Tells from the item tables and the player's bag whether something can be made or got.
 * ComposeTree walks the recipes, with the two functions that Tree gives it, and the leaves it
 * finds are then compared with the bag or looked up among the levels. Nothing is kept between
 * calls, so each answer fits the bag of that moment.
 */
#include "equipment/ComposeMgr.h"

#include "campaign/CopyCfgHelper.h"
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

ComposeTree Tree()
{
    return {ItemCfgHelper::GetComposeCfg, Owned};
}

} // namespace

bool ComposeMgr::IsComposeLeaf(int32_t id)
{
    return !ItemCfgHelper::GetComposeCfg(id);
}

std::vector<int32_t> ComposeMgr::GetComposeIds(int32_t id)
{
    return Tree().Steps(id);
}

ComposeMgr::Leaves ComposeMgr::CalComposeMate(int32_t id, int32_t multiplier)
{
    return Tree().NeedsOf(id, multiplier).leaves;
}

ComposeMgr::Leaves ComposeMgr::GetCanNotComposeMateSet(int32_t id)
{
    return Tree().AllLeaves(id);
}

ComposeState ComposeMgr::CheckComposeRecursion(int32_t id)
{
    if (IsComposeLeaf(id))
    {
        return ComposeState::NoCompose;
    }
    // Ready-made parts are already taken off here, but leaves come with their full number, so the
    // bag is compared only now. A leaf needed 3 times and owned twice gives NotEnough.
    const Leaves leaves = CalComposeMate(id);
    const bool isEnough =
        std::ranges::all_of(leaves, [](const auto& leaf) { return Owned(leaf.first) >= leaf.second; });
    return isEnough ? ComposeState::Enough : ComposeState::NotEnough;
}

bool ComposeMgr::CheckAvailableCopyOpen(int32_t id)
{
    const auto sources = ItemGainCfgHelper::GetItemGainCfg(id);
    const auto isOpen = [&campaign = CopyDataMgr::Instance()](std::string_view id)
    {
        const auto level = CopyCfgHelper::Instance().GetCopyCfg(ParseInt(id));
        return campaign.IsOpenLevel(level) && campaign.IsNormalOneWon(*level);
    };
    return std::ranges::any_of(SplitCell(sources ? std::string_view(sources->levelIds) : "", ','), isOpen);
}

bool ComposeMgr::CheckEquipAvailable(int32_t id, int32_t needNum)
{
    if (Owned(id) >= needNum || CheckAvailableCopyOpen(id))
    {
        return true;
    }
    const Leaves leaves = GetCanNotComposeMateSet(id);
    // A leaf has no leaves of its own, so the recursion ends with it. Without the test for empty,
    // all_of would be true for it and anything that can't be made would count as available.
    return !leaves.empty() &&
           std::ranges::all_of(leaves, [](const auto& leaf) { return CheckEquipAvailable(leaf.first, leaf.second); });
}
