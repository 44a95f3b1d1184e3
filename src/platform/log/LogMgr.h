#pragma once

#include <functional>
#include <string>

struct LogInterface;

struct SendLogResult
{
    bool BlnSuccess = false;
    std::string Result;
};

/// Posts reports to the log server.
namespace LogMgr
{
/// Fills the report and sends it in the background; the result comes to the main thread. Main thread only.
void SendLog(LogInterface& report, std::function<void(const SendLogResult&)> finished);

/// Posts a text as a gzip packet and blocks until the answer is there: its text, or "-1" after a failure.
std::string RequestHttpPost(const std::string& url, const std::string& content);
} // namespace LogMgr
