#include "startup/ResourceUpdateManager.h"

#include "core/AppConst.h"
#include "core/AppFacade.h"
#include "core/AssetManager.h"
#include "core/ClientFolders.h"
#include "core/GameManager.h"
#include "core/LocalDataMgr.h"
#include "core/UIThreadEventMgr.h"
#include "engine/assets/Digest.h"
#include "engine/assets/Files.h"
#include "engine/base/Log.h"
#include "engine/base/Preferences.h"
#include "net/NetworkSettings.h"
#include "platform/DeviceInfo.h"
#include "platform/http/HttpUtil.h"
#include "platform/log/LogService.h"
#include "startup/AssetResourceOperate.h"
#include "startup/ConnectFail.h"
#include "startup/ContinueBox.h"
#include "startup/LoginServerAddressInfo.h"
#include "startup/ResDownload.h"
#include "startup/ResLink.h"
#include "startup/ResUpdate.h"
#include "startup/UIResUpdateLogic.h"
#include "tables/TableText.h"
#include "tables/chineseString/ChineseString.h"
#include "ui/UIWaiting.h"
#include "util/CodeText.h"
#include "util/Format.h"
#include "util/JsonRecord.h"
#include "util/Numbers.h"
#include "util/StringUtils.h"

#include <algorithm>
#include <boost/algorithm/string/case_conv.hpp>
#include <numeric>
#include <stdexcept>

using namespace GameFramework;
using MultiTasks::UIThreadEventMgr;

namespace
{

// What the folders of the update were last emptied for.
constexpr std::string_view ClearVersionKey = "CLEAR_VERSION";
constexpr std::string_view PackageTimeKey = "PACKAGE_RES_TIME";
constexpr std::string_view RenewedVersionKey = "RENEWED_VERSION";

constexpr std::string_view FirstRunKey = "FirstRun";

ResVersion ReadVersion(const std::string& text, const std::string& localScripts)
{
    const std::optional<Json::Object> object = Json::ParseObject(text);
    if (!object || !object->contains("luaFileMd5"))
    {
        throw std::runtime_error("the version service's answer can't be read");
    }
    ResVersion version;
    JsonRecord::Update(RecordTypeOf<ResVersion>(), &version, *object);
    version.isNeedDownloadLua = version.luaFileMd5 != localScripts;
    return version;
}

} // namespace

struct ResourceUpdateManager::Answer
{
    std::deque<ResVersion> versions;
    ResLuaVerify::Replies scripts;
    std::string loginHost; // of the first version that names one
    int32_t loginPort = 0;
};

/// All that a worker thread needs to ask.
struct ResourceUpdateManager::Query
{
    ResServerInfo server;
    std::string request;
    bool isLoginServerKnown = !LoginServerAddressInfo::Instance().Host.empty(); // looking it up may take seconds
    bool keepsLoginName = NetworkSettings::Instance().useTls;                   // a certificate names the host
    std::string scriptList = ClientFolders::Data().append(AppConst::LuaMapFile);
    ResLuaVerify::Question list{ResLuaVerifyRequestType::DOWNLOAD_LUAFILE, {}, {}};
    ResLuaVerify::Question archive{ResLuaVerifyRequestType::DOWNLOAD_LUAZIP, {}, {}};

    /// Throws when there is no answer that can be read.
    Answer Ask()
    {
        const std::string service = server.getResServerUrl();
        const std::optional<std::string> reply = ResServerInfo::requestHttpServlet(service, request);
        if (!reply || *reply == "-1")
        {
            throw std::runtime_error("Connect Login Server Fail 1!");
        }
        Answer answer;
        const std::string localScripts = engine::Digest::Md5OfFile(scriptList).value_or("");
        for (const std::string& text : StringUtils::Split(*reply, '@'))
        {
            if (!StringUtils::Trim(text).empty())
            {
                answer.versions.push_back(ReadVersion(text, localScripts));
            }
        }
        if (!isLoginServerKnown)
        {
            FindLoginServer(answer);
        }
        if (!answer.versions.empty())
        {
            AskForScripts(service, answer);
        }
        return answer;
    }

private:
    void FindLoginServer(Answer& answer) const
    {
        for (const ResVersion& version : answer.versions)
        {
            const std::vector<std::string> address = StringUtils::Split(version.loginServerDomain, ':');
            if (address.size() >= 2)
            {
                answer.loginHost = keepsLoginName ? address[0] : LoginServerAddressInfo::HostNameToIP(address[0]);
                answer.loginPort = ParseInt(address[1]);
                return;
            }
        }
    }

