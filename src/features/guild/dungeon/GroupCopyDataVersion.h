#pragma once

#include <string>

namespace GroupCopyDataVersion
{
/// Which state of the dungeon's records the client has, as its requests tell the server. See GroupDataVersion.
std::string getVersionAsJson();
} // namespace GroupCopyDataVersion
