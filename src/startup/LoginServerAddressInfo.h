#pragma once

#include <cstdint>
#include <string>

/// Where the platform login goes: what the version service has named first, else the address of the settings. Main
/// thread only, but for HostNameToIP.
class LoginServerAddressInfo
{
public:
    static LoginServerAddressInfo& Instance();

    std::string Hostname = "loginserver";
    std::string Host; // empty until it is known
    int32_t Port = 0;

    /// A setting: host and port with a colon between them.
    static inline std::string DefaultAddress;

    /// Before each login: takes the default when nothing else has come. Tells the player when there is none.
    void ParseIpAndPort();
    /// Takes an address with its port, unless there is one already.
    void SetOnce(const std::string& address);

    /// The default address of "loginserver"; empty for any other name.
    static std::string GetServerIP(const std::string& hostName);
    /// The address that the system knows for a name. A name with several comes back as it is, as does what holds one
    /// already. Blocks, and throws for an unknown name. Any thread.
    static std::string HostNameToIP(const std::string& host);
};