    /// Ahead of the check that may need them. Without an answer it asks again.
    void AskForScripts(const std::string& service, Answer& answer)
    {
        list.luaAction = archive.luaAction = answer.versions.front().luaAction;
        try
        {
            answer.scripts[ResLuaVerifyRequestType::DOWNLOAD_LUAFILE] = list.Ask(service);
            answer.scripts[ResLuaVerifyRequestType::DOWNLOAD_LUAZIP] = archive.Ask(service);
        }
        catch (const std::exception& fault)
        {
            engine::Log::Warning("Asking for scripts ahead: {}", fault.what());
        }
    }
};

// --- at start

void ResourceUpdateManager::Check()
{
    InitUpdateData();
    UIResUpdateLogic::Instance().ShowNoProgressBarView();
}

void ResourceUpdateManager::InitUpdateData()
{
    *this = {};
    LoginServerAddressInfo::Instance() = {};
    buildTime = ResourceInfo::Time();
    const bool isFreshStart = engine::Preferences::GetText(PackageTimeKey) != buildTime || ResUpdate::IsBrokenOff() ||
                              !resUpdateData.Read(buildTime);
    if (isFreshStart)
    {
        ClearMainVersionRes(); // before any table is read, since the old package's would go first
    }
    resServerInfo.init();
    resUpdateData.initLocalData(resServerInfo, buildTime);
    LogService::Init();
    if (!isFreshStart && engine::Preferences::GetInt(ClearVersionKey) != resUpdateData.versionInfo.main)
    {
        ClearMainVersionRes();
    }
    engine::Preferences::SetText(PackageTimeKey, buildTime);
    engine::Preferences::SetInt(ClearVersionKey, resUpdateData.versionInfo.main);
    engine::Preferences::Save();
}

void ResourceUpdateManager::ClearMainVersionRes()
{
    ResUpdate::CleanUp();
    if (const std::string fault = engine::Files::EmptyFolder(ClientFolders::DownloadedResources()); !fault.empty())
    {
        engine::Log::Error("删除文件夹出现异常:{}", fault);
    }
    AssetResourceOperate::Instance().ForgetVersion();
    AssetManager::Reset();
}

void ResourceUpdateManager::RenewAtNextStart() const
{
    if (engine::Preferences::GetText(RenewedVersionKey) != GetVersionInfo())
    {
        engine::Preferences::SetText(RenewedVersionKey, GetVersionInfo());
        engine::Preferences::Delete(PackageTimeKey);
    }
}

// --- the query

void ResourceUpdateManager::ProcessResUpdate()
{
    UIWaiting::Show(ChineseCfgHelper::Instance().GetString("NET_CHECK_UPGRADE"));
    if (LocalDataMgr::GetString(FirstRunKey).empty())
    {
        LocalDataMgr::SetString(FirstRunKey, "1");
    }
    UIThreadEventMgr::RunNonUITask([query = Query{.server = resServerInfo, .request = PackVersionInfo()}]() mutable
                                   { return query.Ask(); },
                                   [this](const FP::Outcome<Answer>& outcome)
                                   {
                                       UIWaiting::Close();
                                       if (const Answer* const answer = outcome.left())
                                       {
                                           Take(*answer);
                                           DecideDownload();
                                           return;
                                       }
                                       engine::Log::Warning("Asking for updates: {}", FP::ErrorText(*outcome.right()));
                                       ConnectFail::FailToConnectServer();
                                   });
}

