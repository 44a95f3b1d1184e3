/*
 * Finds the display row of a quality by its number written as text, and puts that row's colour
 * mark around a name.
 */
#include "tables/items/RoleQualityColorCfg.h"

#include "tables/ConfigMgr.h"
#include "util/CodeText.h"

void RoleQualityColorCfgHelper::ReLoad()
{
    LoadByPath(ConfigMgr::Instance().m_RoleQualityColorCfg);
}

RoleQualityColorCfgHelper::Pointer RoleQualityColorCfgHelper::Of(int32_t quality)
{
    if (Pointer row = Instance().GetCfg(std::to_string(quality)))
    {
        return row;
    }
    // The struct's defaults are already white, so only the name is set. Of thus never returns
    // null, which Paint relies on.
    const auto white = std::make_shared<RoleQualityColorCfg>();
    white->colorName = Text(TextKey::QualityWhite);
    return white;
}

std::string RoleQualityColorCfgHelper::Paint(const std::string& name, int32_t quality)
{
    return Of(quality)->color + name + "[-]";
}
