/*
 * Fills two kinds of rows for putting a team together: places in the team, and people online who
 * can be invited. Both compare the viewer, the row's person and the leader to decide which buttons
 * work. The invitation's lock is kept by user id in GCompOnlineTimeMgr and not in the row, so a
 * row that is filled again picks up the running countdown of whomever it shows.
 */
#include "guild/matchday/GCompTeamRows.h"

#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "engine/ui/Pictures.h"
#include "guild/competition/GCompUtil.h"
#include "guild/matchday/GCompArmyIcons.h"
#include "guild/matchday/GCompEmbattle.h"
#include "guild/matchday/GCompOnline.h"
#include "guild/matchday/GCompTeamCreationLogic.h"
#include "guild/matchday/GCompTeamHolders.h"
#include "lineup/ArmyInfo.h"
#include "playerdata/GameData.h"
#include "ui/GameUtil.h"
#include "ui/UIExtensions.h"
#include "ui/UIMsgBox.h"
#include "ui/UIMsgTips.h"
#include "util/CodeText.h"
#include "util/Format.h"
#include "util/TimeUtil.h"

#include <algorithm>

using engine::Button;
using engine::Label;
using UIUtility::Find;
using UIUtility::SetText;

COMPONENT_TYPE(GCompTeamMember) {}
COMPONENT_TYPE(GCompTeamOnline) {}

namespace
{

// The action holds the member itself, so he stays valid while the question is open, even if the
// team's list changes meanwhile.
void AskForKick(const std::shared_ptr<GCompTeamInfo>& member)
{
    UIMsgBox::Ask(FormatText(Text(TextKey::AskToRemoveTeammate), Label::Escape(member->ArmyInfo().playerName)),
                  [member] { GCompTeamCreationLogic::Instance().ReqKickMember(member); });
}

} // namespace

// --- members

void GCompTeamMember::Show(const char* part, bool isShown) const
{
    Find(*Owner(), part)->SetActive(isShown);
}

// Null means a free place, which shows the waiting part instead of a person. The loop switches
// whole groups of parts; the lines after it and ShowStatus then correct single ones, so the order
// matters.
void GCompTeamMember::UpdateView(const std::shared_ptr<GCompTeamInfo>& member) const
{
    for (const char* const part : {"UserName", "Own", "BtnArray", "Magic", "Ready", "Lead", "Grid", "Return"})
    {
        Show(part, member != nullptr);
    }
    Show("waiting", !member);
    const bool isOwn = member && GameData::IsMainRole(member->userId);
    const bool isLeader = member && member->userId == GCompTeamHolder::Instance().LeadId();
    Show("Own", isOwn);
    Show("bgMy", isOwn);
    Show("bgOnther", !isOwn);
    Show("Leader", isLeader);
    Show("Member", !isLeader);
    if (member)
    {
        ShowArmy(*member);
        ShowStatus(member);
    }
}

void GCompTeamMember::ShowArmy(const GCompTeamInfo& member) const
{
    SetText(*Owner(), "UserName", Label::Escape(member.ArmyInfo().playerName));
    GCompArmyIcons::Show(
        member.ArmyInfo(),
        {.heroes = *Find(*Owner(), "Grid"), .mainRole = *Find(*Owner(), "Lead"), .magic = *Find(*Owner(), "Magic")},
        {.heroes = 0.6f, .mainRole = 0.8f});
}

/// The player changes his own lineup until he is ready, which the leader always is. He only sees that of others.
void GCompTeamMember::ShowStatus(const std::shared_ptr<GCompTeamInfo>& member) const
{
    const bool isOwn = GameData::IsMainRole(member->userId);
    const bool isViewerLeading = GameData::IsMainRole(GCompTeamHolder::Instance().LeadId());
    // A leader who looks at his own row never counts as ready, so he keeps the lineup button even
    // if isReady is set. Others who look at that row see the flag as it is.
    const bool isReady = member->isReady && !(isOwn && isViewerLeading);
    auto* const lineup = Find<Button>(*Owner(), "BtnArray");
    UIUtility::SetButtonEventDelegate(lineup, GCompEmbattleHelper::EmbattleForTeam);
    GCompUtil::GrayAndDisableBoxCollider(lineup, !isOwn, isOwn);
    Show("BtnArray", !isReady);
    Show("Ready", isReady);
    UIUtility::SetClick(*Owner(), "Return", [member] { AskForKick(member); });
    // Only the leader can remove somebody, and not himself.
    Show("Return", isViewerLeading && !isOwn);
}

// --- those who are online

void GCompTeamOnline::UpdateView(const std::shared_ptr<GCompOnlineMemberSyn>& member)
{
    m_member = member;
    Find<engine::Picture>(*Owner(), "Head/Texture")->SetMainTexture(GCompUtil::LoadPlayerHeadIcon(member->headIcon));
    SetText(*Owner(), "Name", Label::Escape(member->userName));
    SetText(*Owner(), "Level", "Lv." + std::to_string(member->lv));
    SetText(*Owner(), "Fighting", FormatText(Text(TextKey::TeammateFightingPower), member->power));
    auto* const button = Find<Button>(*Owner(), "BtnInvitation");
    UIUtility::SetButtonEventDelegate(button, [this] { Invite(); });
    // Grey for the same two reasons for which Invite refuses, and Invite tells the player which of
    // them it was.
    GameUtil::GrayBtn(button, member->inTeam || !GCompTeamCreationLogic::Instance().IsLeader());
    StartLock();
}

void GCompTeamOnline::Invite()
{
    constexpr int64_t Locked = 10 * TimeUtil::ONE_SECOND_MILLIS;
    if (m_cd >= 0)
    {
        return;
    }
    if (!GCompTeamCreationLogic::Instance().IsLeader())
    {
        return UIMsgTips::Show(TextKey::OnlyLeaderInvites);
    }
    if (m_member->inTeam)
    {
        return UIMsgTips::Show(TextKey::PlayerHasTeam);
    }
    // The time is in milliseconds of the server's clock. It must be recorded before StartLock,
    // which reads it back to begin the countdown.
    GCompOnlineTimeMgr::Instance().AddTimeRecord(m_member->userId, TimeUtil::GetServerTime() + Locked);
    StartLock();
    GCompTeamCreationLogic::Instance().InviteTeam(m_member);
}

void GCompTeamOnline::StartLock()
{
    // Ends the countdown of whomever the row showed before; otherwise two would count m_cd down
    // together.
    CancelAllCalls();
    const int64_t until = GCompOnlineTimeMgr::Instance().GetTimeRecord(m_member->userId);
    m_cd = -1;
    // Zero means that no invitation is recorded; m_cd then stays -1 and the button offers the
    // invitation.
    if (until != 0)
    {
        // Never below zero when the time has passed. With 9400 ms left m_cd becomes 9, as the
        // division drops the rest.
        const int64_t left = std::max<int64_t>(0, until - TimeUtil::GetServerTime());
        m_cd = static_cast<int32_t>(left / TimeUtil::ONE_SECOND_MILLIS);
        CallRepeatedly("lock", 1, 1, [this] { CountLock(); });
    }
    CountLock();
}

// Shows m_cd and then lowers it, so m_cd is the next number to show. From 2 the label reads 2, 1,
// 0 and then the invitation, at which point the repeated call is cancelled.
void GCompTeamOnline::CountLock()
{
    SetText(*Owner(), "BtnInvitation/Label", m_cd < 0 ? Text(TextKey::Invite) : std::to_string(m_cd));
    if (m_cd < 0)
    {
        CancelAllCalls();
    }
    m_cd = std::max(-1, m_cd - 1);
}
