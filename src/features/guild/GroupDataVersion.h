#pragma once

#include <string>

namespace GroupDataVersion
{
/// Which state of the guild's records the client has, as its requests tell the server:
/// {"groupBaseData":0,"groupMemberData":0,"applyMemberData":0}
std::string getVersionAsJson();
} // namespace GroupDataVersion
