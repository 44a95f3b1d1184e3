#pragma once

#include "util/Json.h"

#include <cstdint>
#include <deque>
#include <map>
#include <string>
#include <string_view>

namespace localserver
{

/// A player's data as the client holds it: records by sync type (DataSyn.eSynType) and id, each a JSON object whose
/// members are the fields of the client's record class. Whatever changes here reaches the client with the next reply.
class SyncRecords
{
public:
    /// To be read; nothing when there is none.
    const Json::Object* Find(int32_t type, std::string_view id) const;
    /// To be changed at once; a new one is empty.
    Json::Object& Change(int32_t type, const std::string& id);
    void Remove(int32_t type, std::string_view id);
    /// All of a type by their ids, the oldest first.
    std::vector<std::string> Ids(int32_t type) const;

    /// The client has the data up to these versions, as it tells after a reconnection. The rest goes out again.
    void Resend(const std::map<int32_t, int32_t>& versions);
    /// What changed since the last call, as the bytes of a DataSyn.MsgDataSynList; empty when nothing did.
    std::string TakeChanges();

private:
    struct Record
    {
        int32_t type;
        std::string id;
        Json::Object data;
        int32_t version;
        bool isRemoved;
    };

    Record* FindRecord(int32_t type, std::string_view id);

    std::deque<Record> m_records; // removed ones stay, for clients that have missed it
    int32_t m_version = 1;        // of the changes that are to go out next
    bool m_isBagNew = true;
};

} // namespace localserver
