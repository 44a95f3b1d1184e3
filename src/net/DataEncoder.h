#pragma once

#include "util/RecordFields.h"

#include <string>
#include <string_view>

/// The digest by which an army's description tells that it arrived whole. It covers the fields that client and server
/// have agreed on, whatever their order.
namespace DataEncoder
{
/// The text that the digest is made of; nothing for a type whose fields have no text.
std::string CanonicalText(const RecordType& type, const void* record);
std::string Encode(const RecordType& type, const void* record);

/// 32 lower-case hexadecimal digits.
template <Record T>
std::string EncodeArmyInfo(const T& army)
{
    return Encode(RecordTypeOf<T>(), &army);
}

template <Record T>
bool VerifyArmyInfo(const T& army, std::string_view digest)
{
    return EncodeArmyInfo(army) == digest;
}
} // namespace DataEncoder
