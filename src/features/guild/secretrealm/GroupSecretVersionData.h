#pragma once

#include <string>

namespace GroupSecretVersionData
{
/// Which state of the realms' records the client has, as its requests tell the server. See GroupDataVersion.
std::string getVersionAsJson();
} // namespace GroupSecretVersionData
