#pragma once

#include "tables/GeneratedTable.h"

namespace CONFIG_iOSCpuCfg
{

/// The processor of a device model such as "iPhone9,6".
struct IOSCpuCfg : GeneratedTable<IOSCpuCfg>
{
    static constexpr TableInfo Info{.path = "Assets/Config/iOSCpuCfg/IOSCpuCfg.csv", .capacity = 73};
    std::string modelId;
    std::string cpuModel;
    std::string cpuFreq;
};
RECORD_FIELDS(IOSCpuCfg, modelId, cpuModel, cpuFreq)

} // namespace CONFIG_iOSCpuCfg
