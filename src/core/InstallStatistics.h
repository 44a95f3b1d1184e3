#pragma once

#include "engine/scene/Routine.h"

#include <functional>
#include <string>

/// Tells a statistics service of each new installation.
struct InstallStatistics
{
    /// Settings of the build, and facts that the platform knows.
    static InstallStatistics& Instance();
    std::string address; // with a slash at the end; empty: there is no such service
    std::string signingValue;
    std::function<std::string()> deviceId = [] { return std::string(); };
    std::function<std::string()> systemVersion = [] { return std::string(); };

    /// Sends the one request of this installation, unless it was tried before, whatever became of it.
    static engine::Routine Send();
    std::string Url() const;
};
