#pragma once

#include <functional>
#include <string>
#include <string_view>
#include <unordered_map>

/// Table files that the server has pushed in place of the packaged ones. They stay for the life of the process. Main
/// thread only.
class NetMsg_Config
{
public:
    /// The latest text of each pushed file, by file name in its exact letter case.
    static const std::unordered_map<std::string, std::string>& ServerConfigDic();
    /// The latest text of one file, or nothing.
    static const std::string* ServerText(const std::string& fileName);

    /// Has the action run whenever text of the file arrives. Only the first one that each edition of the tables
    /// registers for a file counts.
    static void AddAction(const std::string& fileName, std::function<void()> action);

    /// Takes a push in: keeps the texts and runs the files' actions.
    static void OnConfigData(int32_t nMsgId, std::string_view MsgData);
};
