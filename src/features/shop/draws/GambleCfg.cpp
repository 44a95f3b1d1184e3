/*
 * Loads the table of draws, finds the row for a kind and turns its colour strings into colours.
 */
#include "shop/draws/GambleCfg.h"

#include "tables/ConfigMgr.h"
#include "util/ColorUtils.h"

engine::Color GambleCfg::parsedFrontBgColor() const
{
    return ColorUtils::RGBStrColor(frontBgColor);
}

engine::Color GambleCfg::parsedBackBgColor() const
{
    return ColorUtils::RGBStrColor(backBgColor);
}

void GambleCfgHelper::ReLoad()
{
    LoadByPath(ConfigMgr::Instance().m_GambleCfg);
}

GambleCfgHelper::Pointer GambleCfgHelper::getGambleCfg(GambleService::EGambleType kind) const
{
    // Rows are keyed by text, so kind 2 is looked up as "2".
    return GetCfg(std::to_string(kind));
}
