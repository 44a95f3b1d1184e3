/*
 * Unpacks the files listed in the package into the download folder and then hands over to
 * GameManager. Unzip compares the stored version with the device's; if they differ it empties the
 * data folder, collects the missing files and starts a routine that copies them over several
 * frames. Both ways end in CopyFilesFinish, the one place that stores the version.
 */
#include "startup/AssetResourceOperate.h"

#include "core/AppFacade.h"
#include "core/ClientFolders.h"
#include "core/CoreHooks.h"
#include "core/GameManager.h"
#include "core/SafeRun.h"
#include "engine/assets/Files.h"
#include "engine/assets/SafePath.h"
#include "engine/base/Device.h"
#include "engine/base/Preferences.h"
#include "engine/phone/Phone.h"
#include "ui/UIManager.h"
#include "util/Format.h"
#include "util/Numbers.h"
#include "util/StringUtils.h"

#include <chrono>
#include <numeric>

using GameFramework::AppFacade;
using GameFramework::GameManager;

namespace
{

constexpr std::string_view AB_FILE_INFO = "abfiles.txt";
constexpr std::string_view VersionKey = "ASSETS_VERSION";
constexpr std::chrono::milliseconds LongestWork{50}; // in one frame

void ShowProgress(int64_t percentage)
{
    AppFacade::Instance().SendMessageCommand(GameFramework::FrameworkNoticeConst::UPDATE_MESSAGE,
                                             FormatText("解压资源中{0}%，请耐心等待", percentage));
}

// Returns the fault as text; an empty one means that the file was written.
std::string Write(const std::string& name, const std::string& bytes)
{
    return engine::Files::Write(ClientFolders::DownloadedResources() + "/" + name, bytes);
}

} // namespace

bool AssetResourceOperate::CheckVersion() const
{
    return engine::Preferences::GetText(VersionKey) == engine::Device::Version();
}

void AssetResourceOperate::ForgetVersion() const
{
    engine::Preferences::Delete(VersionKey);
}

void AssetResourceOperate::SaveVersion() const
{
    engine::Preferences::SetText(VersionKey, engine::Device::Version());
    engine::Preferences::Save();
}

void AssetResourceOperate::Unzip()
{
    if (!CheckVersion())
    {
        // A fault here is only logged, and the copying goes on. The emptying must come before
        // FilesToCopy, which leaves out what it still finds on the disk.
        if (const std::string fault = engine::Files::EmptyFolder(ClientFolders::Data()); !fault.empty())
        {
            engine::Log::Error("删除文件夹出现异常:{}", fault);
        }
        if (std::vector<File> files = FilesToCopy(); !files.empty())
        {
            UIManager::Instance().StartRoutine(CopyFiles(std::move(files)));
            return;
        }
    }
    CopyFilesFinish();
}

// Reads lines of the form name=size: "ui/a.ab=120" gives the name "ui/a.ab" and the size 120.
// Lines without a sign or a readable number are passed over, and a list that can't be loaded
// counts as empty. The name must pass IsSafePath before it is joined to the folder.
std::vector<AssetResourceOperate::File> AssetResourceOperate::FilesToCopy()
{
    std::vector<File> files;
    for (const std::string& line : StringUtils::Split(LoadAssetFile(std::string(AB_FILE_INFO)).value_or(""), '\n'))
    {
        const size_t sign = line.find('=');
        const std::optional<int32_t> size =
            sign == std::string::npos ? std::nullopt : TryParseInt(StringUtils::Trim(line.substr(sign + 1)));
        const std::string name = line.substr(0, sign);
        if (size && engine::IsSafePath(name) &&
            !engine::Files::Exists(ClientFolders::DownloadedResources() + "/" + name))
        {
            files.push_back({name, *size});
        }
    }
    return files;
}

std::optional<std::string> AssetResourceOperate::LoadAssetFile(const std::string& path)
{
    // Stays without a value unless the call gets as far as the assignment.
    std::optional<std::string> bytes;
    SafeRun("reading a packaged file",
            [&] { bytes = engine::Phone::Call("com.quillmere.AssetLoad", "loadAssetFile", {path}); });
    return bytes;
}

// Takes the list by value, since the routine goes on after Unzip has returned. The sizes serve the
// percentage alone.
engine::Routine AssetResourceOperate::CopyFiles(std::vector<File> files)
{
    using Clock = std::chrono::steady_clock;
    const int64_t total = std::accumulate(files.begin(), files.end(), int64_t(0),
                                          [](int64_t sum, const File& file) { return sum + file.size; });
    int64_t handled = 0;
    ShowProgress(0);
    co_await engine::NextFrame();
    Clock::time_point start = Clock::now();
    for (const File& file : files)
    {
        if (const std::optional<std::string> bytes = LoadAssetFile(file.name))
        {
            // Tries the same bytes again after each answer of the player, until Write reports no
            // fault.
            for (std::string fault; !(fault = Write(file.name, *bytes)).empty();)
            {
                engine::Log::Error("Copying the packaged resources: {}", fault);
                co_await AskToRetry("资源文件解压失败，请检查存储空间后重试");
            }
        }
        // Counts a file that couldn't be loaded too, so that the percentage still reaches its end.
        handled += file.size;
        if (Clock::now() - start >= LongestWork)
        {
            // With 30 of 120 handled this shows 25. The multiplication comes first, as 30 / 120
            // would be 0 in whole numbers.
            ShowProgress(total == 0 ? 0 : handled * 100 / total);
            co_await engine::NextFrame();
            start = Clock::now();
        }
    }
    co_await engine::NextFrame();
    CopyFilesFinish();
}

void AssetResourceOperate::CopyFilesFinish()
{
    // Comes after the last file: a start that breaks off earlier leaves the old version stored,
    // and the next Unzip begins again.
    SaveVersion();
    GameManager::Instance()->CheckExtractResource();
}
