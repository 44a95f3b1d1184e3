/*
 * Turns the player's choices about his team into requests, and the server's messages into windows.
 * Who is in the team is read afresh from GCompTeamHolder each time; the only state kept here is
 * m_wasKick, a dismissal still to be told. Founding and joining both send the lineup of
 * GetCreateTeamPositionInfo, and the window opens only with success. From there the leader's
 * button leads through CanMatch to the search, while a member's button toggles his readiness.
 */
#include "guild/matchday/GCompTeamCreationLogic.h"

#include "core/ScriptOverride.h"
#include "core/UIEventMgr.h"
#include "guild/competition/GCompTypes.h"
#include "guild/competition/GCompUtil.h"
#include "guild/competition/NetMsg_GroupCompetition.h"
#include "guild/matchday/GCompMatchBattle.h"
#include "guild/matchday/GCompTeamCreationView.h"
#include "guild/matchday/GCompTeamHolders.h"
#include "guild/matchday/GCompTeamMatchingLogic.h"
#include "guild/matchday/NetMsg_GroupCompTeam.h"
#include "playerdata/EmbattlePositionDataHolder.h"
#include "playerdata/GameData.h"
#include "playerdata/tagRoleData.h"
#include "protocol/ProtobufHelper.h"
#include "protocol/groupCompetition/groupCompetition.pb.h"
#include "ui/UIManager.h"
#include "ui/UIMsgBox.h"
#include "ui/UIMsgTips.h"
#include "util/CodeText.h"

#include <algorithm>

namespace
{

constexpr size_t FullTeam = 3;

std::vector<std::string> HeroesForTeam()
{
    std::vector<std::string> heroes;
    const auto lineup = GCompTeamCreationLogic::GetCreateTeamPositionInfo();
    for (const EmbattleHeroPosition& place : lineup->pos)
    {
        heroes.push_back(place.id);
    }
    return heroes;
}

void OpenTeamWindow()
{
    UIManager::Instance().ShowView<GCompTeamCreationView>();
}

void CloseTeamWindow()
{
    UIManager::Instance().CloseView<GCompTeamCreationView>();
}

bool IsTeamWindowOpen()
{
    return UIManager::Instance().IsOnShowing(GCompTeamCreationView::Id);
}

void ShowMatching()
{
    GCompTeamMatchingLogic::Instance().ShowView(GCompMatchingType::TeamMatch);
}

} // namespace

void GCompTeamCreationLogic::ShowView()
{
    SCRIPT_OVERRIDE("GCompTeamCreationLogic", "ShowView");
    // OpenTeamWindow is handed over as the action for success, so a refused founding leaves the
    // window closed.
    HasTeam() ? OpenTeamWindow() : CreateTeam(OpenTeamWindow);
}

bool GCompTeamCreationLogic::HasTeam() const
{
    SCRIPT_OVERRIDE_RESULT("GCompTeamCreationLogic", "HasTeam");
    const auto members = GCompTeamHolder::Instance().GetTeamInfo();
    // A record without members counts as no team, just like no record; GetTeamInfo returns null
    // only for the latter.
    return members && !members->empty();
}

bool GCompTeamCreationLogic::IsLeader() const
{
    SCRIPT_OVERRIDE_RESULT("GCompTeamCreationLogic", "IsLeader");
    return HasTeam() && GameData::IsMainRole(GCompTeamHolder::Instance().LeadId());
}

std::shared_ptr<const GCompTeamInfo> GCompTeamCreationLogic::GetMyInfo()
{
    const auto members = GCompTeamHolder::Instance().GetTeamInfo();
    if (!members)
    {
        return nullptr;
    }
    const auto own = std::ranges::find_if(*members, GameData::IsMainRole, &GCompTeamInfo::userId);
    // A team whose record doesn't list the player yields null too, so HasTeam is no proof of an
    // entry.
    return own == members->end() ? nullptr : *own;
}

bool GCompTeamCreationLogic::IsReady()
{
    const auto own = GetMyInfo();
    return own && own->isReady;
}

std::pair<bool, TextKey> GCompTeamCreationLogic::CanMatch()
{
    const auto members = GCompTeamHolder::Instance().GetTeamInfo();
    if (!members || members->size() < FullTeam)
    {
        return {false, TextKey::TeamNeedsThree};
    }
    // The leader counts as ready whatever his own flag says. In a team of three with one leader,
    // both others must be ready; a team of two has already been refused by the size check above.
    const bool isReady =
        std::ranges::all_of(*members, [](const auto& each) { return each->isLeader || each->isReady; });
    return {isReady, TextKey::TeammateNotReady};
}

// --- requests

void GCompTeamCreationLogic::CreateTeam(Action onSuccess)
{
    SCRIPT_OVERRIDE("GCompTeamCreationLogic", "CreateTeam", onSuccess);
    // Forgotten before the answer is there, so a refusal doesn't bring the old notice back.
    m_wasKick = false; // out of an earlier team
    NetMsg_GroupCompTeam::AskForFight(groupCompetition::CreateTeam, HeroesForTeam(), {.success = std::move(onSuccess)});
}

void GCompTeamCreationLogic::InviteTeam(const std::shared_ptr<GCompOnlineMemberSyn>& member)
{
    SCRIPT_OVERRIDE("GCompTeamCreationLogic", "InviteTeam", member);
    NetMsg_GroupCompTeam::AskForMember(
        groupCompetition::InviteMember, member->userId,
        {.success = [] { UIMsgTips::Show(TextKey::TeammateInvited); }, .background = true});
}

