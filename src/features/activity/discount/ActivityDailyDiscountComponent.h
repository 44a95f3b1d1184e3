#pragma once

#include "activity/discount/ActivityDailyDiscountTypeItem.h"
#include "engine/scene/Component.h"

#include <memory>

/// One of the goods on the page of discounts.
class ActivityDailyDiscountComponent : public engine::Component
{
    COMPONENT(ActivityDailyDiscountComponent, engine::Component)

public:
    /// The goods have a row in the table. Nothing is shown yet.
    void UpdateData(std::shared_ptr<ActivityDailyDiscountTypeItem> item,
                    std::shared_ptr<ActivityDailyDiscountTypeSubItem> subItem);

    void HideItem();

    void OnWake() override;

private:
    void ShowGoods();
    void ShowPrice();
    void Buy() const;

    std::shared_ptr<ActivityDailyDiscountTypeItem> m_item;
    std::shared_ptr<ActivityDailyDiscountTypeSubItem> m_subItem;
};
