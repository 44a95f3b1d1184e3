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

namespace iOSCpuCfgHelper
{
/// A model that the table doesn't know counts as "iPhone9,6".
inline CONFIG_iOSCpuCfg::IOSCpuCfg::Pointer GetIOSCpuInfo(const std::string& model)
{
    using Table = CONFIG_iOSCpuCfg::IOSCpuCfg;
    const Table::Pointer row = Table::GetByKey(model);
    return row ? row : Table::GetByKey("iPhone9,6");
}
} // namespace iOSCpuCfgHelper
