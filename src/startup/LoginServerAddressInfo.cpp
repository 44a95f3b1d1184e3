/*
 * Keeps the login server's host and port for the platform login. The first address to arrive
 * stays: SetOnce ignores later ones, and ParseIpAndPort brings in the default only while Host is
 * empty. HostNameToIP stands apart from this and touches none of the shared fields.
 */
#include "startup/LoginServerAddressInfo.h"

#include "ui/GameUtil.h"
#include "util/CodeText.h"
#include "util/Numbers.h"
#include "util/StringUtils.h"

#include <boost/asio/io_context.hpp>
#include <boost/asio/ip/tcp.hpp>
#include <regex>

LoginServerAddressInfo& LoginServerAddressInfo::Instance()
{
    static LoginServerAddressInfo info;
    return info;
}

void LoginServerAddressInfo::ParseIpAndPort()
{
    if (!Host.empty() || Hostname.empty())
    {
        return;
    }
    SetOnce(GetServerIP(Hostname));
    if (Host.empty())
    {
        GameUtil::ShowError(Text(TextKey::ServerAddressIsMissing));
    }
}

void LoginServerAddressInfo::SetOnce(const std::string& address)
{
    const std::vector<std::string> parts = StringUtils::Split(address, ':');
    // "host:7000" gives the host "host" and the port 7000. Text without a colon has one part and
    // changes nothing, so a later address can still be taken.
    if (Host.empty() && parts.size() >= 2)
    {
        Host = parts[0];
        Port = ParseInt(parts[1]);
    }
}

std::string LoginServerAddressInfo::GetServerIP(const std::string& hostName)
{
    return hostName == "loginserver" ? DefaultAddress : std::string();
}

std::string LoginServerAddressInfo::HostNameToIP(const std::string& host)
{
    // Each number is 250 to 255, 200 to 249 or at most 199. The search accepts an address anywhere
    // in the text.
    static const std::regex address(R"(((25[0-5]|2[0-4]\d|1?\d?\d)\.){3}(25[0-5]|2[0-4]\d|1?\d?\d))");
    if (std::regex_search(host, address))
    {
        return host;
    }
    boost::asio::io_context io;
    // This overload throws when it fails and otherwise returns at least one place, so the first
    // can be read without a check.
    const auto places = boost::asio::ip::tcp::resolver(io).resolve(host, "");
    // The first of several may be silent: whoever connects by the name goes on to the next.
    return places.size() > 1 ? host : places->endpoint().address().to_string();
}
