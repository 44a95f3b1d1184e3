#pragma once

#include "activity/centre/ActivityKinds.h"
#include "ui/ListView.h"
#include "ui/UIBaseView.h"

#include <memory>

/// The activity centre: a tab for each activity that is open, and beside them what the chosen one offers.
class ActivityMainView : public UIBaseView, ListViewInterface
{
    COMPONENT(ActivityMainView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::ActivityMain;

    /// Shows the records as they are now. When the chosen activity has ended, all stays until the player takes another
    /// tab.
    void UpdateWhenDataChange();

private:
    void InitViewProperty() override { SetNormalViewProperty(); }
    void OnBindViewElements() override;
    void OnShowView() override;
    void OnHideView() override;

    uint32_t CountOfRows(ListView&) override { return static_cast<uint32_t>(m_actis.size()); }
    float SpacingForRow(ListView&, int32_t) override { return 72; }
    std::shared_ptr<Cell> CellForRow(ListView& list, int32_t row) override;

    /// Lists the tabs anew and chooses the one of GetCurActiId, else the first. Returns its row.
    int32_t UpdateItemView();
    void ChangeSelectedView(const std::shared_ptr<IActivityItem>& item);
    void UpdatePage(); // most kinds' lists go back to their start
    void UpdatePageInPlace();
    void UpdateTabs();

    ActivityKinds::Items m_actis; // the tabs as they are shown
    ActivityViewFactory m_views;
    IActivityItemView* m_selectedView = nullptr;
    RemovalActions m_untilAnother; // is chosen
};
