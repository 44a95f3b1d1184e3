#pragma once

#include "activity/recharge/ActivityDailyChargeTypeItem.h"
#include "engine/scene/Component.h"

#include <string>

/// A goal on the page of charged gold.
class ActivityDailyChargeTypeSubItemComponent : public engine::Component
{
    COMPONENT(ActivityDailyChargeTypeSubItemComponent, engine::Component)

public:
    /// The goal has a row in the table. Nothing is shown yet.
    void UpdateView(const std::string& activityId, const ActivityDailyChargeTypeSubItem& subItem);
    void HideItem();

private:
    /// It claims the gift, or leads to where gold is charged.
    void ShowButton(const std::string& activityId, const ActivityDailyChargeTypeSubItemCfg& row);
};
