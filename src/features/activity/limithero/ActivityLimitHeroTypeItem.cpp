/*
 * Works out from the player's record whether the activity is open, whether a single draw is free
 * and what status a chest has. The holder's GetItem hands out the first record as the present
 * activity.
 */
#include "activity/limithero/ActivityLimitHeroTypeItem.h"

#include "activity/centre/ActivityModifyDataHolder.h"
#include "util/TimeUtil.h"

#include <algorithm>

bool ActivityLimitHeroTypeItem::Open() const
{
    const Row row = Cfg();
    return row && ActivityUtil::IsOpen(ActivityRunOf(cfgId, *row), row->levelLimit);
}

int32_t ActivityLimitHeroTypeItem::GetBuyOneCDLeftTime() const
{
    // Both times are in milliseconds. If 600,500 have passed, that is 600 whole seconds, and a
    // waiting time of 3600 leaves 3000.
    const int64_t passed = (TimeUtil::GetServerTime() - lastSingleTime) / TimeUtil::ONE_SECOND_MILLIS;
    return static_cast<int32_t>(ActivityLimitHeroCfg::Freecd() - passed);
}

bool ActivityLimitHeroTypeItem::IsBuyOneFree() const
{
    // A time of 0 means that no free draw has been used, so the waiting time doesn't matter.
    return lastSingleTime == 0 || GetBuyOneCDLeftTime() < 1;
}

int32_t ActivityLimitHeroTypeItem::GetBuyOneCost() const
{
    return IsBuyOneFree() ? 0 : ActivityLimitHeroCfg::Singlecost();
}

bool ActivityLimitHeroTypeItem::IsChestGain(const std::string& boxCfgId) const
{
    const auto chest = std::ranges::find(subList, boxCfgId, &ActivityLimitHeroTypeSubItem::cfgId);
    // A chest that the server hasn't listed counts as unopened.
    return chest != subList.end() && (*chest)->isTanken;
}

ActivityStatus ActivityLimitHeroTypeItem::GetChestStatus(const ActivityLimitHeroBoxCfg& chest) const
{
    // This comes first, because the score still suffices after opening and the chest would look
    // ready to take again.
    if (IsChestGain(std::to_string(chest.id)))
    {
        return ActivityStatus::Finish;
    }
    return integral >= chest.integral ? ActivityStatus::CanTake : ActivityStatus::ConditionNotMatch;
}

std::shared_ptr<const ActivityLimitHeroTypeItem> ActivityLimitHeroTypeItemHolder::GetItem()
{
    const List& items = GetItemList();
    return items.empty() ? nullptr : items.front();
}
