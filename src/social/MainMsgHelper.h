#pragma once

#include "tables/mainmsg/MainMsgTables.h"

#include <cstdint>
#include <string>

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
};

class NetMsg_MainMsg
{
public:
    /// Once per login: sends "PmdMessage" to the views and raises "PmdMsgUpdate" for each message.
    static void Init();
};
