#pragma once

#include "engine/scene/Component.h"

#include <cstdint>

class PartItemIcon;
struct ItemSource;

/// An item and the list of its sources, in a panel of any view. The panel has the children "CurEquip", "TxtName",
/// "Scroll View/Grid", "Label_Gain" and, where soul stones are counted, "SoulCount".
class PartEquipGain : public engine::Component
{
    COMPONENT(PartEquipGain, engine::Component)

public:
    /// An item without a row of sources is reported and changes nothing.
    void SetData(int32_t itemId);

    void OnWake() override;

private:
    void AddRow(const ItemSource& source);
    void ShowSoulCount(int32_t itemId);

    engine::Ref<PartItemIcon> m_icon;
};
