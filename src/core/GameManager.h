#pragma once

#include "core/Manager.h"

#include <cstdint>
#include <functional>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace GameFramework
{

/// The manager "GameManager": sets the frame rate, and brings the packaged script files into the data folder and checks
/// them there. Each stage tells its outcome by a facade message.
class GameManager : public Manager
{
    COMPONENT(GameManager, Manager)

public:
    /// None until the launch has added it.
    static GameManager* Instance();

    /// The lines that the player reads during the extraction, in their order; an empty list changes nothing.
    void SetProcessTips(std::vector<std::string> tips);
    /// The empty text behind the last one.
    std::string getProcessTips(size_t index) const;

    /// Copies the packaged script files unless that was done before; then sends "UnzipCsvRes".
    void CheckExtractResource();
    /// Asks for a new file list ("VerifyLuaMapFail") or checks the files by the one that is there.
    void CheckDownloadWithLuaMapFile(bool isDownload);
    /// Ends as OnResourceInited does, or in "VerifyLuaFilesFail" with the paths of the files that are missing or
    /// changed.
    void CheckDownloadWithLuaZipFile();
    /// The resources are ready: sends "ResInitFinish".
    static void OnResourceInited();

    struct Entry
    {
        std::string path;
        std::string digest;
    };
    /// A line of the list of script files; nothing, and a line in the log, when it can't be read.
    static std::optional<Entry> ParseLine(std::string_view line);

    void OnWake() override;
    void OnDestroyed() override;

private:
    engine::Routine ExtractResource();
    engine::Routine CheckLuaFileLegal();

    std::vector<std::string> processTips;
};

} // namespace GameFramework
