#pragma once

#include "ui/ListView.h"
#include "ui/UIBaseView.h"

/// The window of UIEmailLogic: all mails, and a button that claims all that they hold.
class UIEmailView : public UIBaseView, public ListViewInterface
{
    COMPONENT(UIEmailView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::Email;

    void UpdateEmailList();

private:
    void InitViewProperty() override { SetNormalViewProperty(); }
    void OnBindViewElements() override;
    void OnShowView() override { UpdateEmailList(); }

    uint32_t CountOfRows(ListView& list) override;
    float SpacingForRow(ListView& list, int32_t row) override;
    std::shared_ptr<Cell> CellForRow(ListView& list, int32_t row) override;

    void CheckOneKeyOpen() const;
    void ClickFastGetEvent() const;

    bool haveFinish = true; // some mail still has goods
};
