#pragma once

#include "core/PSingleton.h"
#include "core/RemovalAction.h"

#include <cstdint>
#include <deque>
#include <string>

namespace ChatService
{
class ChatMessageData;
}

/// An invitation, or the news that the player's team is full.
struct TBTipsInfo
{
    std::string m_TeamID;
    std::string m_HardID;
    std::string m_InviteName; // empty for a full team
    std::string m_MonsterName;
    std::string m_InviteUserID; // the team's id: whoever invites again replaces his invitation
    int64_t m_InviteTime = 0;   // in milliseconds of the server's time; 0 for a full team
};

/// The queue of such tips, which the main city shows one after the other.
class TeamBattleTipMessages : public PSingleton<TeamBattleTipMessages>
{
public:
    /// Once per login.
    void InitEvent();

    void AddInvitMessage(const TBTipsInfo& tip) { m_Messages.push_back(tip); }
    /// Goes before all others.
    void AddFullMemberMessage(const TBTipsInfo& tip) { m_Messages.push_front(tip); }
    void RemoveMessage(const TBTipsInfo& tip);
    void ClearData() { m_Messages.clear(); }
    const std::deque<TBTipsInfo>& Messages() const { return m_Messages; }

    /// Whether he has challenges left on the difficulty with which the team's id begins.
    static bool CheckHardLeftTime(const std::string& id);
    /// The first tip from there; false and -1 without one.
    bool CheckExitsMessage(const std::string& identity, int32_t& index) const;

    /// Shows the first tip if the player can see it now.
    void CheckAndShowMessage();

private:
    /// Only what is new and can be accepted.
    void AddToTipsList(const ChatService::ChatMessageData& message);
    void ShowMessageTips();
    static void ExcuteAcceptInvite(const TBTipsInfo& tip);
    static void ExcuteEmbattle(const TBTipsInfo& tip);

    std::deque<TBTipsInfo> m_Messages;
    RemovalActions untilLogout;
};
