#pragma once

#include "util/RecordFields.h"

#include <memory>
#include <string>
#include <string_view>
#include <vector>

/// Copies of records that share nothing with the original: nested records, lists and maps are copied too. Only the
/// fields of the RECORD_FIELDS lists count.
namespace BeanCopyUtil
{

void CopyFields(const RecordType& toType, void* to, const RecordType& fromType, const void* from);
bool FillFromCsv(const RecordType& type, void* record, const std::vector<std::string>& names, std::string_view line);

/// Sets the fields that both records have by name; the others keep their values. Numbers of different types convert, a
/// real number to the nearest integer.
template <Record To, Record From>
void Copy(To& to, const From& from)
{
    CopyFields(RecordTypeOf<To>(), &to, RecordTypeOf<From>(), &from);
}

template <Record T>
std::shared_ptr<T> Clone(const T& source)
{
    auto clone = std::make_shared<T>();
    Copy(*clone, source);
    return clone;
}

/// A record from one line of a table, split at every comma, in which "/comma" stands for a comma. The first two columns
/// are left out. None, with a line in the log, when the line has fewer cells than names.
template <Record T>
std::shared_ptr<T> FromCsvString(const std::vector<std::string>& names, std::string_view line)
{
    auto record = std::make_shared<T>();
    return FillFromCsv(RecordTypeOf<T>(), record.get(), names, line) ? record : nullptr;
}

} // namespace BeanCopyUtil
