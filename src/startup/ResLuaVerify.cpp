/*
 * Brings the script files up to date with what the version service offers. Request gets a reply,
 * from the store or through a Question on a worker thread; Download fetches the file it names;
 * Place has it checked and stored on a worker thread, and then GameManager checks the scripts
 * again. That check may lead back to Request, and m_isArchivePlaced keeps this from going round
 * without the player. A step that fails ends in a box from which he can go on.
 */
#include "startup/ResLuaVerify.h"

#include "core/AppConst.h"
#include "core/ClientFolders.h"
#include "core/GameManager.h"
#include "core/UIThreadEventMgr.h"
#include "engine/assets/Archive.h"
#include "engine/assets/Digest.h"
#include "engine/assets/Files.h"
#include "engine/base/Log.h"
#include "platform/DeviceInfo.h"
#include "startup/ContinueBox.h"
#include "startup/ResDownload.h"
#include "startup/ResLink.h"
#include "startup/ResourceUpdateManager.h"
#include "startup/UIResUpdateLogic.h"
#include "tables/chineseString/ChineseString.h"
#include "ui/UIWaiting.h"
#include "util/CodeText.h"
#include "util/JsonRecord.h"

#include <boost/algorithm/string/replace.hpp>
#include <optional>
#include <stdexcept>
#include <utility>

using engine::Files::Path;
using MultiTasks::UIThreadEventMgr;

namespace
{

/// Puts what has come where it belongs; tells what the player reads when that fails. Worker thread.
std::optional<TextKey> PlaceFile(const std::string& file, const ResLuaVerifyResponse& reply)
{
    // The texts are compared as they are, so a digest in capitals would count as a damaged file.
    const std::string digest = engine::Digest::Md5OfFile(file).value_or("");
    if (digest != reply.md5Value)
    {
        engine::Log::Error("localMD5Value:{};md5Value:{};filePath:{};fileInfo:{}", digest, reply.md5Value, file,
                           engine::Files::Size(file));
        return TextKey::FileIsDamaged;
    }
    const std::string data = ClientFolders::Data();
    std::string fault;
    // The ending may stand anywhere in the name: "lua.zip" and "lua.zip.1" are both unpacked,
    // while "list.txt" is copied as it is.
    if (reply.fileName.find(".zip") == std::string::npos)
    {
        fault = engine::Files::Copy(file, data + reply.fileName);
    }
    else
    {
        // Unpacking goes to a folder of its own first, so that an archive that breaks off leaves
        // the scripts in use alone. It is emptied before, or leftovers would be moved along with
        // the new files.
        const Path unpacked = Path(data) / AppConst::TempFolder / "Lua";
        fault = engine::Files::EmptyFolder(unpacked);
        if (fault.empty())
        {
            fault = engine::Archive::Unpack(file, unpacked);
        }
        if (fault.empty())
        {
            fault = engine::Files::Move(unpacked, data);
        }
    }
    if (!fault.empty())
    {
        engine::Log::Error("Placing the scripts of {}: {}", file, fault);
        return TextKey::InstallationFailed;
    }
    return {};
}

} // namespace

// Reads the manager and asks the phone, so it is built on the main thread; the worker thread gets
// only the finished text.
ResLuaVerify::Question::Question(Type type, const std::vector<std::string>& failList, const std::string& action)
    : luaAction(action)
{
    request = Json::Write(Json::Object{
        {"channel", ResourceUpdateManager::Instance().Server().channel},
        {"type", static_cast<int32_t>(type)},
        {"cpuType", DeviceInfo::CpuType},
        {"deviceModel", DeviceInfo::DeviceModel},
        {"packageName", ResLink::GetPackageName()},
        {"failList", failList.empty() ? Json::Value() : Json::Value(Json::Array(failList.begin(), failList.end()))},
    });
}

ResLuaVerifyResponse ResLuaVerify::Question::Ask(std::string service) const
{
    // Works on the copy taken by value: an address ending in "/service" ends in "/lua" when
    // luaAction is "lua".
    boost::replace_all(service, "service", luaAction);
    const std::optional<Json::Object> reply =
        Json::ParseObject(ResServerInfo::requestHttpServlet(service, request).value_or(""));
    if (!reply)
    {
        throw std::runtime_error("no answer about the scripts");
    }
    ResLuaVerifyResponse response;
    JsonRecord::Update(RecordTypeOf<ResLuaVerifyResponse>(), &response, *reply);
    return response;
}

