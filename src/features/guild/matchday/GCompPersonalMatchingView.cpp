/*
 * Shows the player opposite a still unknown opponent, counts the seconds of the search and puts
 * the enemy in once he is found. The match may arrive before or after the short opening delay:
 * HasFound keeps an early one, and m_isInit tells the listener whether it can be shown at once.
 * Both ways lead to ShowMatchAnimation, which ends the search on screen and hands over to
 * GCompStartBattleLogic. Hiding the view resets its state for the next search.
 */
#include "guild/matchday/GCompPersonalMatchingView.h"

#include "core/UIEventMgr.h"
#include "engine/ui/Label.h"
#include "guild/competition/GCompUtil.h"
#include "guild/matchday/GCompArmyIcons.h"
#include "guild/matchday/GCompMatchBattle.h"
#include "guild/matchday/GCompPersonalMatchingLogic.h"
#include "guild/matchday/GCompRoundEnd.h"
#include "guild/matchday/GCompStartBattleLogic.h"
#include "guild/matchday/GroupPrepareData.h"
#include "ui/UIExtensions.h"
#include "ui/UIManager.h"
#include "ui/UIMsgBox.h"
#include "util/CodeText.h"
#include "util/TimeUtil.h"

COMPONENT_TYPE(GCompPersonalMatchingView) {}

namespace
{

constexpr const char* CloseButton = "offset/BtnClose";
constexpr const char* Time = "offset/Tips/Time";
constexpr const char* Status = "offset/Tips/Label";
constexpr const char* Sides = "offset/VsInfo";
constexpr const char* Clock = "clock";

// Null for an empty team, which is what TeamB gives while the enemy is hidden. The pointer doesn't
// own the member, so with a temporary list it must be used within the same statement.
const GCompTeamInfo* FirstOf(const GCompTeamSyn::Members& members)
{
    return members.empty() ? nullptr : members.front().get();
}

} // namespace

void GCompPersonalMatchingView::InitViewProperty()
{
    SetTipsProperty();
    Property().colliderEvent = [] {};
}

void GCompPersonalMatchingView::OnBindViewElements()
{
    OnClick(CloseButton, [] { GCompPersonalMatchingLogic::Instance().QuitBox(); });
}

void GCompPersonalMatchingView::OnShowView()
{
    constexpr float Opening = 0.2f; // seconds

    const GCompMatchBattleSynDataHolder& match = GCompMatchBattleSynDataHolder::Instance();
    UpdatePlayer("My", "MeMatching", FirstOf(match.TeamA()));
    UpdatePlayer("Enemy", "EnemyMatching", FirstOf(match.TeamB()));
    Find(Sides)->SetActive(false);
    // The sides stay hidden for these 0.2 seconds, and a match that arrives meanwhile has to wait
    // for ShowAnimation.
    CallLater(Opening, [this] { ShowAnimation(); });

    Find(CloseButton)->SetActive(true);
    Find(Time)->SetActive(true);
    Find<Label>(Status)->SetText(Text(TextKey::LookingForOpponent));
    CallRepeatedly(Clock, 0, 1, [this] { UpdateMatchingTime(); });

    untilHidden += UIEventMgr::Register(MatchEvent::MATCH_ENEMY_FINISH,
                                        [this]
                                        {
                                            // Too early, the event is passed over here; HasFound
                                            // stays set and ShowAnimation picks the match up.
                                            if (m_isInit)
                                            {
                                                ShowMatchAnimation();
                                            }
                                        });
    untilHidden += WhenRoundEnds();
    // OnHideView raises the same event with true, so the two have to stay paired.
    UIEventMgr::Raise(SceneGroupPreparEnum::CanSenceClickMove, false);
}

void GCompPersonalMatchingView::OnHideView()
{
    // This includes the opening call, which may still be pending and would set m_isInit after the
    // view is hidden.
    CancelAllCalls();
    m_isInit = false;
    m_matchTime = 0;
    // From here on TeamB gives no enemies again, and TeamA goes by the matching type.
    GCompMatchingMgr::Instance().WaitingResult = false;
    UIEventMgr::Raise(SceneGroupPreparEnum::CanSenceClickMove, true);
}

void GCompPersonalMatchingView::UpdatePlayer(const char* side, const char* placeholder,
                                             const GCompTeamInfo* member) const
{
    GCompArmyIcons::ShowSide(member, *UIUtility::Find(*Find(Sides), side), placeholder);
}

void GCompPersonalMatchingView::UpdateMatchingTime()
{
    // Counts before it shows, so the first call displays one second and not zero.
    Find<Label>(Time)->SetText(TimeUtil::GetCDTime(++m_matchTime, TimeUtil::eCDTime::Short));
}

void GCompPersonalMatchingView::ShowAnimation()
{
    Find(Sides)->SetActive(true);
    // Set before the check, so from now on the listener shows a match itself.
    m_isInit = true;
    if (GCompMatchingMgr::Instance().HasFound)
    {
        ShowMatchAnimation();
    }
}

void GCompPersonalMatchingView::ShowMatchAnimation()
{
    const auto match = GCompMatchBattleSynDataHolder::Instance().GetMatchBattleData();
    if (!match)
    {
        return; // taken back already: the player can still leave
    }
    // The match is being shown now, so the flag must not announce it again.
    GCompMatchingMgr::Instance().HasFound = false;
    UIManager::Instance().CloseView<UIMsgBox>(); // too late to give up the search
    Find(CloseButton)->SetActive(false);
    CancelCalls(Clock);
    Find(Time)->SetActive(false);
    Find<Label>(Status)->SetText(Text(TextKey::MatchFound));
    // Only the enemy is filled in anew; the player's own side has been there since the view
    // opened.
    UpdatePlayer("Enemy", "EnemyMatching", FirstOf(match->enemyTeam.members));
    GCompStartBattleLogic::Instance().ShowView();
}
