#include "platform/http/WwwDownLoadFile.h"

#include "core/SafeRun.h"
#include "platform/http/ThreadCallBack.h"

#include <algorithm>
#include <mutex>
#include <utility>

namespace
{

engine::Ref<WwwDownLoadFile> g_instance;

using CallBacks = std::vector<std::shared_ptr<ThreadCallBack>>;

std::mutex g_callBackLock;
CallBacks g_callBacks;

CallBacks WaitingCallBacks()
{
    const std::lock_guard lock(g_callBackLock);
    return g_callBacks;
}

void Remove(const std::shared_ptr<ThreadCallBack>& callBack)
{
    const std::lock_guard lock(g_callBackLock);
    std::erase(g_callBacks, callBack);
}

/// Without any lock, since a callback may start the next request.
void CallBack()
{
    for (const std::shared_ptr<ThreadCallBack>& callBack : WaitingCallBacks())
    {
        const std::optional<ThreadCallBack::Report> report = callBack->Take();
        if (report && report->isLast)
        {
            Remove(callBack);
        }
        if (report && callBack->CallBack())
        {
            SafeRun("reporting from a worker thread", [&] { callBack->CallBack()(report->value); });
        }
    }
}

} // namespace

COMPONENT_TYPE(WwwDownLoadFile)
{
    type.Group(engine::FrameGroup::Services);
}

WwwDownLoadFile* WwwDownLoadFile::Instance()
{
    return g_instance.Get();
}

void WwwDownLoadFile::DownloadFile(std::string strFileName, std::string fileDownloadUrl, int64_t fileSize,
                                   WwwDownloadTask::SizeNotify appendSizeNotify, WwwDownloadTask::FinishNotify finishCb)
{
    m_taskList.push_back(std::make_shared<WwwDownloadTask>(std::move(strFileName), std::move(fileDownloadUrl), fileSize,
                                                           std::move(appendSizeNotify), std::move(finishCb)));
}

void WwwDownLoadFile::AddThreadCallBack(const std::shared_ptr<ThreadCallBack>& callBack)
{
    const std::lock_guard lock(g_callBackLock);
    if (std::find(g_callBacks.begin(), g_callBacks.end(), callBack) == g_callBacks.end())
    {
        g_callBacks.push_back(callBack);
    }
}

void WwwDownLoadFile::OnWake()
{
    g_instance = this;
}

void WwwDownLoadFile::OnFrame()
{
    CallBack();
    // A callback may ask for another download.
    for (const auto& task : std::vector(m_taskList))
    {
        SafeRun("downloading a file", [&] { task->Step(); });
    }
    std::erase_if(m_taskList, [](const auto& task) { return task->IsFinish(); });
}

void WwwDownLoadFile::OnDestroyed()
{
    const CallBacks forgotten = []
    {
        const std::lock_guard lock(g_callBackLock);
        return std::exchange(g_callBacks, {});
    }();
}
