#pragma once

#include "tables/mainmsg/MainMsgTables.h"
#include "util/EnumNames.h"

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

/// What the server tells everybody in short messages, such as who drew which hero; and which promotions there are.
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

    using Notice = CONFIG_mainmsg::NoticeCfg;
    /// The promotions of one type that are live for the player now. Their activities may be closed all the same.
    static std::vector<Notice::Pointer> getNoticeTypeList(int32_t type);
    /// A time that can't be read never comes.
    static bool PassTimeCheck(const Notice& notice);
    static bool PassLvCheck(const Notice& notice);
    /// The activity that it is for, if any, is open.
    static bool PassActiCheck(const Notice& notice);

    /// Where a promotion leads.
    struct NoticeTarget
    {
        enum Kind
        {
            Feature,
            Activity,
            Nowhere,
        };
        Kind kind = Nowhere;
        std::string id;
    };
    static NoticeTarget NoticeTargetOf(const Notice& notice);
};

enum class PmdMsgEvent : int32_t
{
    PmdMsgUpdate, // with the message
};
ENUM_NAMES(PmdMsgEvent, PmdMsgUpdate)

class NetMsg_MainMsg
{
public:
    /// Once per login: sends "PmdMessage" to the views and raises PmdMsgUpdate for each message.
    static void Init();
};
