#pragma once

#include "tables/GeneratedTable.h"

namespace CONFIG_LoadingVersion
{

/// The screens of the start-up flow.
struct LoadingVersion : GeneratedTable<LoadingVersion, int32_t>
{
    static constexpr TableInfo Info{.path = "Assets/Config/LoadingVersion/LoadingVersion.csv", .capacity = 5};
    int32_t key = 0;
    std::string bgSprite;
    int32_t duration = 0; // seconds
    std::string text;
};
RECORD_FIELDS(LoadingVersion, key, bgSprite, duration, text)

} // namespace CONFIG_LoadingVersion

namespace LoadingVersionHelper
{
/// The screen that checks the version.
inline CONFIG_LoadingVersion::LoadingVersion::Pointer GetVersionInfoCfg()
{
    return CONFIG_LoadingVersion::LoadingVersion::GetByKey(1001);
}
} // namespace LoadingVersionHelper
