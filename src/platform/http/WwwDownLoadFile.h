#pragma once

#include "engine/scene/Component.h"
#include "platform/http/WwwDownloadTask.h"

#include <memory>
#include <string>
#include <vector>

class ThreadCallBack;

/// Sits on the boot object: downloads files and brings the reports of worker threads to the main thread.
class WwwDownLoadFile : public engine::Component
{
    COMPONENT(WwwDownLoadFile, engine::Component)

public:
    /// None until the boot object has started the client.
    static WwwDownLoadFile* Instance();

    /// Downloads in the background and replaces a file that is there already. What appendSizeNotify gets adds up to the
    /// bytes received so far, and to 0 after a failure. A download that grows beyond its announced size fails; 0
    /// announces none.
    void DownloadFile(std::string strFileName, std::string fileDownloadUrl, int64_t fileSize,
                      WwwDownloadTask::SizeNotify appendSizeNotify, WwwDownloadTask::FinishNotify finishCb);

    /// The callback is called on the main thread, as its state says. Any thread; one that waits already is not added
    /// again.
    static void AddThreadCallBack(const std::shared_ptr<ThreadCallBack>& callBack);

    void OnWake() override;
    void OnFrame() override;
    void OnDestroyed() override;

private:
    std::vector<std::shared_ptr<WwwDownloadTask>> m_taskList;
};
