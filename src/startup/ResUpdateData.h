#pragma once

#include "startup/ResVersion.h"

struct ResServerInfo;

/// The version of the resources in use, and its file "res.txt". Main thread only.
class ResUpdateData
{
public:
    ResVersion versionInfo;

    /// False for a file that isn't this package's, so that it must be damaged: then nobody knows the version. A missing
    /// one is fine, since the first start leaves none.
    bool Read(const std::string& buildTime);
    /// False when the file could not be written.
    bool Save() const;

    /// At start: another package than last time, or a newer one, brings its own version.
    void initLocalData(const ResServerInfo& package, const std::string& buildTime);
    /// An update has been installed. False when its version could not be saved.
    bool UpdateVersionInfo(const ResVersion& installed, const std::string& buildTime);

    /// "channel_1.2.3_4"
    std::string GetVersionInfo() const;
    /// "1.2.3.4"
    std::string GetResourceVersion() const;
};
