/*
 * Works out where the player stands with the draws, all from times, the number already made.
 * CurSubItem finds the next draw, NextRow its table row, and the cost and the highest win are read
 * from there.
 */
#include "activity/fortunecat/FortuneCatItem.h"

#include "activity/centre/ActivityModifyDataHolder.h"
#include "playerdata/GameData.h"
#include "playerdata/tagPlayerData.h"

#include <algorithm>

ActivityFortuneCatSubCfgHelper::Pointer FortuneCatSubItem::Cfg() const
{
    return ActivityFortuneCatSubCfgHelper::Instance().GetCfg(cfgId);
}

bool FortuneCatItem::Open() const
{
    const Row row = Cfg();
    return row && ActivityUtil::IsOpen(ActivityRunOf(cfgId, *row), row->levelLimit);
}

std::shared_ptr<const FortuneCatSubItem> FortuneCatItem::CurSubItem() const
{
    // After 2 draws the one with num 3 is sought, wherever it stands in the list; finding none
    // means that all have been made.
    const auto next = std::ranges::find(subItemList, times + 1, &FortuneCatSubItem::num);
    return next == subItemList.end() ? nullptr : *next;
}

ActivityFortuneCatSubCfgHelper::Pointer FortuneCatItem::NextRow() const
{
    const auto next = CurSubItem();
    return next ? next->Cfg() : nullptr;
}

int32_t FortuneCatItem::GetLotteryCost() const
{
    const auto row = NextRow();
    return row ? row->cost : 0;
}

int32_t FortuneCatItem::GetLotteryMax() const
{
    const auto row = NextRow();
    return row ? row->max : 0;
}

bool FortuneCatItem::CostEnough() const
{
    // The first test is needed because the cost is 0 when no draw is left, which would pass as
    // affordable.
    return !IsUseAllTimes() && GameData::MainRole()->Gold() >= GetLotteryCost();
}

std::shared_ptr<const FortuneCatItem> FortuneCatHolder::GetItem()
{
    const List& items = GetItemList();
    return items.empty() ? nullptr : items.front();
}
