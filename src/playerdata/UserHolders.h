#pragma once

#include "core/PSingleton.h"
#include "functional/KeepOpen.h"
#include "playerdata/UserRecords.h"

#include <memory>
#include <utility>

namespace DataSyn
{
class MsgDataSyn;
}

/// Holds one of the player's own records and tells of each new one on a stream. The record ends with the logout; the
/// stream and whoever listens to it go on to the next login.
template <class T>
class UserRecordHolder
{
public:
    using Pointer = std::shared_ptr<T>;

    /// None until the server has sent it.
    const Pointer& get() const { return m_record; }
    static FRP::IEventStream<Pointer> updatingData() { return Stream(); }

protected:
    ~UserRecordHolder() { Stream().Hold(nullptr); }

    void Publish(Pointer record)
    {
        m_record = std::move(record);
        Stream().Fire(m_record);
    }

private:
    static const FRP::EventStream<Pointer>& Stream()
    {
        static FRP::EventStream<Pointer> stream;
        return FRP::KeepOpen(stream);
    }

    Pointer m_record;
};

class UserDataHolder : public UserRecordHolder<UserData>, public PSingleton<UserDataHolder>
{
public:
    bool SynData(const DataSyn::MsgDataSyn& record);
};

class UserGameDataHolder : public UserRecordHolder<UserGameData>, public PSingleton<UserGameDataHolder>
{
public:
    bool SynData(const DataSyn::MsgDataSyn& record);
};

class MajorDataHolder : public UserRecordHolder<MajorData>, public PSingleton<MajorDataHolder>
{
public:
    bool SynData(const DataSyn::MsgDataSyn& record);
};

class UserHerosDataHolder : public PSingleton<UserHerosDataHolder>
{
public:
    bool SynData(const DataSyn::MsgDataSyn& record);
    /// None until the server has sent it.
    const std::shared_ptr<UserHerosData>& get() const { return m_record; }

private:
    std::shared_ptr<UserHerosData> m_record;
};
