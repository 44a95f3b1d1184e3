/*
 * Starts random searches, cancels random and team searches, and opens or closes the window for
 * both. The type given to ShowView is kept in GCompMatchingMgr, where CancelTeamMatching reads it
 * to choose its request. A random search is requested first and opens the window with success.
 * Giving up goes the other way: the player is asked, then the server, and any reply closes the
 * window.
 */
#include "guild/matchday/GCompTeamMatchingLogic.h"

#include "core/ScriptOverride.h"
#include "core/UIEventMgr.h"
#include "guild/competition/GCompTypes.h"
#include "guild/competition/GCompUtil.h"
#include "guild/matchday/GCompMatchBattle.h"
#include "guild/matchday/GCompTeamMatchingView.h"
#include "guild/matchday/NetMsg_GroupCompTeam.h"
#include "playerdata/tagRoleData.h"
#include "protocol/groupCompetition/groupCompetition.pb.h"
#include "ui/UIManager.h"
#include "ui/UIMsgBox.h"
#include "util/CodeText.h"

GCompTeamMatchingLogic::GCompTeamMatchingLogic()
{
    SCRIPT_OVERRIDE("GCompTeamMatchingLogic", "GCompTeamMatchingLogic");
    m_removals += UIEventMgr::Register(GCompEvent::TeamMatchCancel, [this] { TeamMatchCancel(); });
}

void GCompTeamMatchingLogic::ShowView(GCompMatchingType type)
{
    SCRIPT_OVERRIDE("GCompTeamMatchingLogic", "ShowView", type);
    // Set before either branch, so that the view already finds the new type when it is updated or
    // opened.
    GCompMatchingMgr::Instance().MatchingType = type;
    UIManager& views = UIManager::Instance();
    if (views.IsOnShowing(GCompTeamMatchingView::Id)) // others of his team have seen enough of their last results
    {
        GCompMatchingMgr::Instance().WaitingResult = false;
        views.CloseView(ViewID::GCompTeamResult); // its button would close the new search too
        views.GetView<GCompTeamMatchingView>()->UpdateView();
    }
    else
    {
        views.ShowView<GCompTeamMatchingView>();
    }
}

void GCompTeamMatchingLogic::StartRandomMatch(const RoleList& lineup)
{
    SCRIPT_OVERRIDE("GCompTeamMatchingLogic", "StartRandomMatch", lineup);
    ReqRandomMatching(lineup, [] { Instance().ShowView(GCompMatchingType::RandomMatch); });
}

void GCompTeamMatchingLogic::ReqRandomMatching(const RoleList& lineup, Action onSuccess)
{
    SCRIPT_OVERRIDE("GCompTeamMatchingLogic", "ReqRandomMatching", lineup, onSuccess);
    // Cleared before sending, so that a find of the last search isn't taken for one of this.
    GCompMatchingMgr::Instance().HasFound = false;
    NetMsg_GroupCompTeam::AskForFight(groupCompetition::StartRandomMatching, NetMsg_GroupCompTeam::IdsOf(lineup),
                                      {.success = std::move(onSuccess)});
}

void GCompTeamMatchingLogic::CancelTeamMatching(Action onReply)
{
    SCRIPT_OVERRIDE("GCompTeamMatchingLogic", "CancelTeamMatching", onReply);
    const bool isRandom = GCompMatchingMgr::Instance().MatchingType == GCompMatchingType::RandomMatch;
    // No lineup goes with a cancellation, and the action runs with any answer, so a refusal
    // doesn't keep the window open.
    NetMsg_GroupCompTeam::AskForFight(isRandom ? groupCompetition::CancelRandomMatching
                                               : groupCompetition::CancelMatching,
                                      {}, {.any = std::move(onReply)});
}

void GCompTeamMatchingLogic::QuitBox()
{
    // While a result is awaited there is no search to cancel, so this skips both the question and
    // the request.
    if (GCompMatchingMgr::Instance().WaitingResult)
    {
        return TeamMatchCancel();
    }
    UIMsgBox::Ask(Text(TextKey::AskToStopMatching),
                  [] { Instance().CancelTeamMatching([] { Instance().TeamMatchCancel(); }); });
}

/// Below the countdown to a fight it stays: where there is no fight any more, its refusal closes both.
void GCompTeamMatchingLogic::TeamMatchCancel()
{
    if (!UIManager::Instance().IsOnShowing(ViewID::GCompStartBattleView))
    {
        UIManager::Instance().CloseView<GCompTeamMatchingView>();
    }
}