std::string ResourceUpdateManager::PackVersionInfo() const
{
    const ResVersion& local = resUpdateData.versionInfo;
    return Json::Write(Json::Object{{"channel", local.channel},
                                    {"main", local.main},
                                    {"sub", local.sub},
                                    {"third", local.third},
                                    {"patch", local.patch},
                                    {"package", ResLink::GetPackageName()},
                                    {"cpuType", DeviceInfo::CpuType},
                                    {"deviceModel", DeviceInfo::DeviceModel}});
}

void ResourceUpdateManager::Take(const Answer& answer)
{
    updateVersionList = answer.versions;
    luaVerify = {};
    luaVerify.Keep(answer.scripts);
    LoginServerAddressInfo& login = LoginServerAddressInfo::Instance();
    if (login.Host.empty() && !answer.loginHost.empty())
    {
        AppConst::SocketAddress = login.Host = answer.loginHost;
        AppConst::SocketPort = login.Port = answer.loginPort;
    }
    if (!updateVersionList.empty())
    {
        currentVersion = updateVersionList.front();
        LogService::LogFirstOpen();
    }
}

void ResourceUpdateManager::DecideDownload()
{
    const auto isUpdate = [](const ResVersion& version) { return version.update == "1"; };
    if (std::none_of(updateVersionList.begin(), updateVersionList.end(), isUpdate))
    {
        CheckNextDownload();
        return;
    }
    bDownloading = true;
    const int64_t total = std::accumulate(updateVersionList.begin(), updateVersionList.end(), int64_t(0),
                                          [](int64_t sum, const ResVersion& version) { return sum + version.size; });
    UIResUpdateLogic::Instance().ShowDownloadView(total, Text(TextKey::DownloadingUpdate), true, "");
    if (total >= MB_SIZE_LIMIT && !HttpUtil::IsWifi())
    {
        ShowContinueBox(Text(TextKey::AskToUseMobileData), [this] { CheckNextDownload(); });
        return;
    }
    CheckNextDownload();
}

// --- each update in its turn

void ResourceUpdateManager::CheckNextDownload()
{
    while (!updateVersionList.empty())
    {
        currentVersion = std::move(updateVersionList.front());
        updateVersionList.pop_front();
        const ResVersion& next = currentVersion;
        if (next.update != "1")
        {
            continue;
        }
        if (next.patchInstall == PatchInstall::PATCH_LINK)
        {
            ResLink::ResLinkProcess(next.url, next.tips, next.force, next.reward);
            return;
        }
        engine::Log::Info("{}.{}.{}.{}.{}", next.name, next.main, next.sub, next.third, next.patch);
        Download();
        return;
    }
    // A later update's failure may have taken the place of the question.
    isNeedRestart ? ScriptsPatch::AskToRestart() : SendResNextCheck();
}

void ResourceUpdateManager::Download()
{
    const ResVersion& next = currentVersion;
    record.NotifyPatchStart(next.size, GetVersionInfo());
    const ResDownload archive{next.name, next.cdnDownloadUrl, next.cdnBackupDownloadUrl, next.size};
    if (!archive.Start(resServerInfo, [this](bool isLoaded)
                       { isLoaded ? CheckFileMd5() : ProcessDownloadException(TextKey::DownloadFailed); }))
    {
        ProcessDownloadException(TextKey::DownloadCantStart);
    }
}

void ResourceUpdateManager::CheckFileMd5()
{
    const auto isWhole = [file = ResDownload{currentVersion.name}.Path(), md5 = currentVersion.md5]
    { return boost::to_upper_copy(engine::Digest::Md5OfFile(file).value_or("")) == md5; };
    UIThreadEventMgr::RunNonUITask(
        isWhole, [this](const FP::Outcome<bool>& outcome)
        { outcome.left() && *outcome.left() ? Patch() : ProcessDownloadException(TextKey::FileIsDamaged); });
}

