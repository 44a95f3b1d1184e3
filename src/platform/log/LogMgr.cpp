#include "platform/log/LogMgr.h"

#include "core/UIThreadEventMgr.h"
#include "engine/assets/Archive.h"
#include "engine/base/Log.h"
#include "engine/net/WebRequest.h"
#include "platform/PlatformHooks.h"
#include "platform/http/HttpUtil.h"
#include "platform/log/LogInterface.h"

#include <utility>

namespace
{

/// The server takes a report in silence.
SendLogResult ResultOf(const std::string& answer)
{
    if (answer.empty())
    {
        engine::Log::Info("Send Scusses!!!");
        return {true, "Send Scusses!!!"};
    }
    engine::Log::Warning("The log server has refused a report: {}", answer);
    return {false, answer};
}

} // namespace

void LogMgr::SendLog(LogInterface& report, std::function<void(const SendLogResult&)> finished)
{
    report.init();
    MultiTasks::UIThreadEventMgr::RunNonUITask(
        [url = PlatformHooks::Instance().logServerAddress(), content = report.getLogValue()]
        { return RequestHttpPost(url, content); },
        [finished = std::move(finished)](const auto& outcome)
        { finished(ResultOf(outcome.isLeft() ? *outcome.left() : "-1")); });
}

std::string LogMgr::RequestHttpPost(const std::string& url, const std::string& content)
{
    const engine::WebRequest request({.url = url,
                                      .body = engine::Archive::Gzip(content),
                                      .contentType = "application/json",
                                      .headers = {"Accept-Encoding: gzip"},
                                      .largestBody = HttpUtil::LargestText});
    if (!request.Wait() || !request.Error().empty())
    {
        engine::Log::Error("Reporting to {}: {}", url, request.Error());
        return "-1";
    }
    return request.Body();
}
