#pragma once

#include "core/ScriptValue.h"

#include <utility>
#include <vector>

/// What becomes a script's table with keys of any kind.
struct ScriptPairs
{
    std::vector<std::pair<ScriptValue, ScriptValue>> items;
};

/// Fields of records, for scripts. An inner record stays a part of the outer one and keeps it alive; lists and
/// dictionaries are copied.
namespace ScriptFields
{
ScriptValue Get(const ScriptValue::Record& record, const RecordField& field);
/// False when the value doesn't fit, or the record can't be changed.
bool Set(const ScriptValue::Record& record, const RecordField& field, const ScriptValue& value);
} // namespace ScriptFields
