#pragma once

#include "magic/bag/MagicWeaponLogic.h"

#include "engine/scene/Component.h"

/// A weapon in the bag of magic weapons: its level and skills, and the buttons that take it into battle and strengthen
/// it.
class UIMagicListView : public engine::Component
{
    COMPONENT(UIMagicListView, engine::Component)

public:
    void RefreshView(const MagicWeaponLogic::Item& weapon, const MagicWeaponLogic::Cell& cell);

private:
    void OnWake() override;
    void ShowWorn(const MagicWeaponLogic::Item& weapon) const;

    MagicWeaponLogic::Cell m_cell; // of the weapon, in the list
};
