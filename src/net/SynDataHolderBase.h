#pragma once

#include "core/RemovalAction.h"
#include "net/SynDataResult.h"
#include "util/RecordFields.h"

#include <cstdint>
#include <functional>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

namespace DataSyn
{
class MsgDataSyn;
}

/// What the holders of synced data share, whatever their record class is. See SynDataListHolder and
/// SynDataSingleHolder.
class SynDataHolderBase
{
public:
    SynDataHolderBase(const SynDataHolderBase&) = delete;
    SynDataHolderBase& operator=(const SynDataHolderBase&) = delete;

    /// Of the last record that was applied; the initial one before any, and again after the logout.
    int32_t getVersion() const { return m_version; }

protected:
    using AnyRecord = std::shared_ptr<void>;
    using AnyList = std::vector<AnyRecord>;
    using IdOf = std::string (*)(const void* record);

    SynDataHolderBase(const RecordType& type, int32_t firstVersion);

    /// Applies a sync record to a list or to one record. After a fault, which is logged, they are as they were.
    bool SynList(const DataSyn::MsgDataSyn& record, IdOf idOf, AnyList& held, SynDataResult& result);
    bool SynSingle(const DataSyn::MsgDataSyn& record, AnyRecord& held);

private:
    void ChangeList(const DataSyn::MsgDataSyn& record, IdOf idOf, AnyList& held, SynDataResult& result) const;
    /// Takes over the record's version if the change succeeds. The name is the log's.
    bool Apply(const DataSyn::MsgDataSyn& record, std::string_view name, const std::function<void()>& change);

    const RecordType& m_type;
    int32_t m_version;
    RemovalActions m_removals;
};
