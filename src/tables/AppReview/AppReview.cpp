/*
 * Answers whether a feature is open by looking up its row in an index by feature, which fills as
 * rows are constructed. The open-state questions all end in GetFunStateByType, which supplies the
 * answer for a feature without a row.
 */
#include "tables/AppReview/AppReview.h"

#include "tables/FirstRows.h"

namespace CONFIG_AppReview
{

static FirstRows<AppReview::funType, AppReview> s_viewMap;

void AppReview::WhenConstructed(const Pointer& self)
{
    s_viewMap.Add(funTypeField, self);
}

AppReview::Pointer AppReview::GetAppReviewCfgByFunType(funType type)
{
    // The index is filled by WhenConstructed, so the table has to be loaded before the search.
    Load();
    return s_viewMap.Find(type);
}

FunState AppReview::GetFunStateByType(funType type)
{
    const Pointer row = GetAppReviewCfgByFunType(type);
    return row ? row->state : FunState::OPEN;
}

bool AppReview::GetOpenStateByType(funType type)
{
    return GetFunStateByType(type) == FunState::OPEN;
}

bool AppReview::GetVipOpenState()
{
    return GetOpenStateByType(funType::OPEN_VIP);
}

bool AppReview::GetFloatOpenState()
{
    return GetOpenStateByType(funType::OPEN_FLOAT);
}

} // namespace CONFIG_AppReview
