#pragma once

#include "net/SynDataHolderBase.h"

/// The client's copy of one record that the server keeps in step. See SynDataListHolder.
template <Record T>
class SynDataSingleHolder : public SynDataHolderBase
{
public:
    SynDataSingleHolder() : SynDataHolderBase(RecordTypeOf<T>(), -10) {}

    /// The record, or none.
    std::shared_ptr<T> get() const { return std::static_pointer_cast<T>(m_item); }

    /// False when the sync record can't be applied; the held one is then as it was.
    bool Syn(const DataSyn::MsgDataSyn& record) { return SynSingle(record, m_item); }

private:
    AnyRecord m_item;
};
