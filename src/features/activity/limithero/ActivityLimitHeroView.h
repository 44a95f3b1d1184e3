#pragma once

#include "activity/ActivityUtil.h"
#include "ui/UIBaseView.h"

class RoleModelView;
struct ActivityLimitHeroTypeItem;

/// One of the featured heroes, who turns under the player's finger, with all that a draw may bring: the chests for his
/// score, the ranking and its rewards.
class ActivityLimitHeroView : public UIBaseView
{
    COMPONENT(ActivityLimitHeroView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::UI_LimitHero;

    /// Draws all of it. Closes when the activity is gone.
    void UpdateView();
    void SetHeroModel();
    void RefreshScoreRank();

private:
    using Item = ActivityLimitHeroTypeItem;

    void InitViewProperty() override;
    void OnBindViewElements() override;
    SceneObject* Init3DBackGround() override;
    void InitUIView() override;
    void OnShowView() override;

    void BindHero();
    void ShowRankRewards(const Item& item);
    void ShowChests(const Item& item);
    void ShowTimes(const Item& item) const;

    Ref<SceneObject> modelParent;
    Ref<RoleModelView> roleModelView;
    ActivityUtil::Cache rankRewardCache;
    ActivityUtil::Cache scoreChestCache;
    ActivityUtil::Cache rankScoreCache;
};
