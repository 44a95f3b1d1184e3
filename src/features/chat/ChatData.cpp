/*
 * Sorts incoming chat messages by channel, keeps them and tells the event bus about them. Private
 * messages go to PrivateChatData, the others into one log per channel, and the strip gets a copy
 * unless its channel is left out. Marquee texts become lines of the system channel and take the
 * same path through UpdateMsgData. The left-out channels are loaded at login and cleared at
 * logout; StoreChannelList only writes the preferences, so a new choice takes effect through
 * UpdateChannelList.
 */
#include "chat/ChatData.h"

#include "chat/PrivateChatData.h"
#include "core/GameMainEvent.h"
#include "core/UIEventMgr.h"
#include "engine/base/Preferences.h"
#include "guild/matchday/GroupPrepareData.h"
#include "playerdata/GameData.h"
#include "playerdata/tagPlayerData.h"
#include "protocol/ChatService/ChatService.pb.h"
#include "protocol/MainMsg/MainMsg.pb.h"
#include "social/MainMsgHelper.h"
#include "util/Format.h"
#include "util/Json.h"
#include "util/TimeUtil.h"

#include <algorithm>
#include <tuple>

using ChatService::ChatMessageData;
using ChatService::eChatType;

namespace
{

constexpr std::string_view ChannelSaveKey = "{0}_chat_channel";

std::string ChannelKey()
{
    // The role's UUID is part of the key, so two roles on one device keep separate choices.
    return FormatText(ChannelSaveKey, GameData::MainRole()->UUID());
}

/// The scenes that show the players' figures let them say it.
void LetFiguresSpeak(EventName event, const ChatMessages& messages)
{
    for (const ChatMessage& message : messages)
    {
        // Without a sender there is no user id to match to a figure, so such a message is passed
        // over.
        if (message->has_sendmessageuserinfo())
        {
            UIEventMgr::Raise(event, std::tuple(message->sendmessageuserinfo().userid(), message));
        }
    }
}

} // namespace

ChannelChatData::ChannelChatData() : msgList(ChatData::CHAT_MESSAGE_MAX_SIZE) {}

ChatData::ChatData() : minChatMessageData(MIN_CHAT_VIEW_MAX_SIZE)
{
    m_listeners += UIEventMgr::Register(GameMainEvent::OnLogin, [this] { UpdateChannelList(StoredChannelList()); });
    m_listeners += UIEventMgr::Register(GameMainEvent::OnLogout, [this] { UpdateChannelList({}); });
    m_listeners += UIEventMgr::Register(PmdMsgEvent::PmdMsgUpdate,
                                        [this](const ScriptValue& argument)
                                        {
                                            if (const auto message =
                                                    argument.As<std::shared_ptr<const MainMsg::MainMsgResponse>>())
                                            {
                                                AddMarquee(*message);
                                            }
                                        });
}

void ChatData::UpdateMsgData(bool onLogin, eChatType chatType, const ChatMessages& chatList)
{
    // An empty batch ends here, so no listener is woken for nothing.
    if (chatList.empty())
    {
        return;
    }
    if (chatType == ChatService::CHANNEL_PERSON)
    {
        PrivateChatData::Instance().NewChatsCome(chatList);
    }
    else
    {
        // The index operator makes the log when a channel is used for the first time; no channel
        // has to be set up beforehand.
        chatDataMap[chatType].AddChatMessgae(chatList);
    }
    // Log and strip are filled before the event is raised, so a listener that reads them at once
    // finds the new messages.
    AddToStrip(chatType, chatList);
    UIEventMgr::Raise(ChatEvent::MESSGAE_UPDATE, chatType);

    if (chatType == ChatService::CHANNEL_WORLD)
    {
        LetFiguresSpeak(ChatEvent::ShowPopSayContent, chatList);
    }
    else if (chatType == ChatService::CHANNEL_GROUP)
    {
        LetFiguresSpeak(SceneGroupPreparEnum::AddPopSayContent, chatList);
    }
    else if (chatType == ChatService::CHAT_TEAM && !onLogin)
    {
        // Invitations from before the login are kept in the log but not announced.
        UIEventMgr::Raise(ChatEvent::TEAM_UPDATE, chatList);
    }
}

void ChatData::AddToStrip(eChatType chatType, const ChatMessages& chatList)
{
    // The list names the channels to leave out, so a hit means skipping. It is checked only on
    // arrival: lines already in the strip stay when the list changes.
    if (std::ranges::find(channelValue, static_cast<int32_t>(chatType)) != channelValue.end())
    {
        return;
    }
    std::vector<MinChatMessageData> lines;
    for (const ChatMessage& message : chatList)
    {
        lines.push_back({message, chatType});
    }
    minChatMessageData.Add(lines);
}

ChatMessages ChatData::GetChatList(eChatType chatType)
{
    return chatDataMap[chatType].GetMsgData(false);
}

ChatMessages ChatData::GetUpdateChatList(eChatType chatType)
{
    return chatDataMap[chatType].GetMsgData(true);
}

std::vector<MinChatMessageData> ChatData::GetMinChatViewData(bool isAll)
{
    // The flag is turned round, because Read takes true for "only what is new".
    return minChatMessageData.Read(!isAll);
}

void ChatData::AddMarquee(const MainMsg::MainMsgResponse& message)
{
    const std::string text = MainMsgHelper::getPmdInfo(message);
    if (text.empty())
    {
        return;
    }
    const auto line = std::make_shared<ChatMessageData>();
    line->set_message(text);
    line->set_time(TimeUtil::GetServerTime());
    line->mutable_sendmessageuserinfo(); // nobody; without it the player himself would be the speaker
    const MainMsgHelper::ClickEvent click = MainMsgHelper::GetPmdClickEvent(message);
    line->set_clickevent(click.kind);
    line->mutable_clickeventdata()->Assign(click.arguments.begin(), click.arguments.end());
    UpdateMsgData(false, ChatService::CHANNEL_SYSTEM, {line});
}

std::vector<int32_t> ChatData::StoredChannelList()
{
    // Text that doesn't parse, or isn't an array, gives an empty list, and then the strip shows
    // every channel. Elements that aren't whole numbers are dropped one by one; the rest still
    // count.
    const auto stored = Json::Parse(engine::Preferences::GetText(ChannelKey()));
    std::vector<int32_t> channels;
    if (stored && stored->is_array())
    {
        for (const Json::Value& channel : stored->get_array())
        {
            if (channel.is_int64())
            {
                channels.push_back(static_cast<int32_t>(channel.get_int64()));
            }
        }
    }
    return channels;
}

void ChatData::StoreChannelList(const std::vector<int32_t>& channelList)
{
    engine::Preferences::SetText(ChannelKey(), Json::Write(Json::Array(channelList.begin(), channelList.end())));
}
