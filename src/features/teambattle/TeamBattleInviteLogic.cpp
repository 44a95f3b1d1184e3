/*
 * Keeps who can be asked into the team, which kind of invitation is chosen and when invitations
 * were last sent. Show fills this state and then opens the view, which reads it back through the
 * getters. Invitations to one person and to the world both end in SendInvitation, whose reply
 * notes the time, starts the refresh timer and redraws. The cooldowns are worked out from the
 * noted times whenever the view asks.
 */
#include "teambattle/TeamBattleInviteLogic.h"

#include "core/ScriptOverride.h"
#include "core/TimerManager.h"
#include "engine/time/Clock.h"
#include "guild/GroupMemberDataHolder.h"
#include "protocol/FriendService/FriendService.pb.h"
#include "protocol/teamBattle/teamBattle.pb.h"
#include "teambattle/NetMsg_TeamBatlle.h"
#include "teambattle/TBTeamItemHolder.h"
#include "teambattle/TeamBattleDifficulty.h"
#include "teambattle/TeamBattleInviteView.h"
#include "ui/UIManager.h"
#include "ui/UIMsgTips.h"

using engine::Clock;
using GameFramework::TimerInfo;
using GameFramework::TimerManager;

namespace
{

constexpr float InviteCoolDown = 10; // seconds

/// Those who aren't in the team yet and may fight there.
std::vector<Invitee> WhoCanCome(std::vector<Invitee> people, const std::string& hardId)
{
    const auto team = TBTeamItemHolder::Instance().get();
    const int32_t level = TeamBattleDifficulty::LimitLevel(hardId);
    // With a limit of 30, level 30 stays and 29 goes. Without a team of one's own, the level alone
    // decides.
    std::erase_if(people,
                  [&](const Invitee& person) { return person.level < level || (team && team->Find(person.userId)); });
    return people;
}

} // namespace

void TeamBattleInviteLogic::Show(const std::vector<FriendService::FriendInfo>& friends, const std::string& hardId,
                                 const std::string& teamId)
{
    SCRIPT_OVERRIDE("TeamBattleInviteLogic", "Show", friends, hardId, teamId);
    // The data must be in place before the view opens, because the view draws itself from here as
    // it is shown.
    Instance().SetViewData(friends, hardId, teamId);
    UIManager::Instance().ShowView<TeamBattleInviteView>();
}

void TeamBattleInviteLogic::SetViewData(const std::vector<FriendService::FriendInfo>& friends,
                                        const std::string& hardId, const std::string& teamId)
{
    m_hardID = hardId;
    m_teamID = teamId;
    m_friends = WhoCanCome(InviteesOf(friends), hardId);
    m_groupMembers = WhoCanCome(InviteesOf(GroupMemberDataHolder::Instance().GetMemberListByMe()), hardId);
    // Every opening starts on the friends, whatever was chosen the last time.
    m_CurInviteType = TeamBattleInvitType::FirendInvite;
}

const std::vector<Invitee>& TeamBattleInviteLogic::People() const
{
    // Any type but the guild's gives the friends, the world's included, so callers must look at
    // the type first.
    return m_CurInviteType == TeamBattleInvitType::GroupMemberInvite ? m_groupMembers : m_friends;
}

void TeamBattleInviteLogic::SetInviteType(TeamBattleInvitType type)
{
    m_CurInviteType = type;
    FireView();
}

void TeamBattleInviteLogic::FireView()
{
    SCRIPT_OVERRIDE("TeamBattleInviteLogic", "FireView");
    const UIManager& views = UIManager::Instance();
    // The timer calls this too, also while the view is closed, and then there is nothing to draw.
    if (views.IsOnShowing(TeamBattleInviteView::Id))
    {
        views.GetView<TeamBattleInviteView>()->UpdateView();
    }
}

// --- inviting

void TeamBattleInviteLogic::ClickInviteBtn(const std::string& userId)
{
    SCRIPT_OVERRIDE("TeamBattleInviteLogic", "ClickInviteBtn", userId);
    constexpr int32_t ToOne = 3;

    TeamBattleInviteLogic& logic = Instance();
    // A single person can be asked only from the two lists of people.
    if (logic.m_CurInviteType != TeamBattleInvitType::FirendInvite &&
        logic.m_CurInviteType != TeamBattleInvitType::GroupMemberInvite)
    {
        UIMsgTips::Show("错误状态");
        return;
    }
    teamBattle::TeamBattleReqMsg request;
    request.set_invitetype(ToOne);
    request.add_inviteusers(userId);
    // The cooldown counts from the reply, not from the tap. The id is copied because the callback
    // runs after this call has returned.
    logic.SendInvitation(request, [userId] { Instance().m_inviteLastTime[userId] = Clock::RealTime(); });
}

void TeamBattleInviteLogic::ClickWorldInviteBtnEvent(const std::string& text)
{
    constexpr int32_t ToTheWorld = 1;

    if (m_CurInviteType != TeamBattleInvitType::WorldInvite)
    {
        UIMsgTips::Show("错误状态");
        return;
    }
    teamBattle::TeamBattleReqMsg request;
    request.set_invitetype(ToTheWorld);
    request.set_invitecontent(text);
    SendInvitation(request, [] { Instance().m_WorldInviteTime = Clock::RealTime(); });
}

void TeamBattleInviteLogic::SendInvitation(teamBattle::TeamBattleReqMsg& request, std::function<void()> noteTime)
{
    request.set_reqtype(teamBattle::INVITE_PLAYER);
    request.set_teamid(m_teamID);
    NetMsg_TeamBatlle::SendInvitePlayer(request,
                                        [noteTime = std::move(noteTime)](const auto&)
                                        {
                                            // The time has to be noted before FireView, or the
                                            // redraw would still offer the button just used.
                                            noteTime();
                                            Instance().InitEvent();
                                            FireView();
                                            UIMsgTips::Show(TextKey::InvitationSent);
                                        });
}

// --- who was asked a moment ago

bool TeamBattleInviteLogic::CheckInviteInCD(const std::string& userId) const
{
    const auto asked = m_inviteLastTime.find(userId);
    // Asked at 100.0, a person is waiting at 109.9 and can be asked again at 110.0. Someone
    // without an entry was not asked and isn't waiting.
    return asked != m_inviteLastTime.end() && Clock::RealTime() - asked->second < InviteCoolDown;
}

bool TeamBattleInviteLogic::IsWorldInviteInCD() const
{
    return m_WorldInviteTime && Clock::RealTime() - *m_WorldInviteTime < InviteCoolDown;
}

void TeamBattleInviteLogic::InitEvent()
{
    constexpr float Refresh = 5; // seconds
    // Later invitations find m_TimeInfo set and add no second timer.
    if (!m_TimeInfo)
    {
        m_TimeInfo = std::make_shared<TimerInfo>(FireView, Refresh);
        untilLogout += TimerManager::Instance()->AddTimerEvent(m_TimeInfo);
    }
}
