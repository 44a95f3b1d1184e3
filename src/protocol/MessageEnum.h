#pragma once

#include "util/EnumNames.h"

#include <google/protobuf/descriptor.h>
#include <google/protobuf/generated_enum_reflection.h>

/// Gives a generated enumeration its names, without a second list of them. The header that uses it declares
///
///     namespace Privilege
///     {
///     enum ArenaPrivilegeNames : int;
///     const EnumNames& NamesOfEnum(ArenaPrivilegeNames);
///     }
///
/// and one .cpp, which includes the generated header, has MESSAGE_ENUM_NAMES(Privilege, ArenaPrivilegeNames).
#define MESSAGE_ENUM_NAMES(Package, Enum)                                                                              \
    const EnumNames& Package::NamesOfEnum(Enum)                                                                        \
    {                                                                                                                  \
        static const EnumNames names = NamesOfMessageEnum(*google::protobuf::GetEnumDescriptor<Enum>());               \
        return names;                                                                                                  \
    }

inline EnumNames NamesOfMessageEnum(const google::protobuf::EnumDescriptor& descriptor)
{
    std::vector<std::string> names;
    std::vector<int32_t> values;
    for (int i = 0; i < descriptor.value_count(); ++i)
    {
        names.push_back(descriptor.value(i)->name());
        values.push_back(descriptor.value(i)->number());
    }
    return EnumNames(descriptor.name(), std::move(names), std::move(values));
}
