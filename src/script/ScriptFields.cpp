/*
 * Converts between the fields of records and script values by walking the field's FieldType. Read
 * and Write choose by its kind and call themselves for the parts of lists and maps. Get reads
 * straight from the record, while Set writes into a separate new field and assigns that at the
 * end, so a value that doesn't fit leaves the record as it was.
 */
#include "script/ScriptFields.h"

#include "script/ScriptClass.h"

namespace
{

// The owner is handed down unchanged through lists and maps, so that records found deep inside
// still know what keeps them alive and whether they may be changed.
ScriptValue Read(const ScriptValue::Record& owner, const FieldType& type, const void* field)
{
    // A field may hold no value at all, which scripts see as nothing.
    const void* const value = type.Value(field);
    if (!value)
    {
        return {};
    }
    switch (type.Kind())
    {
    case FieldKind::Bool:
        return *static_cast<const bool*>(value);
    case FieldKind::Text:
        return *static_cast<const std::string*>(value);
    case FieldKind::Float:
    case FieldKind::Double:
        return RealOf(type, value);
    case FieldKind::UInt64:
        return *static_cast<const uint64_t*>(value);
    case FieldKind::List:
    {
        const auto& list = static_cast<const ListType&>(type);
        ScriptValue::List items;
        for (size_t i = 0; i < list.Size(value); ++i)
        {
            items.push_back(Read(owner, list.Element(), list.At(value, i)));
        }
        return items;
    }
    case FieldKind::Map:
    {
        const auto& map = static_cast<const MapType&>(type);
        ScriptPairs pairs;
        map.Each(value, [&](const void* key, const void* mapped)
                 { pairs.items.emplace_back(Read(owner, map.Key(), key), Read(owner, map.Mapped(), mapped)); });
        return pairs;
    }
    case FieldKind::Record:
        // Shares the owner's count but points at the inner record, so holding the inner one keeps
        // the outer alive. The const_cast gives no right to write: readOnly is carried along, and
        // Set checks it.
        return ScriptValue(ScriptValue::Record{std::shared_ptr<void>(owner.data, const_cast<void*>(value)),
                                               &static_cast<const RecordFieldType&>(type).Class(), owner.readOnly});
    case FieldKind::Other:
        return {};
    default:
        return IntegerOf(type, value);
    }
}

/// Into a new field.
bool Write(const FieldType& type, void* field, const ScriptValue& value)
{
    // Nothing always fits and leaves the new field as New made it, so setting a field to nothing
    // resets it to that state.
    if (value.IsNothing())
    {
        return true;
    }
    bool fits = true;
    switch (type.Kind())
    {
    case FieldKind::Bool:
        return value.Get(*static_cast<bool*>(type.MakeValue(field)));
    case FieldKind::Text:
        return ScriptDetail::Take(value, *static_cast<std::string*>(type.MakeValue(field)));
    case FieldKind::List:
    {
        const ScriptValue::List items = ScriptDetail::ItemsOf(value, fits);
        const auto& list = static_cast<const ListType&>(type);
        void* const target = type.MakeValue(field);
        for (const ScriptValue& item : items)
        {
            fits = Write(list.Element(), list.Append(target), item) && fits;
        }
        return fits;
    }
    case FieldKind::Map:
    {
        const ScriptPairs pairs = ScriptDetail::PairsOf(value, fits);
        const auto& map = static_cast<const MapType&>(type);
        void* const target = type.MakeValue(field);
        for (const auto& [key, mapped] : pairs.items)
        {
            // The key is written into a field of its own, since Insert needs it complete.
            const std::shared_ptr<void> newKey = map.Key().New();
            fits = Write(map.Key(), newKey.get(), key) && fits;
            void* const place = map.Insert(target, newKey.get());
            // Without a place the mapped value is passed over, and this doesn't count as a misfit.
            fits = (!place || Write(map.Mapped(), place, mapped)) && fits;
        }
        return fits;
    }
    case FieldKind::Record:
    {
        const auto* const record = std::get_if<ScriptValue::Record>(&value.Held());
        const auto& recordType = static_cast<const RecordFieldType&>(type);
        // The classes must be equal; a record of another class is refused even if its fields are
        // alike.
        if (!record || *record->type->type != *recordType.Class().type)
        {
            return false;
        }
        // By value, since only some fields could share the record.
        void* const target = type.MakeValue(field);
        for (const RecordField& inner : recordType.Record().Fields())
        {
            inner.type->Assign(inner.In(target), inner.In(record->data.get()));
        }
        return true;
    }
    case FieldKind::Other:
        return false;
    default:
    {
        double number = 0;
        int64_t integer = 0;
        // Both readings must succeed whatever the kind; the kind then decides which of the two is
        // stored.
        fits = value.Get(number) && value.Get(integer);
        if (fits && (type.Kind() == FieldKind::Float || type.Kind() == FieldKind::Double))
        {
            SetReal(type, type.MakeValue(field), number);
        }
        else if (fits)
        {
            SetInteger(type, type.MakeValue(field), integer);
        }
        return fits;
    }
    }
}

} // namespace

ScriptValue ScriptFields::Get(const ScriptValue::Record& record, const RecordField& field)
{
    return Read(record, *field.type, field.In(static_cast<const void*>(record.data.get())));
}

bool ScriptFields::Set(const ScriptValue::Record& record, const RecordField& field, const ScriptValue& value)
{
    const std::shared_ptr<void> written = field.type->New();
    // The order matters: a record that can't be changed is refused before any conversion, and
    // Assign runs only once the whole value has fitted.
    return !record.readOnly && Write(*field.type, written.get(), value) &&
           field.type->Assign(field.In(record.data.get()), written.get());
}
