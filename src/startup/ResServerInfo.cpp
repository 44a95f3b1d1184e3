/*
 * Knows the version service's addresses and the package's version, decides from where updates may
 * be downloaded, and posts questions to the service. The other methods work with the addresses
 * that init has stored, so it comes first.
 */
#include "startup/ResServerInfo.h"

#include "engine/assets/Assets.h"
#include "engine/base/Log.h"
#include "engine/net/WebRequest.h"
#include "platform/http/HttpUtil.h"
#include "tables/VersionInfo/VersionInfo.h"
#include "util/StringUtils.h"

#include <boost/asio/ip/address.hpp>

namespace
{

constexpr std::string_view PlainHttp = "http://";

bool IsThisMachine(std::string_view url)
{
    url.remove_prefix(PlainHttp.size());
    const std::string_view authority = url.substr(0, url.find_first_of("/?#\\"));
    if (authority.find('@') != std::string_view::npos)
    {
        return false; // what looks like the host may be a user's name
    }
    const std::string host(authority.substr(0, authority.find(':')));
    boost::system::error_code error;
    // The left side fills the error, so it has to be read after it. Any address of the loopback
    // range counts, not only 127.0.0.1.
    return host == "localhost" || (boost::asio::ip::make_address_v4(host, error).is_loopback() && !error);
}

} // namespace

std::string ResourceInfo::Time()
{
    const std::shared_ptr<const engine::TextAsset> text = engine::Assets::BuiltInText("ResourceInfo");
    return text ? std::string(StringUtils::Trim(text->Text())) : "0001-01-01 00:00:00";
}

void ResServerInfo::init()
{
    if (ResServerAddress::Addresses.empty())
    {
        engine::Log::Error("不存在版本认证服地址");
    }
    std::vector<std::string> addresses = ResServerAddress::Addresses;
    // Makes the three accesses below valid for any length of the setting: one address leaves the
    // other two empty, and a fourth is dropped.
    addresses.resize(3);
    serverDomainName = addresses[0];
    serverReserveIp = addresses[1];
    thirdServerIp = addresses[2];

    if (const auto package = VersionInfoHelper::GetVersionInfoCfg())
    {
        channel = package->channel;
        main = package->main;
        sub = package->sub;
        third = package->third;
        patch = package->patch;
    }
}

bool ResServerInfo::MayDownloadFrom(const std::string& url) const
{
    // Plain http from another machine passes only when the first address of the setting is itself
    // plain http.
    return url.starts_with("https://") ||
           (url.starts_with(PlainHttp) && (serverDomainName.starts_with(PlainHttp) || IsThisMachine(url)));
}

std::string ResServerInfo::getResServerUrl() const
{
    if (!serverDomainName.empty())
    {
        for (const std::string& address : {serverDomainName, serverReserveIp})
        {
            if (!address.empty() && HttpUtil::VerifyHttpUrl(address))
            {
                return address;
            }
        }
    }
    // The third address is given without being tried. The result can be empty when the setting is,
    // and requestHttpServlet then returns nothing.
    return thirdServerIp.empty() ? serverReserveIp : thirdServerIp;
}

std::optional<std::string> ResServerInfo::requestHttpServlet(const std::string& url, const std::string& content)
{
    if (url.empty())
    {
        return std::nullopt; // no server has answered
    }
    const engine::WebRequest request(
        {.url = url, .body = content, .contentType = "application/json", .largestBody = HttpUtil::LargestText});
    if (request.Wait() && request.Error().empty())
    {
        return request.Body();
    }
    engine::Log::Warning("requestHttpServlet fail:{}", request.Error());
    return std::nullopt;
}
