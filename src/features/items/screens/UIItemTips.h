#pragma once

#include "ui/UIBaseView.h"

#include <string>

class PartItemIcon;

struct ItemTipsData
{
    std::string itemId;
};

/// A small tip beside an item: what it is, how many the player has, and what it sells for.
class UIItemTips : public UIBaseView
{
    COMPONENT(UIItemTips, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::UIItemTips;
    using Data = ItemTipsData;

    /// Currencies have none.
    static void Show(const ItemTipsData& tips, const engine::SceneObject& pressed);
    static void HideView();

private:
    void InitViewProperty() override;
    void OnBindViewElements() override;
    void InitData(const ViewData& data) override;

    void RefreshView(int32_t itemId);
    /// Above the pressed object, as far as the screen goes.
    void SetTipsPosition(const engine::SceneObject& pressed);

    Ref<PartItemIcon> m_icon;
};
