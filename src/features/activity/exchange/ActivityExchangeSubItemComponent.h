#pragma once

#include "activity/exchange/ActivityExchangeTypeItem.h"
#include "engine/scene/Component.h"

#include <memory>
#include <string>

/// An exchange on the page: one or two items, and what they give.
class ActivityExchangeSubItemComponent : public engine::Component
{
    COMPONENT(ActivityExchangeSubItemComponent, engine::Component)

public:
    /// Nothing is shown yet.
    void UpdateView(const std::string& activityId, std::shared_ptr<const ActivityExchangeTypeSubItem> subItem);
    void HideItem();

    void OnWake() override;

private:
    void ShowNeeds(const std::vector<ActivityCfgGoods>& needs);
    void ShowReward(const ActivityCfgGoods& reward);
    void ShowButton();
    void Exchange() const;

    std::string m_activityId;
    std::shared_ptr<const ActivityExchangeTypeSubItem> m_subItem;
};
