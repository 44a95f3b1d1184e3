/*
 * Joins a daily goal's count with its table row; without a row it can't be taken.
 */
#include "activity/daily/ActivityDailyTypeItem.h"

ActivityDailyTypeSubCfgHelper::Pointer ActivityDailyTypeSubItem::Cfg() const
{
    return ActivityDailyTypeSubCfgHelper::Instance().GetCfg(std::to_string(cfgId));
}

bool ActivityDailyTypeSubItem::CanTake() const
{
    const auto row = Cfg();
    return row && count >= row->count;
}
