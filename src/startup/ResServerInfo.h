#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <vector>

/// The addresses of the version service: a setting, in the order in which they are tried.
namespace ResServerAddress
{
inline std::vector<std::string> Addresses;
}

/// When the installed package was built. Only whether two of these texts are equal matters.
namespace ResourceInfo
{
std::string Time();
}

/// The version service, and the version that the installed package has. Copies may go to worker threads.
struct ResServerInfo
{
    std::string serverDomainName;
    std::string serverReserveIp;
    std::string thirdServerIp;
    std::string channel;
    int32_t main = 0;
    int32_t sub = 0;
    int32_t third = 0;
    int32_t patch = 0;

    void init();

    /// Whether a file of the update may come from there: over https, from this machine, or as the setting says.
    bool MayDownloadFrom(const std::string& url) const;

    // These block.

    /// The address that answers; the last resort when none does.
    std::string getResServerUrl() const;
    /// Posts JSON and gives the answer; nothing after a failure.
    static std::optional<std::string> requestHttpServlet(const std::string& url, const std::string& content);
};
