#pragma once

#include "core/RemovalAction.h"
#include "engine/scene/Component.h"

#include <cstdint>
#include <functional>

class PartEquipGain;

/// The sources of an item as a panel that slides in beside another screen, and out again.
class PartEquipGainInfo : public engine::Component
{
    COMPONENT(PartEquipGainInfo, engine::Component)

public:
    static constexpr const char* Template = "Assets/Prefab/UI/MainCity/ItemBag/UI_ItemGain.prefab";

    /// On an object that stands in its place already.
    static PartEquipGainInfo* Component(int32_t itemId, engine::SceneObject& object);
    void RefreshView(int32_t itemId);

    /// When it begins to slide out; its object ends when it is gone.
    std::function<void()> OnHide;

    void OnWake() override;

private:
    void Hide();

    engine::Ref<PartEquipGain> m_gain;
    int32_t m_currId = 0;
    RemovalActions m_cancel;
};
