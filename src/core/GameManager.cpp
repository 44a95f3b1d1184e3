#include "core/GameManager.h"

#include "core/AppConst.h"
#include "core/AppFacade.h"
#include "core/ClientFolders.h"
#include "core/CoreHooks.h"
#include "engine/App.h"
#include "engine/assets/Digest.h"
#include "engine/assets/Files.h"
#include "engine/assets/SafePath.h"
#include "engine/base/Log.h"
#include "engine/scene/SceneObject.h"
#include "engine/time/Clock.h"
#include "util/StringUtils.h"

#include <algorithm>

using engine::Files::Path;

namespace GameFramework
{

namespace
{

void Send(std::string_view message, const ScriptValue& body = {})
{
    AppFacade::Instance().SendMessageCommand(message, body);
}

/// Up to the first empty one.
std::vector<std::string> LinesOf(const std::string& text)
{
    std::vector<std::string> lines;
    for (const std::string& line : StringUtils::Split(text, '\n'))
    {
        const std::string_view content = StringUtils::Trim(line);
        if (content.empty())
        {
            break;
        }
        lines.emplace_back(content);
    }
    return lines;
}

/// False, with a log line, when it did not work.
bool Succeeded(const std::string& error)
{
    if (!error.empty())
    {
        engine::Log::Error("Extracting the packaged scripts: {}", error);
    }
    return error.empty();
}

constexpr const char* ExtractionFailed = "资源文件解压失败，请重试";

} // namespace

COMPONENT_TYPE(GameManager) {}

GameManager* GameManager::Instance()
{
    return AppFacade::Instance().GetManager<GameManager>(ManagerName::Game);
}

void GameManager::OnWake()
{
    Owner()->SurviveSceneLoads();
    engine::App::SetScreenAwake(true);
    engine::Clock::SetTargetFrameRate(AppConst::GameFrameRate);
}

void GameManager::OnDestroyed()
{
    engine::Log::Info("~GameManager was destroyed");
}

void GameManager::SetProcessTips(std::vector<std::string> tips)
{
    if (!tips.empty())
    {
        processTips = std::move(tips);
    }
}

std::string GameManager::getProcessTips(size_t index) const
{
    return index < processTips.size() ? processTips[index] : std::string();
}

std::optional<GameManager::Entry> GameManager::ParseLine(std::string_view line)
{
    std::string clear(line);
    if (AppConst::LuaByteMode)
    {
        clear = CoreHooks::Instance().decipher(clear, AppConst::EncryptPassword);
    }
    std::vector<std::string> parts = StringUtils::Split(clear, '|');
    if (parts.size() != 2 || !engine::IsSafePath(parts[0]))
    {
        engine::Log::Error("The list of script files has a bad line");
        return std::nullopt;
    }
    return Entry{std::move(parts[0]), std::move(parts[1])};
}

void GameManager::CheckExtractResource()
{
    const std::string data = ClientFolders::Data();
    // The list is written last, so where it stands everything does.
    if (engine::Files::FolderExists(Path(data) / AppConst::LuaRootDir) &&
        engine::Files::Exists(Path(data) / AppConst::LuaMapFile))
    {
        Send(FrameworkNoticeConst::UNZIP_CSV_RES);
        return;
    }
    StartRoutine(ExtractResource());
}

engine::Routine GameManager::ExtractResource()
{
    const Path from = ClientFolders::Packaged();
    const Path to = ClientFolders::Data();
    Send(FrameworkNoticeConst::UPDATE_MESSAGE, getProcessTips(0));
    std::optional<std::string> list;
    while (!(list = engine::Files::Read(from / AppConst::LuaMapFile)))
    {
        engine::Log::Error("There is no packaged list of script files");
        co_await AskToRetry(ExtractionFailed);
    }

    const std::vector<std::string> lines = LinesOf(*list);
    const size_t filesPerTip = processTips.empty() ? 0 : lines.size() / processTips.size();
    size_t filesSinceTip = std::min<size_t>(filesPerTip, 1);
    size_t tip = 1;
    for (const std::string& line : lines)
    {
        if (filesSinceTip == filesPerTip && tip < processTips.size())
        {
            Send(FrameworkNoticeConst::UPDATE_MESSAGE, getProcessTips(tip++));
            filesSinceTip = 0;
        }
        ++filesSinceTip;
        if (const std::optional<Entry> entry = ParseLine(line))
        {
            while (!Succeeded(engine::Files::Copy(from / entry->path, to / entry->path)))
            {
                co_await AskToRetry(ExtractionFailed);
            }
            co_await engine::EndOfFrame();
        }
    }
    while (!Succeeded(engine::Files::Write(to / AppConst::LuaMapFile, *list)))
    {
        co_await AskToRetry(ExtractionFailed);
    }
    co_await engine::Seconds(0.1f);
    Send(FrameworkNoticeConst::UNZIP_CSV_RES);
}

void GameManager::CheckDownloadWithLuaMapFile(bool isDownload)
{
    if (isDownload)
    {
        Send(FrameworkNoticeConst::VERIFY_LUA_MAP_FAIL);
        return;
    }
    CheckDownloadWithLuaZipFile();
}

void GameManager::CheckDownloadWithLuaZipFile()
{
    StartRoutine(CheckLuaFileLegal());
}

void GameManager::OnResourceInited()
{
    Send(FrameworkNoticeConst::RES_INIT_FINISH);
}

engine::Routine GameManager::CheckLuaFileLegal()
{
    const Path data = ClientFolders::Data();
    const std::vector<std::string> lines = LinesOf(engine::Files::Read(data / AppConst::LuaMapFile).value_or(""));
    const CoreHooks& hooks = CoreHooks::Instance();
    hooks.showProgress(static_cast<int32_t>(lines.size()) + 1, "检查资源完整性...");
    co_await engine::EndOfFrame();

    std::vector<std::string> illegalFiles;
    bool hasEntry = false;
    for (const std::string& line : lines)
    {
        const std::optional<Entry> entry = ParseLine(line);
        if (!entry)
        {
            continue;
        }
        hasEntry = true;
        if (engine::Digest::Md5OfFile(data / entry->path) != entry->digest)
        {
            illegalFiles.push_back(entry->path);
        }
        hooks.addProgress(1);
        co_await engine::EndOfFrame();
    }
    if (!hasEntry)
    {
        illegalFiles.emplace_back(AppConst::LuaMapFile);
    }
    hooks.addProgress(1);
    co_await engine::EndOfFrame();
    if (illegalFiles.empty())
    {
        OnResourceInited();
    }
    else
    {
        Send(FrameworkNoticeConst::VERIFY_LUA_FILES_FAIL, illegalFiles);
    }
}

} // namespace GameFramework
