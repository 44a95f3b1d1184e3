/*
 * Declares a screen that is its own list's source of rows, so that the list calls back into it for
 * whatever it has to lay out.
 */
#pragma once

#include "hero/roster/RoleListItemContainerData.h"
#include "ui/ListView.h"
#include "ui/UIBaseView.h"

#include <vector>

/// The screen of RoleListLogic.
class RoleListView : public UIBaseView, public ListViewInterface
{
    COMPONENT(RoleListView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::RoleList;

    /// Keeps the place to which the player has scrolled.
    void RefreshUI();
    void ScrollResetPosition();

private:
    void InitViewProperty() override;
    void OnBindViewElements() override;
    void OnShowView() override;

    uint32_t CountOfRows(ListView& list) override;
    float SpacingForRow(ListView& list, int32_t row) override;
    std::shared_ptr<Cell> CellForRow(ListView& list, int32_t row) override;

    Toggle* ToggleOf(RoleArrangeType type) const;

    // The list's row numbers are indices into this, so refresh the list whenever it is replaced.
    std::vector<RoleListItemContainerData> m_rows;
    Ref<ListView> m_list;
};
