/*
 * Moves chat messages between the server and the two stores. A push registered in Init and the
 * reply to SendChatMessage both end in Store, which hands the messages to ChatData and, for the
 * private channel, the partners to PrivateChatData. A fetched history goes straight to
 * PrivateChatData. Screens learn of the outcome of sending through CHAT_SEND_RESULT.
 */
#include "chat/NetMsg_Chat.h"

#include "chat/ChatData.h"
#include "chat/PrivateChatData.h"
#include "core/GameDebug.h"
#include "core/UIEventMgr.h"
#include "net/MessageMonitor.h"
#include "net/RequestSender.h"
#include "protocol/ChatService/ChatService.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/ProtobufHelper.h"

using ChatService::MsgChatRequestPrivateChats;
using ChatService::MsgChatResponse;

namespace
{

using Response = std::shared_ptr<MsgChatResponse>;

// Copies each message into shared ownership, since the response doesn't outlive its handler while
// the logs keep the messages.
ChatMessages MessagesOf(const MsgChatResponse& response)
{
    ChatMessages messages;
    for (const ChatService::ChatMessageData& message : response.listmessage())
    {
        messages.push_back(std::make_shared<ChatService::ChatMessageData>(message));
    }
    return messages;
}

// The onlogin flag travels along to both stores; for the partners it means that the list replaces
// what was there instead of adding to it.
void Store(const MsgChatResponse& response)
{
    const auto channel = static_cast<ChatService::eChatType>(response.chattype());
    ChatData::Instance().UpdateMsgData(response.onlogin(), channel, MessagesOf(response));
    if (channel == ChatService::CHANNEL_PERSON)
    {
        const auto& partners = response.usersofprivatechannel();
        PrivateChatData::Instance().UpdatePersonalNameList({partners.begin(), partners.end()}, response.onlogin());
    }
}

void OnChatMessageData(std::string_view bytes)
{
    const Response response = ProtobufHelper::DeSerialize<MsgChatResponse>(bytes);
    // Bytes that can't be parsed are dropped without an event.
    if (!response)
    {
        return;
    }
    if (response->chatresulttype() == ChatService::SUCCESS)
    {
        Store(*response);
    }
    else
    {
        // Only a refusal is announced from here; a success is just stored.
        UIEventMgr::Raise(ChatEvent::CHAT_SEND_RESULT, false);
    }
}

MsgChatRequestPrivateChats RequestFor(const std::string& userId)
{
    MsgChatRequestPrivateChats request;
    request.set_userid(userId);
    return request;
}

} // namespace

void NetMsg_Chat::Init()
{
    ChatData::Instance();
    // The bytes are only a view, so they are parsed before the handler returns.
    MessageMonitor::AddMessageEvent(MsgDef::MSG_CHAT,
                                    [](int32_t, std::string_view bytes) { OnChatMessageData(bytes); });
}

void NetMsg_Chat::SendChatMessage(ChatService::eChatType type, const ChatService::ChatMessageData& data)
{
    ChatService::MsgChatRequest request;
    request.set_chattype(type);
    *request.mutable_chatmessagedata() = data;
    RequestSender::SendMessage<MsgChatResponse>(
        MsgDef::MSG_CHAT, request,
        [](const Response& response)
        {
            if (response)
            {
                // Stored before the event is raised, so that whoever hears of the result finds the
                // reply's messages already there.
                Store(*response);
            }
            // An absent response counts as a failure too.
            UIEventMgr::Raise(ChatEvent::CHAT_SEND_RESULT,
                              response && response->chatresulttype() == ChatService::SUCCESS);
        },
        [](int32_t, const std::string& text) { GameDebug::LogError(text + " Chat Message Receive Fail..."); });
}

void NetMsg_Chat::GetPersonalChatList(const std::string& userId, std::function<void()> AfterGetChatLog)
{
    RequestSender::SendMessage<MsgChatResponse>(
        MsgDef::MSG_CHAT_REQUEST_PRIVATE_CHATS, RequestFor(userId),
        [userId, AfterGetChatLog = std::move(AfterGetChatLog)](const Response& response)
        {
            if (response)
            {
                PrivateChatData::Instance().InitChatLog(userId, MessagesOf(*response));
                // Runs after InitChatLog so that the action can read the log, and also when a log
                // existed already and the history was left aside. Without a response it doesn't
                // run.
                AfterGetChatLog();
            }
        });
}

void NetMsg_Chat::ChangePersonalChatTarget(const std::string& userId)
{
    RequestSender::SendMessage<MsgChatResponse>(MsgDef::MSG_CHAT_SET_CURRENT_TARGET, RequestFor(userId), nullptr, {},
                                                true);
}
