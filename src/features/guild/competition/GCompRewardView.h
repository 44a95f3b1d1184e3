#pragma once

#include "ui/UIBaseView.h"

class IGCompRewardItem;

class GCompRewardView : public UIBaseView
{
    COMPONENT(GCompRewardView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::GCompReward;

    /// Shows the chosen page from its beginning.
    void UpdateView() const;

private:
    void InitViewProperty() override { SetNormalViewProperty(); }
    void OnBindViewElements() override;

    void UpdateTabs() const;
};

/// A reward, and for which rank or whom it is.
class GCompRewardItem : public engine::Component
{
    COMPONENT(GCompRewardItem, engine::Component)

public:
    void UpdateView(const IGCompRewardItem& reward) const;

private:
    void ShowRanks(const IGCompRewardItem& reward) const;
};
