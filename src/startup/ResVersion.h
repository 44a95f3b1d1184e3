#pragma once

#include "util/RecordFields.h"

#include <cstdint>
#include <string>

/// How an update is installed.
namespace PatchInstall
{
inline constexpr int32_t PATCH_RES = 0;  // resources; also any other number
inline constexpr int32_t PATCH_CODE = 1; // program libraries
inline constexpr int32_t PATCH_APK = 2;  // a whole new package
inline constexpr int32_t PATCH_LINK = 3; // a page to open
} // namespace PatchInstall

/// What the version service says about one version of the game; also the version that is installed here.
struct ResVersion
{
    std::string update; // "1": to be downloaded and installed
    std::string channel;
    int32_t main = 0;
    int32_t sub = 0;
    int32_t third = 0;
    int32_t patch = 0;
    std::string time; // of the installed package's build, in the local record only

    std::string cdnDownloadUrl;
    std::string cdnBackupDownloadUrl;
    std::string md5; // of the archive, in upper case
    int64_t size = 0;
    std::string name; // of the archive
    int32_t patchInstall = PatchInstall::PATCH_RES;

    // Shown with a page to open
    std::string tips;
    bool force = false; // whoever doesn't want it can't play
    std::string url;
    std::string reward;

    std::string loginServerDomain; // host and port
    std::string logServerAddress;
    bool noSdkLogin = false;
    std::string checkServerURL;
    std::string checkServerPayURL;
    std::string backUrl;
    std::string paySyncURL;

    std::string luaAction; // takes the place of "service" in the address that tells where scripts are
    bool luaVerifySwitch = false;
    std::string luaFileMd5;         // of the list of script files
    bool isNeedDownloadLua = false; // that list isn't the one here
};
// Without isNeedDownloadLua, which is the client's own.
RECORD_FIELDS(ResVersion, update, channel, main, sub, third, patch, time, cdnDownloadUrl, cdnBackupDownloadUrl, md5,
              size, name, patchInstall, tips, force, url, reward, loginServerDomain, logServerAddress, noSdkLogin,
              checkServerURL, checkServerPayURL, backUrl, paySyncURL, luaAction, luaVerifySwitch, luaFileMd5)
