#pragma once

#include "util/Json.h"
#include "util/JsonRecord.h"

#include <cstdint>
#include <deque>
#include <map>
#include <optional>
#include <set>
#include <string>
#include <string_view>
#include <vector>

namespace localserver
{

/// How the records of a sync type go out. A holder of the client may want one or the other.
enum class SyncForm
{
    Singly,       // each that has changed by itself
    ListAtLogin,  // the same, but at a login all of them in one list, an empty one too
    AlwaysAsList, // all of them in one list, whenever one has changed
};
/// By type; types that aren't there go out singly.
using SyncForms = std::map<int32_t, SyncForm>;

/// 0 when the record has no such number.
int64_t NumberIn(const Json::Object& record, std::string_view field);

/// A player's data as the client holds it: records by sync type (DataSyn.eSynType) and id, each a JSON object whose
/// members are the fields of the client's record class. Whatever changes here reaches the client with the next reply.
class SyncRecords
{
public:
    /// The forms are looked up whenever something goes out.
    explicit SyncRecords(const SyncForms& forms) : m_forms(forms) {}

    /// To be read; nothing when there is none.
    const Json::Object* Find(int32_t type, std::string_view id) const;
    /// A number in a record; 0 when there is none.
    int64_t Number(int32_t type, std::string_view id, std::string_view field) const;
    /// To be changed at once; a new one is empty.
    Json::Object& Change(int32_t type, const std::string& id);
    /// The same for a record that is new to the player: some holders tell him of additions alone.
    Json::Object& Add(int32_t type, const std::string& id);
    void Remove(int32_t type, std::string_view id);
    /// All of a type by their ids, the oldest first; or those with this ownerId.
    std::vector<std::string> Ids(int32_t type, std::optional<std::string_view> owner = {}) const;

    /// A copy in the client's own record class, and back: Set(DataSyn::Store_Data, id, StoreData{...}).
    template <Record T>
    T Get(int32_t type, std::string_view id) const
    {
        T record;
        if (const Json::Object* data = Find(type, id))
        {
            JsonRecord::Update(RecordTypeOf<T>(), &record, *data);
        }
        return record;
    }
    template <Record T>
    void Set(int32_t type, const std::string& id, const T& record)
    {
        Change(type, id) = JsonRecord::WriteValues(RecordTypeOf<T>(), &record);
    }
    /// The same, but a record that is like this already doesn't go out again.
    template <Record T>
    void SetIfNew(int32_t type, const std::string& id, const T& record)
    {
        const Json::Object* const known = Find(type, id);
        if (!known || *known != JsonRecord::WriteValues(RecordTypeOf<T>(), &record))
        {
            Set(type, id, record);
        }
    }
    /// Copies of all that the owner has of a type.
    template <Record T>
    std::vector<T> GetOwned(int32_t type, std::string_view owner) const
    {
        std::vector<T> owned;
        for (const std::string& id : Ids(type, owner))
        {
            owned.push_back(Get<T>(type, id));
        }
        return owned;
    }

    /// The client has the data up to these versions, as it tells after a reconnection. The rest goes out again; all of
    /// it, without any.
    void Resend(const std::map<int32_t, int32_t>& versions);
    /// Another client has had all of it since this one was last told anything.
    bool HasMissedAll(const std::map<int32_t, int32_t>& versions) const;
    /// What changed since the last call, as the bytes of a DataSyn.MsgDataSynList; empty when nothing did.
    std::string TakeChanges();

    /// For the file of accounts.
    Json::Array Save() const;
    void Load(const Json::Array& saved);

private:
    struct Record
    {
        int32_t type;
        std::string id;
        Json::Object data;
        int32_t version;
        bool isRemoved;
        int32_t addedIn; // the version in which it went out as an addition; 0: in none
        int32_t newIn;   // the version with which the client hears of it first
    };
    struct Type
    {
        std::vector<const Record*> inOrder;
        std::map<std::string, Record*, std::less<>> byId;
    };

    Record* FindRecord(int32_t type, std::string_view id) const;
    SyncForm FormOf(int32_t type) const;

    const SyncForms& m_forms;
    std::deque<Record> m_records; // removed ones stay, for clients that have missed it
    std::map<int32_t, Type> m_types;
    std::set<int32_t> m_lists; // types that go out whole next time
    int32_t m_version = 1;     // of the changes that are to go out next
    int32_t m_wholeIn = 1;     // the version with which all of it went out last
    bool m_isBagNew = true;
};

} // namespace localserver
