#pragma once

#include "core/PSingleton.h"
#include "startup/PatchRecord.h"
#include "startup/ResLuaVerify.h"
#include "startup/ResServerInfo.h"
#include "startup/ResUpdateData.h"
#include "startup/ResVersion.h"
#include "util/TextKey.h"

#include <cstdint>
#include <deque>
#include <string>
#include <vector>

/// Brings the installed resources to the version that the version service tells, and then the scripts. It ends with the
/// message "ResInitFinish". Main thread only.
class ResourceUpdateManager : public Singleton<ResourceUpdateManager>
{
public:
    /// From this total on, players who pay by the byte are asked first.
    static constexpr int64_t MB_SIZE_LIMIT = 3 << 20;

    /// Once, at start: reads what is installed and opens the update screen, which leads on from there.
    void Check();

    /// Asks for updates and installs them. What fails can be tried again by the player, from here on.
    void ProcessResUpdate();
    /// Fetches the list of the scripts or the archive with them; the list tells which ones are missing or changed.
    void RequestVerifyLua(ResLuaVerifyRequestType type, std::vector<std::string> failList = {});

    /// Has the next start bring the resources anew. Once for each version: what is still damaged then was made so.
    void RenewAtNextStart() const;

    /// Of the installed resources: "channel_1.2.3_4", and "1.2.3.4".
    std::string GetVersionInfo() const { return resUpdateData.GetVersionInfo(); }
    std::string GetResourceVersion() const { return resUpdateData.GetResourceVersion(); }

    /// What the service said last; empty before it has.
    const ResVersion& GetUpdateVersion() const { return currentVersion; }
    const std::string& GetLogServerAddress() const { return currentVersion.logServerAddress; }
    bool GetNoSdkLogin() const { return currentVersion.noSdkLogin; }
    const ResServerInfo& Server() const { return resServerInfo; }

    /// The update screen's bar follows the download meanwhile.
    bool IsDownloading() const { return bDownloading; }
    void SetDownloading(bool isDownloading) { bDownloading = isDownloading; }

private:
    struct Query;
    struct Answer;

    // At start
    void InitUpdateData();
    void ClearMainVersionRes();

    // The query
    std::string PackVersionInfo() const;
    void Take(const Answer& answer);
    void DecideDownload();

    // Each update in its turn
    void CheckNextDownload();
    void Download();
    void CheckFileMd5();
    void Patch();
    void FinishPatch();
    void ProcessDownloadException(TextKey cause);
    void ProcessPatchException(const std::string& fault);
    bool UpdateVersionInfo();
    static void ForgetOldResources();
    void SendResNextCheck();

    ResUpdateData resUpdateData;
    ResServerInfo resServerInfo;
    std::string buildTime;
    std::deque<ResVersion> updateVersionList; // that still have their turn
    ResVersion currentVersion;
    PatchRecord record;
    ResLuaVerify luaVerify;
    bool bDownloading = false;
    bool isNeedRestart = false; // new program libraries are installed
};