void GCompTeamCreationLogic::AcceptTeam(const Invitation& invitation, Action onAnswer)
{
    SCRIPT_OVERRIDE("GCompTeamCreationLogic", "AcceptTeam", invitation);
    m_wasKick = false;
    NetMsg_GroupCompTeam::Join(invitation->teamid(), HeroesForTeam(),
                               {.success = [] { Instance().ShowView(); }, .any = std::move(onAnswer)});
}

void GCompTeamCreationLogic::ReqKickMember(const std::shared_ptr<GCompTeamInfo>& member)
{
    SCRIPT_OVERRIDE("GCompTeamCreationLogic", "ReqKickMember", member);
    NetMsg_GroupCompTeam::AskForMember(groupCompetition::KickMember, member->userId, {});
}

void GCompTeamCreationLogic::QuitTeam()
{
    // Any answer closes the window, a refusal too, and no failure is shown. Without his consent
    // nothing is sent.
    UIMsgBox::Ask(Text(TextKey::AskToLeaveTeam),
                  [] {
                      NetMsg_GroupCompTeam::AskForStatus(groupCompetition::LeaveTeam,
                                                         {.any = CloseTeamWindow, .tellsFailure = false});
                  });
}

void GCompTeamCreationLogic::ReqTeamEmbattleChange(const RoleList& lineup)
{
    SCRIPT_OVERRIDE("GCompTeamCreationLogic", "ReqTeamEmbattleChange", lineup);
    // A dismissal not yet told means that there is no team whose lineup could change.
    if (!m_wasKick)
    {
        NetMsg_GroupCompTeam::AskForFight(groupCompetition::AdjustTeamMember, NetMsg_GroupCompTeam::IdsOf(lineup),
                                          {.tellsFailure = false});
    }
}

void GCompTeamCreationLogic::ReqReady()
{
    NetMsg_GroupCompTeam::AskForStatus(groupCompetition::SetTeamReady, {.tellsFailure = false});
}

void GCompTeamCreationLogic::ReqCancelReady()
{
    NetMsg_GroupCompTeam::AskForStatus(groupCompetition::CancelTeamReady, {.tellsFailure = false});
}

void GCompTeamCreationLogic::StartTeamMatch(Action onSuccess)
{
    SCRIPT_OVERRIDE("GCompTeamCreationLogic", "StartTeamMatch", onSuccess);
    // Reset before the request goes out: done with the answer, it could wipe out a find that came
    // in between.
    GCompMatchingMgr::Instance().HasFound = false;
    NetMsg_GroupCompTeam::AskForStatus(groupCompetition::StartMatching, {.success = std::move(onSuccess)});
}

void GCompTeamCreationLogic::ToMatchOrSendReady()
{
    if (IsLeader())
    {
        ToMatch();
    }
    else
    {
        IsReady() ? ReqCancelReady() : ReqReady();
    }
}

void GCompTeamCreationLogic::ToMatch()
{
    const auto [canMatch, refusal] = CanMatch();
    canMatch ? StartTeamMatch(ShowMatching) : UIMsgTips::Show(refusal);
}

std::shared_ptr<EmbattlePositionInfo> GCompTeamCreationLogic::GetCreateTeamPositionInfo()
{
    // The order is the preference: GetGCompPositionInfo first, then GetCopyEmbattlePositionInfo,
    // and the default if HasEmbattleInfo accepts neither. Both are fetched before the first one is
    // checked.
    for (auto stored : {GCompUtil::GetGCompPositionInfo(), GCompUtil::GetCopyEmbattlePositionInfo()})
    {
        if (GCompUtil::HasEmbattleInfo(stored.get()))
        {
            return stored;
        }
    }
    return GCompUtil::GetDefaultPositionInfo();
}

// --- what the server tells by itself

void GCompTeamCreationLogic::TeamStatusChange(int32_t command, std::string_view message)
{
    SCRIPT_OVERRIDE("GCompTeamCreationLogic", "TeamStatusChange", command, message);
    // The message itself isn't read, as the view takes its data from GCompTeamHolder. A closed
    // window needs nothing, since OnShowView updates it.
    if (IsTeamWindowOpen())
    {
        UIManager::Instance().GetView<GCompTeamCreationView>()->UpdateView();
    }
}

void GCompTeamCreationLogic::MsgCome(int32_t command, std::string_view message)
{
    SCRIPT_OVERRIDE("GCompTeamCreationLogic", "MsgCome", command, message);
    const auto news = ProtobufHelper::DeSerialize<groupCompetition::TeamStatusChange>(message);
    switch (news ? news->status() : 0)
    {
    case groupCompetition::StartMatch:
        // Whoever gets this message need not have gone through StartTeamMatch, so the flag of the
        // last search is reset here as well.
        GCompMatchingMgr::Instance().HasFound = false;
        return ShowMatching();
    case groupCompetition::Kicked:
        return KickMsgRece();
    case groupCompetition::CancelMatch:
        // GCompTeamMatchingLogic listens to this and closes the search window.
        return UIEventMgr::Raise(GCompEvent::TeamMatchCancel);
    default:
        return; // the team's record tells the rest
    }
}

void GCompTeamCreationLogic::KickMsgRece()
{
    // An open window tells at once. Otherwise the flag waits for the window's next UpdateView,
    // unless CreateTeam or AcceptTeam clears it first.
    if (IsTeamWindowOpen())
    {
        TellKick();
    }
    else
    {
        m_wasKick = true;
    }
}

void GCompTeamCreationLogic::TellKick()
{
    // Cleared before the box appears: UpdateView calls this while the flag is set, so each further
    // record of the team would open another box.
    m_wasKick = false;
    UIMsgBox::Show(Text(TextKey::RemovedFromTeam), {}, eMsgBoxType::MB_OK, [](eMsgBoxType) { CloseTeamWindow(); });
}
