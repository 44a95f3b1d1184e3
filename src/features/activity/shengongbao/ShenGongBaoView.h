#pragma once

#include "ui/UIBaseView.h"

struct ShenGongBaoItem;
struct ShenGongBaoSubItem;

/// The ladder of rewards: how far the player is from the next step, and the gift of each.
class ShenGongBaoView : public UIBaseView
{
    COMPONENT(ShenGongBaoView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::UI_ShenGongBao;

    /// Shows the record as it is now.
    void UpdateView();

private:
    void InitViewProperty() override { SetPopupViewProperty(); }
    void OnBindViewElements() override;
    void OnShowView() override;
    void OnActive() override { UpdateView(); }

    void UpdateSubItems(const ShenGongBaoItem& item) const;
    /// What it takes to reach the next step.
    void UpdateTitle(const ShenGongBaoItem& item) const;
    void UpdateTime(const ShenGongBaoItem& item) const;
};

/// A step with its gift.
class ShenGongBaoPartItem : public engine::Component
{
    COMPONENT(ShenGongBaoPartItem, engine::Component)

public:
    /// The step has a row in the table.
    void UpdateView(const ShenGongBaoItem& item, const ShenGongBaoSubItem& subItem) const;
};
