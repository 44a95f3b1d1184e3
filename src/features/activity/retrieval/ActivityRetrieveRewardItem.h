#pragma once

#include "activity/retrieval/ActivityRetrieveRewardSynItem.h"
#include "engine/scene/Component.h"

/// A game mode on the page of missed rewards.
class ActivityRetrieveRewardItem : public engine::Component
{
    COMPONENT(ActivityRetrieveRewardItem, engine::Component)

public:
    /// Nothing is shown yet.
    void ShowItem(const ActivityRetrieveRewardSubItemData& data);
    void HideItem();

    void OnWake() override;

private:
    void ShowTitle();
    void ClickRetrieveBtn() const;

    ActivityRetrieveRewardSubItemData m_data;
};
