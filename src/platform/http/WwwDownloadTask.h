#pragma once

#include <cstdint>
#include <functional>
#include <memory>
#include <string>

namespace engine
{
class WebRequest;
}

/// One download of WwwDownLoadFile. The file takes its place once it is complete.
class WwwDownloadTask
{
public:
    using SizeNotify = std::function<void(int64_t)>;
    using FinishNotify = std::function<void(bool)>;

    WwwDownloadTask(std::string strFileName, std::string fileDownloadUrl, int64_t fileSize, SizeNotify appendSizeNotify,
                    FinishNotify finishCB);
    ~WwwDownloadTask();

    /// Once a frame, until it has finished.
    void Step();
    bool IsFinish() const { return m_isFinished; }

private:
    std::string Start();
    std::string TakePlace() const;
    void Report(int64_t received);
    void Clear(const std::string& fault);

    const std::string m_file;
    const std::string m_partFile;
    const std::string m_url;
    const int64_t m_announcedSize; // 0: none
    const SizeNotify m_appendSizeNotify;
    const FinishNotify m_finishCB;
    std::unique_ptr<engine::WebRequest> m_request;
    int64_t m_reported = 0;
    bool m_isFinished = false;
};
