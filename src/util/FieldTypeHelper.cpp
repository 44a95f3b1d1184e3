#include "util/FieldTypeHelper.h"

#include "engine/base/Log.h"

#include <boost/algorithm/string/replace.hpp>

void FieldTypeHelper::ToPrimitiveValue(const FieldType& type, void* value, std::string_view text,
                                       std::string_view detail)
{
    constexpr std::string_view Comma = "/comma";
    std::string replaced;
    if (text.find(Comma) != std::string_view::npos)
    {
        replaced = boost::replace_all_copy(std::string(text), Comma, ",");
        text = replaced;
    }
    if (!SetText(type, value, text))
    {
        engine::Log::Error("value  {}  e:  does not convert detail: {}", text, detail);
    }
}

void FieldTypeHelper::SetFromCell(const RecordField& field, void* record, std::string_view cell)
{
    void* place = field.In(record);
    if (field.type->Kind() == FieldKind::Text)
    {
        static_cast<std::string*>(field.type->MakeValue(place))->assign(cell);
    }
    else if (!field.type->IsSimple() && !cell.empty())
    {
        engine::Log::Error("BeanCopyUtil[fromCsv] a cell cannot fill this field errorType {}", field.name);
    }
    else if (!cell.empty())
    {
        ToPrimitiveValue(*field.type, field.type->MakeValue(place), cell);
    }
}
