#pragma once

#include "core/ScriptValue.h"

#include <cstdint>
#include <functional>
#include <string>
#include <string_view>
#include <tsl/ordered_map.h>

/// Plain web requests, most of them for scripts. Any thread. Files that are downloaded lie in the client's own folder.
namespace HttpUtil
{
inline constexpr int64_t LargestFile = INT32_MAX;
inline constexpr int64_t LargestText = 16 << 20;

/// In the order in which they were added.
using Parameters = tsl::ordered_map<std::string, std::string>;
/// The MD5 of the values, in the order of their names, and the secret.
std::string GetSign(const Parameters& parameters, std::string_view appSecret);
/// "a=1&b=2", as they are.
std::string GetContent(const Parameters& parameters);

/// True when the device is in a local network, which costs nothing by the byte.
bool IsWifi();

// These block until they are done.

/// Whether the address answers an empty request with status 200.
bool VerifyHttpUrl(const std::string& url);

using SizeNotify = std::function<void(int64_t)>;
/// Goes on with a file that is there already; a failure leaves what has come. Tells the size so far and what is new.
/// The digest is for the caller to check.
bool DownloadFile(const std::string& strFileName, const std::string& fileDownloadUrl, const std::string& fileMd5Value,
                  const SizeNotify& totalSizeNotify, const SizeNotify& appendSizeNotify);
/// The same from the first byte on.
bool NewDownloadFile(const std::string& strFileName, const std::string& fileDownloadUrl,
                     const std::string& fileMd5Value, const SizeNotify& totalSizeNotify,
                     const SizeNotify& appendSizeNotify);

// These too, but what they have to say comes to the main thread in a later frame.

using ValueNotify = std::function<void(const ScriptValue&)>;
struct DownLoadInfo
{
    std::string StrFileName;
    std::string FileDownloadUrl;
    ValueNotify AppendSizeNotify; // gets the bytes that have come since the last frame, as a number
    ValueNotify FinishCb;         // gets true or false
};
/// Goes on with a file that is there already; a failure deletes it.
void LuaDownloadFile(const DownLoadInfo& info);

struct RequestHttpInfo
{
    std::string Url;
    std::string Content;
    ValueNotify FinishCb; // gets the answer's text
};
/// Posts JSON; a failure gives "-1".
void RequestHttp(const RequestHttpInfo& info);
/// Posts a form; a failure gives nothing.
void Post(const RequestHttpInfo& info);

// The same three in the background.

void ThreadDownloadFile(const DownLoadInfo& info);
void ThreadRequestHttp(const RequestHttpInfo& info);
void ThreadPost(const RequestHttpInfo& info);
} // namespace HttpUtil
