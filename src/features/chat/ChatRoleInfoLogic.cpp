/*
 * Keeps the data of the player whose card is open and carries out what its buttons ask.
 * ShowChatRoleInfoView has to come first, as the other methods take the user's id, name and guild
 * from what it stored. There is one set of data for all cards, and the next card replaces it;
 * actions that finish later therefore work on copies.
 */
#include "chat/ChatRoleInfoLogic.h"

#include "chat/PrivateChatData.h"
#include "chat/UIChatRoleInfoView.h"
#include "core/ScriptOverride.h"
#include "engine/ui/Label.h"
#include "guild/GroupCreationLogic.h"
#include "playerdata/PrivilegeDataMgr.h"
#include "playerdata/UserGroupDataHolder.h"
#include "protocol/Privilege/Privilege.pb.h"
#include "social/feedback/NetMsg_QuestionList.h"
#include "social/friends/NetMsg_Friend.h"
#include "social/friends/NetMsg_OtherRoleInfo.h"
#include "social/friends/NetMsg_Praise.h"
#include "social/friends/PraiseDataHolder.h"
#include "social/friends/UIFriendLogic.h"
#include "tables/chineseString/ChineseString.h"
#include "ui/UIManager.h"
#include "ui/UIMsgBox.h"
#include "ui/UIMsgTips.h"
#include "util/CodeText.h"
#include "util/Format.h"

using engine::Label;

void ChatRoleInfoLogic::ShowChatRoleInfoView(const ChatRoleInfoData& data)
{
    SCRIPT_OVERRIDE("ChatRoleInfoLogic", "ShowChatRoleInfoView", data);
    // Stored before the view is shown, so that the view finds the new player and not the previous
    // one.
    Instance().m_infoData = data;
    UIManager::Instance().ShowView<UIChatRoleInfoView>();
}

bool ChatRoleInfoLogic::IsFriend() const
{
    return UIFriendLogic::IsMyFriend(m_infoData.userId);
}

bool ChatRoleInfoLogic::GrayJoinGroupBtn() const
{
    // These are the two cases in which JoinGroup shows a tip instead of applying; keep both in
    // step.
    return UserGroupDataHolder::Instance().hasGroup() || m_infoData.groupId.empty();
}

void ChatRoleInfoLogic::AddFriend() const
{
    FriendRequestMgr::AddFriend(m_infoData.userId);
}

void ChatRoleInfoLogic::RemoveFriend() const
{
    FriendRequestMgr::RemoveFriend(m_infoData.userId);
}

void ChatRoleInfoLogic::AddBlack() const
{
    FriendRequestMgr::AddBlack(m_infoData.userId);
}

void ChatRoleInfoLogic::PrivateChat() const
{
    const ChatRoleInfoData partner = m_infoData; // the action may open another card
    // The action is optional, and calling an empty std::function would throw.
    if (partner.switchAction)
    {
        partner.switchAction();
    }
    ChatMgr::PrivateChat(partner.userId, partner.userName);
}

void ChatRoleInfoLogic::ShowRoleInfo() const
{
    NetMsg_OtherRoleInfo::SendOtherUserInfoRequest(m_infoData.userId);
}

void ChatRoleInfoLogic::ShowRanking() const
{
    UIMsgTips::ShowText(ChineseCfgHelper::Instance().GetString("FUNCTION_NOT_OPEN"));
}

void ChatRoleInfoLogic::JoinGroup() const
{
    const UserGroupDataHolder& guild = UserGroupDataHolder::Instance();
    // The player's own guild is checked first: if he has one and the other has none, he reads that
    // he is in a guild already. Names are escaped because they become part of a label's text.
    if (guild.hasGroup())
    {
        UIMsgTips::Show(FormatText(Text(TextKey::YouAreInGuild), Label::Escape(guild.GetGroupName())));
    }
    else if (m_infoData.groupId.empty())
    {
        UIMsgTips::Show(FormatText(Text(TextKey::PlayerHasNoGuild), Label::Escape(m_infoData.userName)));
    }
    else
    {
        GroupCreationLogic::ApplyGuildHandler(m_infoData.groupId);
    }
}

void ChatRoleInfoLogic::Report() const
{
    if (!PrivilegeDataMgr::CheckIsEnable(Privilege::isAllowReport))
    {
        return;
    }
    // The copy is made when the question is asked. If another card opens before the answer, the
    // report still concerns this player.
    const auto report = [data = m_infoData]
    { NetMsg_QuestionList::SendReportPlayer(data.userId, data.reportMsg, data.chatType); };
    UIMsgBox::Ask(Text(TextKey::AskToReport) + Label::Escape(m_infoData.userName) + Text(TextKey::ForBehaviour),
                  report);
}

void ChatRoleInfoLogic::Praise(std::function<void()> onPraised) const
{
    // A second praise ends with a tip: no request goes out and onPraised doesn't run.
    if (PraiseDataHolder::Instance().HasPraiseSomeone(m_infoData.userId))
    {
        UIMsgTips::ShowText(TextKey::AlreadyPraised);
        return;
    }
    // The callback owns the action and the name, since it may run after the card has changed. It
    // calls onPraised without a test, so the caller must pass a real function.
    NetMsg_Praise::SendPraiseToSomeoneMsg(m_infoData.userId,
                                          [onPraised = std::move(onPraised), name = Label::Escape(m_infoData.userName)]
                                          {
                                              onPraised();
                                              UIMsgTips::ShowText(FormatText(Text(TextKey::YouPraisedPlayer), name));
                                          });
}
