/*
 * Declares the table of feature switches, one feature and one state to a row, with static
 * questions that load the table themselves. Callers need no row: they ask by funType and get a
 * state or a bool.
 */
#pragma once

#include "tables/GeneratedTable.h"

namespace CONFIG_AppReview
{

enum class FunState : int32_t
{
    // Being 0, this is also what a value-initialized state holds, in line with the rule that a
    // feature without a row is open.
    OPEN = 0,
    CLOSE = 1,
};
ENUM_NAMES(FunState, OPEN, CLOSE)

/// Features that a build can switch off. One that has no row is open.
struct AppReview : GeneratedTable<AppReview>
{
    static constexpr TableInfo Info{.path = "Assets/Config/AppReview/AppReview.csv", .capacity = 8};

    enum class funType : int32_t
    {
        OPEN_LEVEL_CHECK = 0,
        OPEN_GUIDE = 1,
        OPEN_CDKEY = 2,
        OPEN_VIP = 3,
        OPEN_FLOAT = 4,
        SERVER_NUM_COVER = 5,
        OPEN_PLAYCG = 6,
    };
    // The index in the .cpp is built on this field, so it must be set before WhenConstructed runs.
    funType funTypeField{};
    FunState state{};

    static Pointer GetAppReviewCfgByFunType(funType type);
    static FunState GetFunStateByType(funType type);
    static bool GetOpenStateByType(funType type);
    static bool GetVipOpenState();
    static bool GetFloatOpenState();

    void WhenConstructed(const Pointer& self);
};
ENUM_NAMES(AppReview::funType, OPEN_LEVEL_CHECK, OPEN_GUIDE, OPEN_CDKEY, OPEN_VIP, OPEN_FLOAT, SERVER_NUM_COVER,
           OPEN_PLAYCG)
RECORD_FIELDS(AppReview, funTypeField, state)

} // namespace CONFIG_AppReview
