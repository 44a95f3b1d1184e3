#pragma once

#include "tables/GeneratedTable.h"

namespace CONFIG_LogServerInfo
{

/// Settings of the log service by name; its address is "URL".
struct LogServer : GeneratedTable<LogServer>
{
    static constexpr TableInfo Info{.path = "Assets/Config/LogServerInfo/LogServer.csv",
                                    .capacity = 5,
                                    .remarks = "remarks",
                                    .runsSharedAction = false};
    std::string value;
};
RECORD_FIELDS(LogServer, value)

} // namespace CONFIG_LogServerInfo

namespace LogHelper
{
/// The address of the log service.
inline CONFIG_LogServerInfo::LogServer::Pointer GetLogServerCfg()
{
    return CONFIG_LogServerInfo::LogServer::GetByKey("URL");
}
} // namespace LogHelper
