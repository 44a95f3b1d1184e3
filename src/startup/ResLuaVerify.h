#pragma once

#include "startup/ResServerInfo.h"
#include "util/RecordFields.h"

#include <cstdint>
#include <map>
#include <string>
#include <vector>

enum class ResLuaVerifyRequestType : int32_t
{
    DOWNLOAD_LUAFILE = 1, // the list of the script files
    DOWNLOAD_LUAZIP = 2,  // the archive with all of them
};

/// Where the version service has one of the two.
struct ResLuaVerifyResponse
{
    bool result = false; // it has
    std::string downloadPath;
    std::string backupDownloadPath;
    std::string md5Value; // in lower case
    int64_t downloadSize = 0;
    std::string fileName; // with ".zip" in it: to be unpacked
};
RECORD_FIELDS(ResLuaVerifyResponse, result, downloadPath, backupDownloadPath, md5Value, downloadSize, fileName)

/// Fetches script files when those that are here differ from the version's list. Main thread only, but for Ask.
class ResLuaVerify
{
public:
    using Type = ResLuaVerifyRequestType;
    using Replies = std::map<Type, ResLuaVerifyResponse>;

    /// A question to the version service, for a worker thread.
    struct Question
    {
        std::string luaAction;
        std::string request;

        Question(Type type, const std::vector<std::string>& failList, const std::string& luaAction);
        /// Blocks; throws when there is no answer that can be read.
        ResLuaVerifyResponse Ask(std::string service) const;
    };

    /// Replies that came ahead; each serves once.
    void Keep(const Replies& replies);

    /// Gets the list or the archive, puts the files in their places and has them all checked again. What fails can be
    /// tried again by the player.
    void Request(Type type, std::vector<std::string> failList);

private:
    void Download(Type type, const ResLuaVerifyResponse& reply);
    void Place(Type type, const ResLuaVerifyResponse& reply);
    void Retry(Type type, const ResLuaVerifyResponse& reply, const std::string& text);

    Replies m_replies;
    bool m_isArchivePlaced = false; // and the files were not found good since
};
