#pragma once

#include <string>

/// The client's own folders. Full paths; any thread.
namespace ClientFolders
{
/// Where the client writes: scripts, downloads, unpacked tables. With a slash at the end.
std::string Data();
/// Resources that came after the installation. A file here goes before the packaged one. Without a slash.
std::string DownloadedResources();
/// What came with the application. With a slash at the end.
std::string Packaged();
} // namespace ClientFolders
