/*
 * Converts between the text of table cells and the values of record fields. SetFromCell chooses by
 * the field's kind and hands simple values other than text to ToPrimitiveValue, while NameOf goes
 * the other way, from value to text.
 */
#include "util/FieldTypeHelper.h"

#include "engine/base/Log.h"

#include <boost/algorithm/string/replace.hpp>

bool FieldTypeHelper::ToPrimitiveValue(const FieldType& type, void* value, std::string_view text,
                                       std::string_view detail, bool mayLog)
{
    constexpr std::string_view Comma = "/comma";
    // Declared outside the block because text points into it until the end of the function.
    std::string replaced;
    if (text.find(Comma) != std::string_view::npos)
    {
        replaced = boost::replace_all_copy(std::string(text), Comma, ",");
        text = replaced;
    }
    const bool fits = SetText(type, value, text);
    if (!fits && mayLog)
    {
        engine::Log::Error("value  {}  e:  does not convert detail: {}", text, detail);
    }
    return fits;
}

std::string FieldTypeHelper::NameOf(const FieldType& type, const void* value)
{
    // An enumeration without names falls back to TextOf, like the other kinds.
    const EnumNames* names = type.Kind() == FieldKind::Enum ? static_cast<const EnumType&>(type).Names() : nullptr;
    return names ? names->Text(static_cast<int32_t>(IntegerOf(type, value))) : TextOf(type, value);
}

bool FieldTypeHelper::SetFromCell(const RecordField& field, void* record, std::string_view cell, bool mayLog)
{
    void* place = field.In(record);
    // Comes before the test for an empty cell: an empty cell empties a text but leaves other
    // fields as they are. "/comma" isn't replaced on this way; FillFromCsv has already done that.
    if (field.type->Kind() == FieldKind::Text)
    {
        static_cast<std::string*>(field.type->MakeValue(place))->assign(cell);
        return true;
    }
    if (cell.empty())
    {
        return true;
    }
    if (field.type->IsSimple())
    {
        return ToPrimitiveValue(*field.type, field.type->MakeValue(place), cell, {}, mayLog);
    }
    if (mayLog)
    {
        engine::Log::Error("BeanCopyUtil[fromCsv] a cell cannot fill this field errorType {}", field.name);
    }
    return false;
}
