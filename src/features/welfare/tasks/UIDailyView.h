#pragma once

#include "ui/ListView.h"
#include "ui/UIBaseView.h"

#include <cstdint>
#include <memory>

/// A window of the tasks of the day alone. Scripts open it by DailyActivityLogic::RequestAndShow.
class UIDailyView : public UIBaseView, public ListViewInterface
{
    COMPONENT(UIDailyView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::UIDailyView;

    /// The event fills it again when the player comes back to it.
    static UIDailyView* Show(UIActiveEvent recover);
    void ShowTaskList();

private:
    void InitViewProperty() override;
    void OnBindViewElements() override;
    void OnShowView() override;

    uint32_t CountOfRows(ListView& list) override;
    float SpacingForRow(ListView& list, int32_t row) override;
    std::shared_ptr<Cell> CellForRow(ListView& list, int32_t row) override;

    void ClickFastGetEvent();
};
