#pragma once

#include "util/Json.h"
#include "util/RecordFields.h"

#include <map>
#include <memory>
#include <string>

namespace localserver
{

/// What services remember beside the client's records: each has a struct of its own with RECORD_FIELDS, and
/// Get<LotteryState>() is the one that is kept. It outlasts the server without further ado.
///
/// Fields are numbers, texts, flags, lists and maps of these, and records. A field that is added later has its initial
/// value in older files.
class States
{
public:
    /// The names of the structs tell them apart. Good as long as the States are.
    template <Record T>
    T& Get()
    {
        return *static_cast<T*>(Find(RecordTypeOf<T>()));
    }

    Json::Object Save() const;
    /// In place of all that is there.
    void Load(const Json::Object& saved);

private:
    struct State
    {
        const RecordType* type;
        std::shared_ptr<void> record;
    };
    void* Find(const RecordType& type);

    std::map<std::string, State> m_states;
    Json::Object m_saved; // those that nobody has asked for yet among them
};

} // namespace localserver
