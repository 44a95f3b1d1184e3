#pragma once

#include <cstdint>
#include <functional>
#include <string>

struct ResServerInfo;

/// A file that the version service offers.
struct ResDownload
{
    std::string name;
    std::string url;
    std::string backupUrl; // tried once when the first one fails
    int64_t size = 0;

    /// Where it is stored.
    std::string Path() const;
    /// Downloads it and moves the update screen's bar. False, and finish isn't called, when it can't even begin. Main
    /// thread only.
    bool Start(const ResServerInfo& server, std::function<void(bool isLoaded)> finish) const;
};
