#pragma once

#include <string>

/// A path in the project's own folder.
std::string InSource(const std::string& path);
/// The packed content, as the client is shipped with it.
std::string PackagedContent();
/// A path as one word for the shell, whatever signs it has.
std::string ForShell(const std::string& path);
