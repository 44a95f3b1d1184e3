#include "platform/http/WwwDownloadTask.h"

#include "core/SafeRun.h"
#include "engine/assets/Files.h"
#include "engine/base/Log.h"
#include "engine/net/WebRequest.h"
#include "platform/http/HttpUtil.h"

#include <algorithm>
#include <utility>

namespace Files = engine::Files;

WwwDownloadTask::WwwDownloadTask(std::string strFileName, std::string fileDownloadUrl, int64_t fileSize,
                                 SizeNotify appendSizeNotify, FinishNotify finishCB)
    : m_file(std::move(strFileName)), m_partFile(m_file + ".part"), m_url(std::move(fileDownloadUrl)),
      m_announcedSize(fileSize), m_appendSizeNotify(std::move(appendSizeNotify)), m_finishCB(std::move(finishCB))
{
}

WwwDownloadTask::~WwwDownloadTask() = default;

void WwwDownloadTask::Step()
{
    if (!m_request)
    {
        if (const std::string fault = Start(); !fault.empty())
        {
            Clear(fault);
        }
        return;
    }
    const bool isDone = m_request->IsDone();
    if (!isDone || m_request->Error().empty())
    {
        Report(std::min(m_request->Received(), m_announcedSize));
    }
    if (isDone)
    {
        Clear(m_request->Error().empty() ? TakePlace() : m_request->Error());
    }
}

std::string WwwDownloadTask::Start()
{
    if (!Files::IsOwn(m_partFile))
    {
        return "files of others stay as they are";
    }
    // What an earlier attempt has left may be part of another file.
    std::string fault = Files::Delete(m_partFile);
    if (fault.empty())
    {
        constexpr std::chrono::seconds LongestSilence(30); // on a poor line, where starting anew would never end
        m_request = std::make_unique<engine::WebRequest>(engine::WebRequest::Options{
            .url = m_url, .file = m_partFile, .timeout = LongestSilence, .largestBody = HttpUtil::LargestFile});
    }
    return fault;
}

std::string WwwDownloadTask::TakePlace() const
{
    return Files::Move(m_partFile, m_file);
}

/// Tells by how much the sum has changed.
void WwwDownloadTask::Report(int64_t received)
{
    const int64_t change = received - std::exchange(m_reported, received);
    if (change != 0 && m_appendSizeNotify)
    {
        SafeRun("telling of a download's progress", [&] { m_appendSizeNotify(change); });
    }
}

void WwwDownloadTask::Clear(const std::string& fault)
{
    m_isFinished = true;
    m_request.reset();
    if (!fault.empty())
    {
        engine::Log::Warning("Downloading {}: {}", m_url, fault);
        Report(0);
    }
    if (m_finishCB)
    {
        m_finishCB(fault.empty());
    }
}
