#pragma once

#include <string>

/// A path in the project's own folder.
std::string InSource(const std::string& path);
/// The packed content, as the client is shipped with it.
std::string PackagedContent();