void ResourceUpdateManager::Patch()
{
    const int32_t kind = currentVersion.patchInstall;
    if (kind == PatchInstall::PATCH_APK)
    {
        UIWaiting::Show(ChineseCfgHelper::Instance().GetString("EXTRACT_RESOURCE"));
    }
    const auto install = [kind, archive = ResDownload{currentVersion.name}.Path()]
    {
        std::string fault = ResUpdate::Unpack(archive);
        const bool isResources = kind != PatchInstall::PATCH_CODE && kind != PatchInstall::PATCH_APK;
        if (fault.empty() && isResources)
        {
            fault = ResUpdate::ResPatchInstall();
        }
        if (isResources || !fault.empty())
        {
            ResUpdate::CleanUp();
        }
        return fault;
    };
    UIThreadEventMgr::RunNonUITask(install,
                                   [this](const FP::Outcome<std::string>& outcome)
                                   {
                                       UIWaiting::Close();
                                       const std::string fault =
                                           outcome.left() ? *outcome.left() : FP::ErrorText(*outcome.right());
                                       fault.empty() ? FinishPatch() : ProcessPatchException(fault);
                                   });
}

/// The archive is unpacked, and resources are in their places.
void ResourceUpdateManager::FinishPatch()
{
    switch (currentVersion.patchInstall)
    {
    case PatchInstall::PATCH_CODE:
        if (const std::string fault = ScriptsPatch::NotifyDLLInstall(); !fault.empty())
        {
            ProcessPatchException(fault);
            return;
        }
        isNeedRestart = true;
        UpdateVersionInfo();
        ScriptsPatch::AskToRestart();
        break;
    case PatchInstall::PATCH_APK:
        if (!ResAPK::NotifyApkInstall())
        {
            return;
        }
        break;
    default:
        if (UpdateVersionInfo())
        {
            ResUpdate::FinishInstallation();
        }
        ForgetOldResources();
    }
    record.NotifyPatchFinish();
    CheckNextDownload();
}

bool ResourceUpdateManager::UpdateVersionInfo()
{
    const bool isSaved = resUpdateData.UpdateVersionInfo(currentVersion, buildTime);
    // What is there now belongs to this version, so the next start leaves it.
    engine::Preferences::SetInt(ClearVersionKey, resUpdateData.versionInfo.main);
    engine::Preferences::Save();
    return isSaved;
}

/// What was read before the update comes from the new files from now on.
void ResourceUpdateManager::ForgetOldResources()
{
    AssetManager::Reset();
    TableText::BeginEdition();
}

void ResourceUpdateManager::ProcessDownloadException(TextKey cause)
{
    ResUpdate::CleanUp();
    record.NotifyPatchFail(Text(cause));
    engine::Log::Warning("{}", FormatText(Text(TextKey::UpdateFailedBecause), Text(cause)));
    ShowContinueBox(Text(TextKey::UpdateFailed), [this] { ProcessResUpdate(); });
}

void ResourceUpdateManager::ProcessPatchException(const std::string& fault)
{
    record.NotifyPatchFail(fault);
    engine::Log::Warning("{}{}", Text(TextKey::InstallationFailedBecause), fault);
    ShowContinueBox(Text(TextKey::InstallationFailed), [this] { ProcessResUpdate(); });
}

// --- the scripts

void ResourceUpdateManager::SendResNextCheck()
{
    bDownloading = false;
    if (currentVersion.luaVerifySwitch)
    {
        GameManager::Instance()->CheckDownloadWithLuaMapFile(currentVersion.isNeedDownloadLua);
        return;
    }
    AppFacade::Instance().SendMessageCommand(FrameworkNoticeConst::RES_INIT_FINISH);
}

void ResourceUpdateManager::RequestVerifyLua(ResLuaVerifyRequestType type, std::vector<std::string> failList)
{
    luaVerify.Request(type, std::move(failList));
}
