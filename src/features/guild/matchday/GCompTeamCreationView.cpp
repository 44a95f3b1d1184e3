/*
 * Shows the rows of the team, the guild members who are online and the main button, and redraws
 * them from the holders when their events arrive. A team event redraws all three parts, an online
 * event just the list. Clicks are handed to GCompTeamCreationLogic, and what comes of them returns
 * as new records. The rows are made once on binding and refilled afterwards, while listeners and
 * timers end when the window is hidden.
 */
#include "guild/matchday/GCompTeamCreationView.h"

#include "core/UIEventMgr.h"
#include "engine/ui/Button.h"
#include "engine/ui/Layout.h"
#include "guild/competition/GCompHolders.h"
#include "guild/competition/GCompUtil.h"
#include "guild/matchday/GCompMatchBattle.h"
#include "guild/matchday/GCompRoundEnd.h"
#include "guild/matchday/GCompTeamCreationLogic.h"
#include "guild/matchday/GCompTeamHolders.h"
#include "guild/matchday/GCompTeamMatchingLogic.h"
#include "guild/matchday/GCompTeamRows.h"
#include "guild/matchday/NetMsg_GroupCompetitionBattle.h"
#include "ui/GameUtil.h"
#include "ui/UIExtensions.h"
#include "ui/UIPoolManager.h"
#include "ui/UITableExtension.h"
#include "util/CodeText.h"

COMPONENT_TYPE(GCompTeamCreationView) {}

namespace
{

constexpr size_t TeamRows = 3;

} // namespace

void GCompTeamCreationView::OnBindViewElements()
{
    // Closing means leaving the team: QuitTeam asks first, and the window stays until the request
    // is answered.
    OnClick("offset/BtnClose", [] { GCompTeamCreationLogic::Instance().QuitTeam(); });
    OnClick("offset/BtnBegin", [] { GCompTeamCreationLogic::Instance().ToMatchOrSendReady(); });
    SceneObject& table = *Find("offset/LeftPanel/Table");
    for (size_t i = 0; i < TeamRows; ++i)
    {
        SceneObject* const row = UIPoolManager::Instance().GetUITemplate(GCompTemplate::Part_TeamItem, Id);
        row->SetName(std::to_string(i));
        m_members.emplace_back(UIUtility::AddPartToTarget<GCompTeamMember>(&table, row));
        m_members.back()->UpdateView(nullptr); // whoever has been sent away meanwhile sees no team
    }
}

void GCompTeamCreationView::OnShowView()
{
    constexpr float ScorePause = 10; // only whoever asks for something hears that his line has broken
    UpdateView();
    // The first request goes out after 10 seconds, not on opening, and the next ones at the same
    // distance.
    CallRepeatedly("scores", ScorePause, ScorePause, NetMsg_GroupCompetitionBattle::SendGCMatchGroupScoreRequest);
    untilHidden += UIEventMgr::Register(GCompEvent::OnlineMemberUpdate, [this] { UpdateOnlineList(); });
    untilHidden += UIEventMgr::Register(GCompEvent::TeamStatueChange, [this] { UpdateView(); });
    untilHidden += WhenRoundEnds();
    // Whoever sits here while his team finds enemies has missed that it looks for them, or was tired of waiting. The
    // leader's own search opens with its answer.
    untilHidden +=
        UIEventMgr::Register(MatchEvent::MATCH_ENEMY_FINISH,
                             []
                             {
                                 if (!GCompTeamCreationLogic::Instance().IsLeader())
                                 {
                                     GCompTeamMatchingLogic::Instance().ShowView(GCompMatchingType::TeamMatch);
                                 }
                             });
}

void GCompTeamCreationView::UpdateView()
{
    GCompTeamCreationLogic& logic = GCompTeamCreationLogic::Instance();
    // Checked before the team, since after a dismissal there may be no record to draw. The box
    // closes the window, so nothing else is updated.
    if (logic.WasKick())
    {
        return logic.TellKick();
    }
    // Without a record the rows keep what they show. UpdateMembers relies on this check, as it
    // uses the team without one of its own.
    if (GCompTeamHolder::Instance().GetTeamInfo())
    {
        UpdateMembers();
        UpdateOnlineList();
        UpdateButton();
    }
}

void GCompTeamCreationView::UpdateMembers() const
{
    const auto team = GCompTeamHolder::Instance().GetTeamInfo();
    for (size_t i = 0; i < m_members.size(); ++i)
    {
        // Two members fill rows 0 and 1, and row 2 gets null as an empty place. Members beyond the
        // number of rows would not be shown.
        m_members[i]->UpdateView(i < team->size() ? team->at(i) : nullptr);
    }
    Find<Grid>("offset/LeftPanel/Table")->LayOutNow();
}

void GCompTeamCreationView::UpdateOnlineList() const
{
    UITableExtension::UpdateContainer<GCompTeamOnline>(
        Find<Grid>("offset/RightPanel/Scroll View/Grid"), GCompHolderVisitor::GetOnlineMembers(),
        UIPoolManager::Instance().GetUITemplate(GCompTemplate::Part_OnLineItem, Id),
        [](const auto& member, GCompTeamOnline& row) { row.UpdateView(member); }, true);
}

/// The leader's stays grey until the team is complete, and tells why.
void GCompTeamCreationView::UpdateButton() const
{
    // IsReady matters only for somebody who isn't the leader, and CanMatch only greys the leader's
    // button; a member can press his at any team size.
    const bool isLeader = GCompTeamCreationLogic::Instance().IsLeader();
    const TextKey caption = isLeader                            ? TextKey::StartMatching
                            : GCompTeamCreationLogic::IsReady() ? TextKey::CancelReady
                                                                : TextKey::GetReady;
    UIUtility::SetText(*Owner(), "offset/BtnBegin/Label", Text(caption));
    GameUtil::GrayBtn(Find<Button>("offset/BtnBegin"), isLeader && !GCompTeamCreationLogic::CanMatch().first);
}
