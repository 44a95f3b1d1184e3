#pragma once

#include "tables/GeneratedTable.h"

namespace CONFIG_VersionInfo
{

/// The version of the installed client, in the row "Res".
struct VersionInfo : GeneratedTable<VersionInfo>
{
    static constexpr TableInfo Info{.path = "Assets/Config/VersionInfo/VersionInfo.csv",
                                    .capacity = 5,
                                    .remarks = "remarks",
                                    .runsSharedAction = false};
    std::string channel;
    int32_t main = 0;
    int32_t sub = 0;
    int32_t third = 0;
    int32_t patch = 0;
};
RECORD_FIELDS(VersionInfo, channel, main, sub, third, patch)

} // namespace CONFIG_VersionInfo

namespace VersionInfoHelper
{
/// The version of the packaged resources.
inline CONFIG_VersionInfo::VersionInfo::Pointer GetVersionInfoCfg()
{
    return CONFIG_VersionInfo::VersionInfo::GetByKey("Res");
}
} // namespace VersionInfoHelper
