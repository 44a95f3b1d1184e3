#pragma once

#include <string>

/// Lines for developers that the player types into the world channel: "* rewardInfo 6".
class ChatLocalCommond
{
public:
    /// False for a line that the client doesn't know: it is for the server.
    static bool ExecuteCommond(const std::string& content);
};

/// The same on the server's side.
class NetMsg_GM
{
public:
    /// Once per login: what the server has done, and what it wants the player to know.
    static void Init();
    static void SendMsgGMCommand(const std::string& content);
};
