/*
 * Converts script values into C++ ones and makes the errors for arguments that don't fit; tables
 * from Lua and lists held in a ScriptValue come out alike, and a nothing counts as empty.
 */
#include "script/ScriptClass.h"

#include "util/Numbers.h"

// The record's type must match before its data is cast. A wrapped instance gives what it refers to
// at this moment; other values pass through.
ScriptValue ScriptInstance::Present(const ScriptValue& value)
{
    const auto* const record = std::get_if<ScriptValue::Record>(&value.Held());
    return record && *record->type->type == typeid(ScriptInstance)
               ? static_cast<const ScriptInstance*>(record->data.get())->get()
               : value;
}

bool ScriptDetail::Take(const ScriptValue& value, std::string& out)
{
    double number = 0;
    if (!value.Get(number))
    {
        return value.IsNothing() || value.Get(out);
    }
    int64_t integer = 0;
    value.Get(integer);
    // Whole numbers lose their fraction: 3.0 becomes 3, while 2.5 keeps it.
    out = static_cast<double>(integer) == number ? ToText(integer) : ToText(number);
    return true;
}

bool ScriptDetail::Take(const ScriptValue& value, bool& out)
{
    return value.IsNothing() || value.Get(out);
}

bool ScriptDetail::Take(const ScriptValue& value, ScriptPairs& out)
{
    // Must start as true: PairsOf leaves it alone when the value is a Lua table.
    bool fits = true;
    out = PairsOf(value, fits);
    return fits;
}

ScriptValue::List ScriptDetail::ItemsOf(const ScriptValue& value, bool& fits)
{
    ScriptValue::List items;
    if (const auto* const table = value.As<const LuaTable*>())
    {
        return table->Items();
    }
    fits = value.Get(items) || value.IsNothing();
    return items;
}

ScriptPairs ScriptDetail::PairsOf(const ScriptValue& value, bool& fits)
{
    if (const auto* const table = value.As<const LuaTable*>())
    {
        return table->Pairs();
    }
    ScriptPairs pairs;
    fits = value.Get(pairs) || value.IsNothing();
    return pairs;
}

void ScriptDetail::ThrowUnfit(size_t argument, const ScriptType* wanted)
{
    // Arguments count from 0 in the code and from 1 in the message.
    throw ScriptArgumentError(fmt::format("argument {} is no {}", argument + 1, wanted->name));
}

void ScriptDetail::ThrowNoObject(const ScriptType* wanted)
{
    throw ScriptArgumentError(fmt::format("this is no {}, or it is gone", wanted->name));
}

// Fewer arguments pass; just a surplus throws.
void ScriptDetail::CheckCount(const ScriptValue::List& arguments, size_t parameters)
{
    if (arguments.size() > parameters)
    {
        throw ScriptArgumentError(fmt::format("{} arguments where {} are wanted", arguments.size(), parameters));
    }
}
