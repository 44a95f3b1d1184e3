/*
 * Declares the bag screen as the data source of its own list view: the list asks it how many rows
 * there are, how they are spaced and which cell stands in each.
 */
#pragma once

#include "items/screens/ItemBagLogic.h"
#include "ui/ListView.h"
#include "ui/UIBaseView.h"

#include <cstdint>
#include <memory>
#include <string>

/// The screen of ItemBagLogic: the tab's items in rows of four, and what the selected one is.
class UIItemBagView : public UIBaseView, public ListViewInterface
{
    COMPONENT(UIItemBagView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::UIItemBag;

private:
    void InitViewProperty() override;
    void OnBindViewElements() override;
    void OnShowView() override;

    // These three answer in rows, not items: at four to a row, the ninth item stands in the third
    // row.
    uint32_t CountOfRows(ListView& list) override;
    float SpacingForRow(ListView& list, int32_t row) override;
    std::shared_ptr<Cell> CellForRow(ListView& list, int32_t row) override;

    void ShowRedPoints();
    void LeaveBag();

    void Refresh();
    void Select(const std::string& stack);
    void RefreshInfo();
    void ShowTexts(const tagItemData& item);
    void UpdateDetailBtnLabel(const tagItemData& item);

    ItemBagLogic::ItemList m_items;
    Ref<ListView> m_grid;
    Ref<SceneObject> m_info;
    Ref<SceneObject> m_empty;
};
