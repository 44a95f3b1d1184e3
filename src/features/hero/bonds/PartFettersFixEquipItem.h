#pragma once

#include "hero/bonds/PartFettersCell.h"

/// A piece of equipment that belongs to a hero for good.
class PartFettersFixEquipItem : public PartFettersCell
{
    COMPONENT(PartFettersFixEquipItem, PartFettersCell)

public:
    static constexpr const char* Path = "Assets/Prefab/UI/MainCity/RoleInfo/Role/Base/Part_FettersFixEquipItem.prefab";

    /// The piece of the bond's hero.
    void Show(const IBaseFetter& bond, int32_t fixEquipId) override;

private:
    std::string LevelText(int32_t level) const override { return "Lv." + std::to_string(level); }
};
