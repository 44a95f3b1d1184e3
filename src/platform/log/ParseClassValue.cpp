#include "platform/log/ParseClassValue.h"

#include "util/StringUtils.h"

ParseClassValue::Values ParseClassValue::ParseObjectValue(const RecordType& type, const void* record)
{
    Values values;
    for (const RecordField& field : type.Fields())
    {
        const void* const value = field.type->IsSimple() ? field.type->Value(field.In(record)) : nullptr;
        if (value)
        {
            values.emplace(field.name, TextOf(*field.type, value));
        }
    }
    return values;
}

std::string ParseClassValue::ParseLogTemplate(std::string_view logTemplate, const Values& values)
{
    std::string line;
    for (const std::string& piece : StringUtils::Split(logTemplate, '|'))
    {
        const auto value = values.find(piece);
        line.append(value == values.end() ? piece : value->second).append("|");
    }
    line.pop_back();
    return line;
}
