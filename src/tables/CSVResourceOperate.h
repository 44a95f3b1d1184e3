#pragma once

#include "core/PSingleton.h"

#include <string>
#include <vector>

/// Puts the data files of the indexed tables in their place at the first start, and again when one has gone. Main
/// thread only.
class CSVResourceOperate : public Singleton<CSVResourceOperate>
{
public:
    /// What the update screen shows at the beginning, while files are unpacked, and at the end. No tips change nothing.
    void SetProcessTips(const std::vector<std::string>& tips);

    /// Sends the tips with "UpdateMessage" and, whatever has become of it, "ResExtractEnd" at the end. What fails is
    /// tried again at the next start.
    void Unzip();

private:
    struct Job;
    void SendTip(size_t index) const;
    void Finish(const Job& job);

    std::vector<std::string> m_processTips;
};
