/*
 * Goes from model and star to a rating number, and from that to the row with the pictures. Nothing
 * is kept between calls, so a reloaded table shows at once.
 */
#include "hero/HeroRatingData.h"

#include "hero/RoleCfgHelper.h"
#include "tables/role/RoleCfg.h"

HeroRatingData::Pointer HeroRatingData::Row() const
{
    const int32_t rating = RoleCfgHelper::GetByModelIdAndStar(m_model, m_star)->HeroRating;
    return HeroRatingCfgHelper::Instance().GetCfg(std::to_string(rating));
}

std::string HeroRatingData::IconOf(const Pointer& row)
{
    return row ? row->dirPath + row->icon : std::string();
}

// For callers that have the number already; it skips the role table.
std::string HeroRatingData::IconOfRating(int32_t rating)
{
    return IconOf(HeroRatingCfgHelper::Instance().GetCfg(std::to_string(rating)));
}

std::string HeroRatingData::ratingTexBig() const
{
    const Pointer row = Row();
    return row ? row->dirPath + row->bigIcon : std::string();
}
