/*
 * Queues invitations into teams and offers the first one in a message box while UIGroupPrepare is
 * showing. Arrival only stores an invitation and raises NewTeamInvite; HandleOneInvitation does
 * the offering and is called again after an answer, until the queue is empty or the screen is
 * gone. The queue holds one invitation per team and is emptied when the team events are over.
 */
#include "guild/matchday/GCompTeamInviteMgr.h"

#include "core/UIEventMgr.h"
#include "engine/ui/Label.h"
#include "guild/competition/GCompHolders.h"
#include "guild/competition/GCompTypes.h"
#include "guild/matchday/GCompTeamCreationLogic.h"
#include "guild/matchday/UIGroupPrepare.h"
#include "protocol/ProtobufHelper.h"
#include "protocol/groupCompetition/groupCompetition.pb.h"
#include "ui/UIManager.h"
#include "ui/UIMsgBox.h"

#include <algorithm>
#include <utility>

using groupCompetition::TeamInvitation;

GCompTeamInviteMgr::GCompTeamInviteMgr()
{
    m_removals += UIEventMgr::Register(GCompEvent::BaseInfoChange, [this] { EndWithTeamEvents(); });
}

void GCompTeamInviteMgr::ParseTeamInviteAction(int32_t, std::string_view message)
{
    if (const auto invitation = ProtobufHelper::DeSerialize<TeamInvitation>(message))
    {
        InvitationCome(invitation);
        UIEventMgr::Raise(GCompEvent::NewTeamInvite);
    }
}

void GCompTeamInviteMgr::InvitationCome(const Invitation& invitation)
{
    const auto before =
        std::ranges::find(m_invitations, invitation->teamid(), [](const Invitation& each) { return each->teamid(); });
    if (before != m_invitations.end())
    {
        *before = invitation;
        return;
    }
    m_invitations.push_back(invitation);
}

void GCompTeamInviteMgr::InvitationHandle(const Invitation& invitation)
{
    // Compares pointers, not team ids. If the same team asks again while its box is open, the
    // newer invitation has replaced the old one in the list and stays to be offered.
    std::erase(m_invitations, invitation);
}

void GCompTeamInviteMgr::HandleOneInvitation()
{
    if (m_invitations.empty() || !UIManager::Instance().IsOnShowing(UIGroupPrepare::Id))
    {
        return;
    }
    // A copy, since the callbacks outlive this call and the list may change meanwhile. The entry
    // stays in the list until InvitationHandle removes it.
    const Invitation invitation = m_invitations.front();
    const auto answer = [invitation](eMsgBoxType answer)
    {
        const auto offerNext = [] { Instance().HandleOneInvitation(); };
        if (answer == eMsgBoxType::MB_YES)
        {
            // Not before it is known whether he has a team now.
            GCompTeamCreationLogic::Instance().AcceptTeam(invitation, offerNext);
        }
        else
        {
            offerNext();
        }
    };
    UIMsgBox::Show(engine::Label::Escape(invitation->tips()), {}, eMsgBoxType::MB_YESNO, answer,
                   [invitation] { Instance().InvitationHandle(invitation); });
}

/// Nobody can accept them any more.
void GCompTeamInviteMgr::EndWithTeamEvents()
{
    const bool isOver = GCompHolderVisitor::GetBaseInfoSyn()->eventStatus != GCompEventsStatus::TeamEvents;
    // The exchange empties the list whatever screen is open; the box is closed only if something
    // was queued and UIGroupPrepare is showing.
    if (isOver && !std::exchange(m_invitations, {}).empty() && UIManager::Instance().IsOnShowing(UIGroupPrepare::Id))
    {
        UIManager::Instance().CloseView<UIMsgBox>(); // which offers one there
    }
}

void GCompTeamInviteMgr::GMInviteAction()
{
    const auto invitation = std::make_shared<TeamInvitation>();
    invitation->set_teamid("hehe");
    invitation->set_tips("hehe");
    InvitationCome(invitation);
    UIEventMgr::Raise(GCompEvent::NewTeamInvite);
}
