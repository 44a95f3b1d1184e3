#pragma once

#include <cstdint>
#include <string>

/// What this build says of itself.
namespace ClientBuild
{
/// As the first screens show it; empty when the build hasn't written any.
std::string VersionText();
} // namespace ClientBuild

namespace ClientSvnRevNum
{
/// The revision of the sources; -1 when the build hasn't written any, 0 when that is no number.
int32_t GetSVNRevNumFileName();
} // namespace ClientSvnRevNum
