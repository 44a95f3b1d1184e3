#pragma once

#include "hero/bonds/PartFettersCell.h"

/// A magic weapon.
class PartFettersMagicItem : public PartFettersCell
{
    COMPONENT(PartFettersMagicItem, PartFettersCell)

public:
    static constexpr const char* Path = "Assets/Prefab/UI/MainCity/RoleInfo/Role/Base/Part_FettersMagicItem.prefab";

    /// One that the player lacks has the level that the bond asks for. Grey until the bond is open.
    void Show(const IBaseFetter& bond, int32_t item) override;

private:
    std::string LevelText(int32_t level) const override { return "Lv." + std::to_string(level); }
};
