#pragma once

#include "tables/ICfgHelper.h"

#include <cstdint>
#include <string>

/// How the quality of items and heroes is shown.
struct RoleQualityColorCfg
{
    int32_t quality = 0;
    std::string colorName;
    std::string color = "[ffffff]";          // the mark before a name; "[-]" ends it
    std::string qualityBG = "bg_head_BaiSe"; // frame of an icon
    std::string mainRoleInBattleBG = "player_heand_BaiSe";
    std::string magicLittleColor;
};
RECORD_FIELDS(RoleQualityColorCfg, quality, colorName, color, qualityBG, mainRoleInBattleBG, magicLittleColor)

class RoleQualityColorCfgHelper : public ICfgHelper<RoleQualityColorCfgHelper, RoleQualityColorCfg>
{
public:
    void ReLoad() override;

    /// White for a quality that the table lacks.
    static Pointer Of(int32_t quality);
    /// A name in the colour of its quality.
    static std::string Paint(const std::string& name, int32_t quality);
};
