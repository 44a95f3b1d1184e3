#pragma once

#include "util/Json.h"
#include "util/RecordFields.h"

#include <memory>
#include <string>

/// JSON objects whose members are the fields of a record.
namespace JsonRecord
{
/// Sets the fields that the object names, in its order; others keep their values, and members that name no field are
/// passed over. Lists and maps that come empty change nothing. A field whose value has the wrong shape is logged and
/// keeps its value.
void Update(const RecordType& type, void* record, const Json::Object& object);

/// One object whose members are all texts; the JSON of inner lists, maps and records stands inside such a text. Fields
/// without a value or with an empty text are left out.
std::string Write(const RecordType& type, const void* record);

/// The object that Update reads back: numbers, flags, lists and records as such. Absent values are left out.
Json::Object WriteValues(const RecordType& type, const void* record);
} // namespace JsonRecord

/// The plain mapping for rows of tables and for reports to other services: simple fields only.
namespace JsonUtil
{
/// One text that does not convert spoils the row.
bool Read(const RecordType& type, void* record, const Json::Object& object);
/// A member for every simple field, in order: numbers and flags as such, null for a text that is absent.
Json::Object Write(const RecordType& type, const void* record);

template <Record T>
std::shared_ptr<T> ToObject(const Json::Object& object)
{
    auto record = std::make_shared<T>();
    return Read(RecordTypeOf<T>(), record.get(), object) ? record : nullptr;
}

template <Record T>
std::string ToJson(const T& record)
{
    return Json::Write(Write(RecordTypeOf<T>(), &record));
}
} // namespace JsonUtil