void ResLuaVerify::Keep(const Replies& replies)
{
    for (const auto& [type, reply] : replies)
    {
        m_replies[type] = reply;
    }
}

void ResLuaVerify::Request(Type type, std::vector<std::string> failList)
{
    const auto askAgain = [this, type, failList] { Request(type, failList); };
    // The exchange clears the mark, so this stops one round only. After an archive was placed and
    // the check still fails, the player is asked first; when he goes on, askAgain finds the mark
    // cleared and the archive is fetched again.
    if (type == Type::DOWNLOAD_LUAZIP && std::exchange(m_isArchivePlaced, false))
    {
        // The archive is there, and the files are still not what they should be.
        ShowContinueBox(Text(TextKey::UpdateFailed), askAgain);
        return;
    }
    UIWaiting::Show(ChineseCfgHelper::Instance().GetString("NET_CHECK_UPGRADE"));
    // Taken out of the map, so that a second try asks the server instead of meeting the same old
    // reply.
    const auto kept = m_replies.extract(type);
    const auto answered = [this, type, askAgain](const FP::Outcome<ResLuaVerifyResponse>& outcome)
    {
        const ResLuaVerifyResponse* const reply = outcome.left();
        if (!reply || !reply->result)
        {
            UIWaiting::Close();
            ShowContinueBox(Text(TextKey::UpdateFailed), askAgain);
            return;
        }
        Download(type, *reply);
    };
    if (kept)
    {
        // A kept reply takes the same way as a fresh one, with the same box when its result is
        // false.
        answered(FP::Outcome<ResLuaVerifyResponse>::Left(kept.mapped()));
        return;
    }
    const ResourceUpdateManager& manager = ResourceUpdateManager::Instance();
    // The question and the copy of the server are made here, before the worker starts. Finding the
    // address and asking both block, so both are left to the worker.
    UIThreadEventMgr::RunNonUITask([question = Question(type, failList, manager.GetUpdateVersion().luaAction),
                                    server = manager.Server()] { return question.Ask(server.getResServerUrl()); },
                                   answered);
}

void ResLuaVerify::Download(Type type, const ResLuaVerifyResponse& reply)
{
    ResourceUpdateManager& manager = ResourceUpdateManager::Instance();
    if (type == Type::DOWNLOAD_LUAZIP) // the list is too short for a bar
    {
        UIWaiting::Close();
        UIResUpdateLogic::Instance().ShowDownloadView(reply.downloadSize, Text(TextKey::DownloadingUpdate), true, "");
        manager.SetDownloading(true);
    }
    const ResDownload file{reply.fileName, reply.downloadPath, reply.backupDownloadPath, reply.downloadSize};
    const bool isStarted =
        file.Start(manager.Server(), [=, this](bool isLoaded)
                   { isLoaded ? Place(type, reply) : Retry(type, reply, Text(TextKey::DownloadFailed)); });
    // Start doesn't call finish when it returns false, so this is the only Retry for that case.
    if (!isStarted)
    {
        Retry(type, reply, Text(TextKey::DownloadFailed));
    }
}

void ResLuaVerify::Place(Type type, const ResLuaVerifyResponse& reply)
{
    // The path is worked out from the file name just as Download did, so both mean the same file.
    UIThreadEventMgr::RunNonUITask(
        [file = ResDownload{reply.fileName}.Path(), reply] { return PlaceFile(file, reply); },
        [=, this](const FP::Outcome<std::optional<TextKey>>& outcome)
        {
            // Two layers: no left value means that the work itself failed, and an empty option
            // inside it means that the file is in its place.
            const std::optional<TextKey> fault = outcome.left() ? *outcome.left() : TextKey::InstallationFailed;
            if (fault)
            {
                Retry(type, reply, Text(*fault));
                return;
            }
            ResourceUpdateManager::Instance().SetDownloading(false);
            UIWaiting::Close();
            // Set before the check below, because that may call Request again. Placing the list
            // clears it, as a new list starts a new round.
            m_isArchivePlaced = type == Type::DOWNLOAD_LUAZIP;
            GameFramework::GameManager::Instance()->CheckDownloadWithLuaZipFile();
        });
}

// Goes back to Download with the same reply, so a damaged file is fetched anew without asking the
// service again.
void ResLuaVerify::Retry(Type type, const ResLuaVerifyResponse& reply, const std::string& text)
{
    ResourceUpdateManager::Instance().SetDownloading(false);
    UIWaiting::Close();
    ShowContinueBox(text, [=, this] { Download(type, reply); });
}
