/*
 * Keeps the private talks in two maps with the partner's user id as key: one for the message logs,
 * one for name, unread count and last activity. New messages pass through NewChatsCome, which
 * counts them, files them under the partner and raises events. PRIVATE_UPDATE tells of messages or
 * unread counts, PRIVATE_NAME_UPDATE of a partners' list that must be drawn anew. Whether the list
 * changed is judged against lastMsgSendId, which GetPersonalNameList sets as it hands out the
 * list.
 */
#include "chat/PrivateChatData.h"

#include "chat/MainChatLogic.h"
#include "chat/NetMsg_Chat.h"
#include "core/UIEventMgr.h"
#include "playerdata/GameData.h"
#include "protocol/ChatService/ChatService.pb.h"
#include "util/TimeUtil.h"

#include <algorithm>

using ChatService::ChatMessageData;
using ChatService::MsgPersonChatUserInfo;

namespace
{

constexpr std::string_view Unknown = "hehe"; // the partner of a message that names none

} // namespace

void PrivateChatData::SetCurPersonalChatUserId(const std::string& userId)
{
    // Choosing the same partner again sends nothing and leaves his unread count alone.
    if (userId == curPersonalChatUserId)
    {
        return;
    }
    curPersonalChatUserId = userId;
    NetMsg_Chat::ChangePersonalChatTarget(userId);
    ReadPersonalMsg(userId);
}

void PrivateChatData::ReadPersonalMsg(const std::string& userId)
{
    const auto partner = personalNameInfo.find(userId);
    if (partner != personalNameInfo.end())
    {
        partner->second.UnreadCount = 0;
        UIEventMgr::Raise(ChatEvent::PRIVATE_UPDATE);
    }
}

// Not a plain getter: it also remembers who came first, and NoteActivity relies on that to tell
// whether the order drawn last still holds.
std::vector<PartNameInfo> PrivateChatData::GetPersonalNameList()
{
    std::vector<PartNameInfo> partners;
    for (const auto& [userId, info] : personalNameInfo)
    {
        partners.push_back({info.Name, userId, info.UnreadCount, info.UpdateTime});
    }
    // Stable, so partners with the same time stay in the map's order, by user id.
    std::ranges::stable_sort(partners, std::ranges::greater{}, &PartNameInfo::UpdateTime);
    if (!partners.empty())
    {
        lastMsgSendId = partners.front().UserId;
    }
    return partners;
}

void PrivateChatData::UpdatePersonalNameList(const std::vector<MsgPersonChatUserInfo>& chatUserInfoList, bool isInit)
{
    if (isInit)
    {
        // The server's list is complete at login, so partners it no longer names must go.
        personalNameInfo.clear();
    }
    bool isListChanged = false;
    for (const MsgPersonChatUserInfo& user : chatUserInfoList)
    {
        // Unlike ||, |= still makes the call once the flag is true, so every partner in the list
        // is noted.
        isListChanged |= NoteActivity(user.userid(), user.name(), user.unreadcount(), 1);
    }
    if (isListChanged)
    {
        UIEventMgr::Raise(ChatEvent::PRIVATE_NAME_UPDATE);
    }
}

// Activity of the partner who already leads the list changes no order. With A drawn above B, a
// message from A returns false and one from B returns true, as does one from a partner who wasn't
// known.
bool PrivateChatData::NoteActivity(const std::string& userId, const std::string& name, int32_t unreadIfNew,
                                   int32_t unreadIfKnown)
{
    const auto [partner, isNew] = personalNameInfo.try_emplace(userId, PersonalChatInfo{.Name = name});
    // A new entry starts at zero, so unreadIfNew becomes its whole count.
    partner->second.UnreadCount += isNew ? unreadIfNew : unreadIfKnown;
    partner->second.UpdateTime = TimeUtil::GetServerTime();
    return isNew || userId != lastMsgSendId;
}

int32_t PrivateChatData::GetUnreadMsgCount() const
{
    int32_t count = 0;
    for (const auto& [userId, info] : personalNameInfo)
    {
        count += info.UnreadCount;
    }
    return count;
}

int32_t PrivateChatData::GetUnreadMsgCount(const std::string& userId) const
{
    const auto partner = personalNameInfo.find(userId);
    return partner != personalNameInfo.end() ? partner->second.UnreadCount : 0;
}

ChatMessages PrivateChatData::GetChatLog(const std::string& userId, bool isUpdate)
{
    const auto log = chatDataMap.find(userId);
    return log != chatDataMap.end() ? log->second.GetMsgData(isUpdate) : ChatMessages();
}

void PrivateChatData::InitChatLog(const std::string& userId, const ChatMessages& chats)
{
    const auto [log, isNew] = chatDataMap.try_emplace(userId);
    // A log that exists, even one begun by a message that has just come in, is kept as it is; the
    // history isn't merged into it.
    if (isNew)
    {
        log->second.AddChatMessgae(chats);
    }
}

void PrivateChatData::NewChatsCome(const ChatMessages& chats)
{
    bool isListChanged = false;
    // Grouped first, so that each log takes its messages in one batch and in the order in which
    // they came.
    std::map<std::string, ChatMessages> byPartner;
    for (const ChatMessage& chat : chats)
    {
        isListChanged |= AddUnreadMsgCount(*chat);
        byPartner[RelativeUserId(*chat)].push_back(chat);
    }
    for (const auto& [userId, messages] : byPartner)
    {
        chatDataMap[userId].AddChatMessgae(messages);
    }
    UIEventMgr::Raise(ChatEvent::PRIVATE_UPDATE);
    if (isListChanged)
    {
        UIEventMgr::Raise(ChatEvent::PRIVATE_NAME_UPDATE);
    }
}

// The player's own messages count nothing and don't move the partner up; NewChatsCome still files
// them in the log.
bool PrivateChatData::AddUnreadMsgCount(const ChatMessageData& msg)
{
    const ChatService::MessageUserInfo& sender = msg.sendmessageuserinfo();
    if (sender.userid().empty() || GameData::IsMainRole(sender.userid())) // nobody talks to himself
    {
        return false;
    }
    // Being the chosen partner isn't enough: the private talk must also be in view, or the message
    // counts as unread.
    const bool isRead = MainChatLogic::IsInPrivateChatView() && sender.userid() == curPersonalChatUserId;
    const int32_t unread = isRead ? 0 : 1;
    return NoteActivity(sender.userid(), sender.username(), unread, unread);
}

// Takes the first of sender and receiver who has an id and isn't the player, so a message sent and
// its answer land in the same log. If neither fits, the message goes to the log of Unknown.
std::string PrivateChatData::RelativeUserId(const ChatMessageData& aChat)
{
    for (const auto* user : {&aChat.sendmessageuserinfo(), &aChat.receivemessageuserinfo()})
    {
        if (!user->userid().empty() && !GameData::IsMainRole(user->userid()))
        {
            return user->userid();
        }
    }
    return std::string(Unknown);
}

// The talk is chosen and its partner listed before the window opens, so that it finds both in
// place.
void ChatMgr::PrivateChat(const std::string& userId, const std::string& userName)
{
    PrivateChatData& chats = PrivateChatData::Instance();
    chats.SetCurPersonalChatUserId(userId);
    MsgPersonChatUserInfo partner;
    partner.set_userid(userId);
    partner.set_name(userName);
    chats.UpdatePersonalNameList({partner}, false);
    MainChatLogic::ShowMainChatView(ChatService::CHANNEL_PERSON);
}
