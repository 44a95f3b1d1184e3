#pragma once

#include "util/RecordFields.h"

#include <memory>
#include <string_view>

/// Attributes as tables write them, by the names that players see: "生命_1200;物理攻击_90".
namespace AttributeHelper
{
void FillFields(const RecordType& type, void* record, std::string_view text);

/// Sets the attributes that the text names and the record has; the others keep their values.
template <Record T>
void FillFromAttrInfo(T& record, std::string_view text)
{
    FillFields(RecordTypeOf<T>(), &record, text);
}
/// A new record of what the text names; none for an empty one.
template <Record T>
std::shared_ptr<T> ParseAttrInfo2Obj(std::string_view text)
{
    auto object = text.empty() ? nullptr : std::make_shared<T>();
    if (object)
    {
        FillFromAttrInfo(*object, text);
    }
    return object;
}
} // namespace AttributeHelper
