#pragma once

#include "equipment/slot/EquipInfoLogic.h"
#include "ui/UIBaseView.h"

#include <cstdint>

class PartEquipItem;

/// The window of EquipInfoLogic. Beside the piece stands a panel with its recipe or its sources, if it is missing.
class EquipInfoView : public UIBaseView
{
    COMPONENT(EquipInfoView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::EquipInfo;

    /// The place of EquipInfoLogic, and beside it what leads to a missing piece.
    void ShowPlace();
    /// How many the bag has, and what the player can do.
    void RefreshEquipBtn();

private:
    enum class ComponentType : int32_t
    {
        ItemGain,
        Compose,
    };

    void InitViewProperty() override;
    void OnBindViewElements() override;
    void OnShowView() override;
    void OnHideView() override { RemoveAllComponents(); }

    void RefreshView();
    void ShowRequirement();
    void ClickButton();

    /// In place of the one that is there.
    void AddComponent(ComponentType type);
    void ShowSources();
    void RemoveAllComponents();
    void ShowWideView(bool isWide) const;

    Ref<PartEquipItem> equipIcon;
    Ref<SceneObject> m_side;
};
