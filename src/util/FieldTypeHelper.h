#pragma once

#include "util/RecordFields.h"

#include <string>
#include <string_view>

/// Conversions between texts and the fields of records.
namespace FieldTypeHelper
{
/// Sets a simple value from a text, in which "/comma" stands for a comma. A text that does not convert leaves 0 or
/// false and, if it may, one line in the log that ends in the detail.
bool ToPrimitiveValue(const FieldType& type, void* value, std::string_view text, std::string_view detail = {},
                      bool mayLog = true);

/// The text of a simple value, with its name for an enumeration that has names.
std::string NameOf(const FieldType& type, const void* value);

/// Fills a record's field from a table cell: texts are taken as they are; an empty cell leaves any other field alone.
/// False for a cell that doesn't fit, which leaves one line in the log if it may.
bool SetFromCell(const RecordField& field, void* record, std::string_view cell, bool mayLog = true);
} // namespace FieldTypeHelper
