#pragma once

#include "core/PSingleton.h"
#include "core/RemovalAction.h"
#include "social/friends/Invitee.h"
#include "util/EnumNames.h"

#include <cstdint>
#include <functional>
#include <map>
#include <memory>
#include <optional>
#include <string>
#include <vector>

namespace GameFramework
{
class TimerInfo;
}
namespace teamBattle
{
class TeamBattleReqMsg;
}

/// Whom the player asks into his team.
enum class TeamBattleInvitType : int32_t
{
    None,
    FirendInvite,
    GroupMemberInvite,
    WorldInvite,
};
ENUM_NAMES(TeamBattleInvitType, None, FirendInvite, GroupMemberInvite, WorldInvite)

/// Invitations into the player's team: to friends, members of his guild, or the whole world.
class TeamBattleInviteLogic : public PSingleton<TeamBattleInviteLogic>
{
public:
    /// For the team of this difficulty.
    static void Show(const std::vector<FriendService::FriendInfo>& friends, const std::string& hardId,
                     const std::string& teamId);
    static void ClickInviteBtn(const std::string& userId);
    /// Draws the open screen anew.
    static void FireView();

    void ClickWorldInviteBtnEvent(const std::string& text);
    void SetInviteType(TeamBattleInvitType type);

    TeamBattleInvitType CurInviteType() const { return m_CurInviteType; }
    const std::string& HardID() const { return m_hardID; }
    /// Friends or members of the guild who could come.
    const std::vector<Invitee>& People() const;
    /// He was asked a moment ago.
    bool CheckInviteInCD(const std::string& userId) const;
    bool IsWorldInviteInCD() const;

private:
    void SetViewData(const std::vector<FriendService::FriendInfo>& friends, const std::string& hardId,
                     const std::string& teamId);
    void SendInvitation(teamBattle::TeamBattleReqMsg& request, std::function<void()> noteTime);
    /// Those who can be asked again light up.
    void InitEvent();

    TeamBattleInvitType m_CurInviteType = TeamBattleInvitType::None;
    std::string m_hardID;
    std::string m_teamID;
    std::vector<Invitee> m_friends;
    std::vector<Invitee> m_groupMembers;
    std::map<std::string, float> m_inviteLastTime; // by user id; in real time
    std::optional<float> m_WorldInviteTime;
    std::shared_ptr<GameFramework::TimerInfo> m_TimeInfo; // none before the first invitation
    RemovalActions untilLogout;
};
