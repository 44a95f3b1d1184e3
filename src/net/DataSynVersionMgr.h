#pragma once

#include "core/PSingleton.h"

#include <cstdint>
#include <utility>
#include <vector>

namespace DataSyn
{
enum eSynType : int;
}

namespace ReConnection
{
class SyncVersion;
}

/// Which versions of the synced data the client holds, for the server to go on from after a reconnection.
class DataSynVersionMgr : public PSingleton<DataSynVersionMgr>
{
public:
    /// The type under which the server counts the versions of this one.
    static DataSyn::eSynType CountedAs(DataSyn::eSynType type);

    /// The version of a type's data after a record. Types that the server counts together share one version.
    void add(DataSyn::eSynType type, int32_t version);

    /// All versions, in the order in which their types first came.
    std::vector<ReConnection::SyncVersion> getSynMsg() const;

private:
    std::vector<std::pair<DataSyn::eSynType, int32_t>> m_versions;
};
