#pragma once

#include "tables/mainmsg/MainMsgTables.h"

#include <cstdint>
#include <string>
#include <vector>

namespace ChatService
{
enum eClickEvent : int;
}

namespace MainMsg
{
class MainMsgResponse;
}

/// What the server tells everybody in short messages, such as who drew which hero.
class MainMsgHelper
{
public:
    /// The template of a message; none for an unknown id.
    static CONFIG_mainmsg::PmdCfg::Pointer getPmdCfg(int32_t id);
    /// The message as the player reads it, in a label's marks. What is said of items and heroes goes on in the text's
    /// colour, if one is given.
    static std::string getPmdInfo(const MainMsg::MainMsgResponse& message, const std::string& colour = {});

    /// What a tap on the message does.
    struct ClickEvent
    {
        ChatService::eClickEvent kind;
        std::vector<std::string> arguments;
    };
    static ClickEvent GetPmdClickEvent(const MainMsg::MainMsgResponse& message);
};

class NetMsg_MainMsg
{
public:
    /// Once per login: sends "PmdMessage" to the views and raises "PmdMsgUpdate" for each message.
    static void Init();
};
