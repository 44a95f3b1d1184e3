/*
 * Starts and cancels the search for a single opponent. A confirmed lineup goes out as a request,
 * and its success opens the view of the search. Giving up leads from the question in QuitBox to
 * CancelPersonalMatching, whose reply closes that view.
 */
#include "guild/matchday/GCompPersonalMatchingLogic.h"

#include "core/ScriptOverride.h"
#include "guild/competition/GCompUtil.h"
#include "guild/matchday/GCompMatchBattle.h"
#include "guild/matchday/GCompPersonalMatchingView.h"
#include "guild/matchday/NetMsg_GroupCompTeam.h"
#include "playerdata/tagRoleData.h"
#include "protocol/groupCompetition/groupCompetition.pb.h"
#include "ui/UIManager.h"
#include "ui/UIMsgBox.h"
#include "util/CodeText.h"

#include <utility>

void GCompPersonalMatchingLogic::StartPersonalMatching(const RoleList& lineup)
{
    SCRIPT_OVERRIDE("GCompPersonalMatchingLogic", "StartPersonalMatching", lineup);
    PersonalMatching(lineup, [] { Instance().ShowView(); });
}

void GCompPersonalMatchingLogic::PersonalMatching(const RoleList& lineup, Action onSuccess)
{
    SCRIPT_OVERRIDE("GCompPersonalMatchingLogic", "PersonalMatching", lineup, onSuccess);
    // Cleared before the request goes out. A match that arrives before the view is ready sets the
    // flag again, and clearing it any later could lose that match.
    GCompMatchingMgr::Instance().HasFound = false;
    NetMsg_GroupCompTeam::AskForFight(groupCompetition::PersonalMatching, NetMsg_GroupCompTeam::IdsOf(lineup),
                                      {.success = std::move(onSuccess)});
}

void GCompPersonalMatchingLogic::ShowView()
{
    SCRIPT_OVERRIDE("GCompPersonalMatchingLogic", "ShowView");
    // Has to be set before the view opens, because TeamA decides by it whom to show.
    GCompMatchingMgr::Instance().MatchingType = GCompMatchingType::PersonalMatch;
    UIManager::Instance().ShowView<GCompPersonalMatchingView>();
}

void GCompPersonalMatchingLogic::QuitBox()
{
    UIMsgBox::Ask(
        Text(TextKey::AskToStopMatching), []
        { Instance().CancelPersonalMatching([] { UIManager::Instance().CloseView<GCompPersonalMatchingView>(); }); });
}

void GCompPersonalMatchingLogic::CancelPersonalMatching(Action onReply)
{
    SCRIPT_OVERRIDE("GCompPersonalMatchingLogic", "CancelPersonalMatching", onReply);
    // A cancellation needs no lineup, so the list is empty.
    NetMsg_GroupCompTeam::AskForFight(groupCompetition::PersonalCancelMatching, {}, {.any = std::move(onReply)});
}
