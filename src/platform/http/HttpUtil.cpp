#include "platform/http/HttpUtil.h"

#include "engine/assets/Digest.h"
#include "engine/assets/Files.h"
#include "engine/base/Device.h"
#include "engine/base/Folders.h"
#include "engine/base/Log.h"
#include "engine/base/Threads.h"
#include "engine/net/WebRequest.h"
#include "platform/http/ThreadCallBack.h"
#include "platform/http/WwwDownLoadFile.h"

#include <algorithm>
#include <memory>
#include <optional>
#include <vector>

namespace Files = engine::Files;
using engine::WebRequest;
using State = ThreadCallBack::State;

namespace
{

/// What went wrong, or nothing.
std::string ResultOf(const WebRequest& request)
{
    return request.Wait() ? request.Error() : "the client has ended";
}

std::optional<std::string> AnswerTo(const HttpUtil::RequestHttpInfo& info, std::string contentType)
{
    const WebRequest request({.url = info.Url,
                              .body = info.Content,
                              .contentType = std::move(contentType),
                              .largestBody = HttpUtil::LargestText});
    return ResultOf(request).empty() ? std::optional(request.Body()) : std::nullopt;
}

void Report(const HttpUtil::ValueNotify& callBack, const ScriptValue& result)
{
    if (callBack)
    {
        WwwDownLoadFile::AddThreadCallBack(std::make_shared<ThreadCallBack>(State::Final, callBack, result));
    }
}

/// Blocks until the file is there, and shows the request every now and then until it fails or is done. The result is
/// what went wrong.
std::string Download(const std::string& file, const std::string& url,
                     const std::function<void(const WebRequest&)>& look)
{
    if (!Files::IsInside(file, engine::Folders::PersistentData()))
    {
        return file + " is not the client's own";
    }
    std::string fault = Files::CreateFolder(std::filesystem::path(file).parent_path());
    if (!fault.empty())
    {
        return fault;
    }
    const WebRequest request({.url = url, .file = file, .largestBody = HttpUtil::LargestFile});
    while (!request.Wait(std::chrono::milliseconds(20)) && !engine::ThreadPool::ShouldJobEnd())
    {
        look(request);
    }
    fault = ResultOf(request);
    if (fault.empty())
    {
        look(request);
    }
    return fault;
}

} // namespace

std::string HttpUtil::GetSign(const Parameters& parameters, std::string_view appSecret)
{
    std::vector<Parameters::value_type> sorted(parameters.begin(), parameters.end());
    std::sort(sorted.begin(), sorted.end());
    std::string text;
    for (const auto& [name, value] : sorted)
    {
        text += value;
    }
    return engine::Digest::Md5(text.append(appSecret));
}

std::string HttpUtil::GetContent(const Parameters& parameters)
{
    std::string text;
    for (const auto& [name, value] : parameters)
    {
        text.append(text.empty() ? "" : "&").append(name).append("=").append(value);
    }
    return text;
}

bool HttpUtil::IsWifi()
{
    return engine::Device::Reach() == engine::NetworkReach::LocalNetwork;
}

bool HttpUtil::VerifyHttpUrl(const std::string& url)
{
    const WebRequest request({.url = url, .body = "", .contentType = "application/json", .largestBody = LargestText});
    const std::string fault = ResultOf(request);
    if (!fault.empty())
    {
        engine::Log::Error("VerifyHttpUrl error, {} {}, stack : {}", url, fault, engine::Log::CallerStack());
    }
    return fault.empty() && request.Status() == 200;
}

bool HttpUtil::DownloadFile(const std::string& strFileName, const std::string& fileDownloadUrl, const std::string&,
                            const SizeNotify& totalSizeNotify, const SizeNotify& appendSizeNotify)
{
    int64_t told = 0;
    const std::string fault = Download(strFileName, fileDownloadUrl,
                                       [&](const WebRequest& request)
                                       {
                                           const int64_t total = request.Received();
                                           const int64_t more = total - std::max(told, request.Kept());
                                           if (more <= 0)
                                           {
                                               return;
                                           }
                                           told = total;
                                           if (totalSizeNotify)
                                           {
                                               totalSizeNotify(total);
                                           }
                                           if (appendSizeNotify)
                                           {
                                               appendSizeNotify(more);
                                           }
                                       });
    if (!fault.empty())
    {
        engine::Log::Warning("ex:{}, downloading {}", fault, fileDownloadUrl);
    }
    return fault.empty();
}

bool HttpUtil::NewDownloadFile(const std::string& strFileName, const std::string& fileDownloadUrl,
                               const std::string& fileMd5Value, const SizeNotify& totalSizeNotify,
                               const SizeNotify& appendSizeNotify)
{
    if (const std::string fault = Files::Delete(strFileName); !fault.empty())
    {
        engine::Log::Warning("ex:{}, downloading {}", fault, fileDownloadUrl);
        return false;
    }
    return DownloadFile(strFileName, fileDownloadUrl, fileMd5Value, totalSizeNotify, appendSizeNotify);
}

void HttpUtil::LuaDownloadFile(const DownLoadInfo& info)
{
    const auto progress = std::make_shared<ThreadCallBack>(State::Waiting, info.AppendSizeNotify, int32_t(0));
    if (info.AppendSizeNotify)
    {
        WwwDownLoadFile::AddThreadCallBack(progress);
    }
    int64_t told = 0;
    const std::string fault = Download(info.StrFileName, info.FileDownloadUrl,
                                       [&](const WebRequest& request)
                                       {
                                           const int64_t total = request.Received();
                                           if (total != told)
                                           {
                                               progress->AddProgress(static_cast<int32_t>(total - told));
                                               told = total;
                                           }
                                       });
    if (!fault.empty())
    {
        engine::Log::Warning("ex:{}, downloading {}", fault, info.FileDownloadUrl);
        static_cast<void>(Files::Delete(info.StrFileName));
    }
    progress->Close();
    Report(info.FinishCb, fault.empty());
}

void HttpUtil::RequestHttp(const RequestHttpInfo& info)
{
    Report(info.FinishCb, AnswerTo(info, "application/json").value_or("-1"));
}

void HttpUtil::Post(const RequestHttpInfo& info)
{
    Report(info.FinishCb, AnswerTo(info, "application/x-www-form-urlencoded"));
}

void HttpUtil::ThreadDownloadFile(const DownLoadInfo& info)
{
    engine::ThreadPool::Run([info] { LuaDownloadFile(info); });
}

void HttpUtil::ThreadRequestHttp(const RequestHttpInfo& info)
{
    engine::ThreadPool::Run([info] { RequestHttp(info); });
}

void HttpUtil::ThreadPost(const RequestHttpInfo& info)
{
    engine::ThreadPool::Run([info] { Post(info); });
}
