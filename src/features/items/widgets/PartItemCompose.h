#pragma once

#include "engine/scene/Component.h"

#include <cstdint>

namespace ItemNameSpace
{
class ItemSlot;
}

/// What a piece becomes: both in slots beside each other, with how many of the pieces there are. Its template is
/// GetIconTemplate().
class PartItemCompose : public engine::Component
{
    COMPONENT(PartItemCompose, engine::Component)

public:
    static constexpr const char* GetIconTemplate()
    {
        return "Assets/Prefab/UI/MainCity/ItemBag/PART_ComposeItem.prefab";
    }

    /// Nothing changes for what makes nothing. The count is that of what can be made.
    void SetData(int32_t mateId, bool isShowNewCount);

    void OnWake() override;

private:
    engine::Ref<ItemNameSpace::ItemSlot> m_Mate;
    engine::Ref<ItemNameSpace::ItemSlot> m_New;
};
