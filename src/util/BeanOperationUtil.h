#pragma once

#include "util/BeanCopyUtil.h"

#include <memory>
#include <string>
#include <string_view>
#include <vector>

/// Sums over the numeric fields of attribute records: 32-bit and 64-bit integers and reals.
namespace BeanOperationUtil
{

/// Adds to every numeric field the field of the same name of the other record, times the factor 1 or -1.
void AddFields(const RecordType& toType, void* to, const RecordType& otherType, const void* other, int32_t factor);
/// Raises every numeric field by so many 10,000ths as the other record's field of the same name says.
void RaiseFields(const RecordType& toType, void* to, const RecordType& otherType, const void* other);
std::vector<std::string> PositiveFields(const RecordType& type, const void* record,
                                        const std::vector<std::string>& skip);
float ValueByName(const RecordType& type, const void* record, std::string_view name);

/// A copy of the base with the addend's values added; both stay as they are.
template <Record T, Record Other>
std::shared_ptr<T> PlusAllFiledValue(const T& base, const Other& addend)
{
    auto sum = BeanCopyUtil::Clone(base);
    AddFields(RecordTypeOf<T>(), sum.get(), RecordTypeOf<Other>(), &addend, 1);
    return sum;
}

template <Record T, Record Other>
std::shared_ptr<T> MinusAllFiledValue(const T& base, const Other& subtrahend)
{
    auto difference = BeanCopyUtil::Clone(base);
    AddFields(RecordTypeOf<T>(), difference.get(), RecordTypeOf<Other>(), &subtrahend, -1);
    return difference;
}

/// A copy of the base that is stronger: a bonus of 2500 makes a value a quarter more.
template <Record T, Record Other>
std::shared_ptr<T> RaiseAllFiledValue(const T& base, const Other& bonus)
{
    auto raised = BeanCopyUtil::Clone(base);
    RaiseFields(RecordTypeOf<T>(), raised.get(), RecordTypeOf<Other>(), &bonus);
    return raised;
}

/// The names of the numeric fields above 0, in their order, without those to skip.
template <Record T>
std::vector<std::string> GetPositiveValueDiscription(const T& record, const std::vector<std::string>& skip = {})
{
    return PositiveFields(RecordTypeOf<T>(), &record, skip);
}

/// The value of a numeric field; 0 when there is none of that name.
template <Record T>
float GetValueByName(const T& record, std::string_view name)
{
    return ValueByName(RecordTypeOf<T>(), &record, name);
}

} // namespace BeanOperationUtil
