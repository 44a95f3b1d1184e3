/*
 * Does arithmetic between two attribute records, whose types may differ. ForEachPair matches their
 * numeric fields by name and hands each pair to AddValue or RaiseValue, which write the result
 * into the first record. ValueByName reads a single field as a float, and PositiveFields uses it
 * to choose its names.
 */
#include "util/BeanOperationUtil.h"

#include <algorithm>

namespace
{

/// Integers wrap around at the ends of their type, as everywhere in the attribute sums.
void AddValue(const FieldType& type, void* value, const FieldType& otherType, const void* other, int32_t factor)
{
    // The target's kind decides how to count, whatever the kind of the other value.
    if (type.Kind() == FieldKind::Float || type.Kind() == FieldKind::Double)
    {
        SetReal(type, value, RealOf(type, value) + factor * RealOf(otherType, other));
        return;
    }
    // Unsigned, because signed overflow is undefined. A factor of -1 becomes 2^64 - 1, so 12 and 5
    // give 12 + (2^64 - 5), which wraps to 7.
    const uint64_t addend = static_cast<uint64_t>(IntegerOf(otherType, other)) * static_cast<uint64_t>(factor);
    const auto sum = static_cast<int64_t>(static_cast<uint64_t>(IntegerOf(type, value)) + addend);
    // Narrowed here so that 32-bit fields wrap at their own end: 2147483647 plus 1 becomes
    // -2147483648.
    SetInteger(type, value, type.Kind() == FieldKind::Int32 ? static_cast<int32_t>(sum) : sum);
}

void RaiseValue(const FieldType& type, void* value, const FieldType& otherType, const void* other)
{
    constexpr int64_t Whole = 10'000;
    if (type.Kind() == FieldKind::Float || type.Kind() == FieldKind::Double)
    {
        // A value of 200 with a bonus of 2500 becomes 200 * 1.25 = 250.
        SetReal(type, value, RealOf(type, value) * (1 + RealOf(otherType, other) / Whole));
        return;
    }
    const int64_t present = IntegerOf(type, value);
    // Multiplies before it divides, or bonuses below 10,000 would come to nothing. The raise is
    // cut towards zero: 15 with 2500 gives 37500 / 10000 = 3, so 18.
    SetInteger(type, value, present + present * static_cast<int64_t>(RealOf(otherType, other)) / Whole);
}

/// The numeric fields that both records have by name: change(type, value, type of the other, the other's value).
template <class Change>
void ForEachPair(const RecordType& toType, void* to, const RecordType& otherType, const void* other, Change change)
{
    // Walks the other record, so fields that only the target has keep their values.
    for (const RecordField& otherField : otherType.Fields())
    {
        const RecordField* field = otherField.type->IsNumeric() ? toType.Find(otherField.name) : nullptr;
        const void* value = otherField.type->Value(otherField.In(other));
        if (field && field->type->IsNumeric() && value)
        {
            change(*field->type, field->type->MakeValue(field->In(to)), *otherField.type, value);
        }
    }
}

} // namespace

void BeanOperationUtil::AddFields(const RecordType& toType, void* to, const RecordType& otherType, const void* other,
                                  int32_t factor)
{
    // ForEachPair passes four arguments, so the factor is bound here.
    ForEachPair(toType, to, otherType, other, [factor](auto&&... values) { AddValue(values..., factor); });
}

void BeanOperationUtil::RaiseFields(const RecordType& toType, void* to, const RecordType& otherType, const void* other)
{
    ForEachPair(toType, to, otherType, other, RaiseValue);
}

std::vector<std::string> BeanOperationUtil::PositiveFields(const RecordType& type, const void* record,
                                                           const std::vector<std::string>& skip)
{
    std::vector<std::string> names;
    for (const RecordField& field : type.Fields())
    {
        // ValueByName gives 0 for fields that aren't numeric or have no value, so these drop out
        // too.
        if (ValueByName(type, record, field.name) > 0 && std::ranges::find(skip, field.name) == skip.end())
        {
            names.push_back(field.name);
        }
    }
    return names;
}

float BeanOperationUtil::ValueByName(const RecordType& type, const void* record, std::string_view name)
{
    const RecordField* field = type.Find(name);
    const void* value = field && field->type->IsNumeric() ? field->type->Value(field->In(record)) : nullptr;
    // A float holds integers exactly only up to 2^24: 16777217 reads as 16777216.
    return value ? static_cast<float>(RealOf(*field->type, value)) : 0;
}
