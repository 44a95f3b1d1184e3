/*
 * Runs one screen in two modes, which WaitingResult of GCompMatchingMgr chooses: without it the
 * player looks for enemies, with it he waits for the other fights. UpdateView drops the running
 * calls, sets the panels, fills the rows from the match data and starts the mode. Events carry it
 * on: found enemies lead through a timed reveal to GCompStartBattleLogic, the team's result
 * through another to TeamMatchBattleResultLogic. News that came before the screen is caught by
 * checking the stored state when a mode starts.
 */
#include "guild/matchday/GCompTeamMatchingView.h"

#include "core/UIEventMgr.h"
#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Pictures.h"
#include "engine/ui/Tween.h"
#include "guild/GroupUtil.h"
#include "guild/competition/GCompUtil.h"
#include "guild/matchday/GCompMatchBattle.h"
#include "guild/matchday/GCompOwnDeeds.h"
#include "guild/matchday/GCompRoundEnd.h"
#include "guild/matchday/GCompStartBattleLogic.h"
#include "guild/matchday/GCompTeamHolders.h"
#include "guild/matchday/GCompTeamMatchingItem.h"
#include "guild/matchday/GCompTeamMatchingLogic.h"
#include "guild/matchday/MatchGroupInfo.h"
#include "guild/matchday/NetMsg_GroupCompetitionBattle.h"
#include "guild/matchday/TeamMatchBattleResultLogic.h"
#include "net/DataSynHelper.h"
#include "playerdata/GameData.h"
#include "protocol/groupCompetition/groupCompetition.pb.h"
#include "ui/UIExtensions.h"
#include "ui/UIManager.h"
#include "ui/UIMsgBox.h"
#include "ui/UIPoolManager.h"
#include "util/CodeText.h"
#include "util/TimeUtil.h"

#include <algorithm>

COMPONENT_TYPE(GCompTeamMatchingView) {}

namespace
{

constexpr size_t PairRows = 3;
constexpr float RevealPause = 0.5f;
// Names for the calls, so that one kind can be cancelled without the others. Both reveals share a
// name, and each ends itself by cancelling it.
constexpr const char* Reveal = "reveal";
constexpr const char* MatchClock = "clock";
constexpr const char* Scores = "scores";
constexpr const char* PersonalPanel = "offset/LeftPanel/Content";
constexpr const char* OwnDeeds = "offset/LeftPanel/Content/CurrentDesc";

// Null stands for a place without a member, so that a team of one or two can still be laid over
// three rows.
GCompTeamMatchingItem::Member MemberAt(const GCompTeamSyn::Members& team, size_t index)
{
    return index < team.size() ? team[index] : nullptr;
}

const GCompMatchBattleSynDataHolder& Match()
{
    return GCompMatchBattleSynDataHolder::Instance();
}

} // namespace

// --- life

void GCompTeamMatchingView::OnBindViewElements()
{
    OnClick("offset/BtnClose", [] { GCompTeamMatchingLogic::Instance().QuitBox(); });
    OnClick("offset/LeftPanel/Content/BtnLeft", [this] { ShowPersonalPanel(!m_isShow); });
    SceneObject& table = *Find("offset/Table");
    for (size_t i = 0; i < PairRows; ++i)
    {
        // The rows are made once and stay; later updates change only what they show.
        SceneObject* const row = UIPoolManager::Instance().GetUITemplate(GCompTemplate::Part_MatchItem, Id);
        row->SetName(std::to_string(i));
        m_rows.emplace_back(UIUtility::AddPartToTarget<GCompTeamMatchingItem>(&table, row));
    }
    // After the loop, so that the grid places all rows together.
    Find<Grid>("offset/Table")->LayOutNow();
}

void GCompTeamMatchingView::OnShowView()
{
    // All events are heard in both modes, so UpdateResults, UpdateGroupInfo and RevealScores check
    // WaitingResult themselves.
    untilHidden += UIEventMgr::Register(MatchEvent::MATCH_ENEMY_FINISH, [this] { RevealMatch(); });
    untilHidden += UIEventMgr::Register(MatchEvent::BATTLE_RESULT_CHANGE, [this] { UpdateResults(); });
    untilHidden += UIEventMgr::Register(MatchEvent::GROUP_SCORE_CHANGE, [this] { UpdateGroupInfo(); });
    untilHidden += UIEventMgr::Register(MatchEvent::TEAM_BATTLE_RESULT, [this] { RevealScores(); });
    // His fight counts when all have fought.
    untilHidden += DataSynHelper::WhenSynced<GCompMemberDataHolder>([this] { ShowOwnDeeds(*Find(OwnDeeds)); });
    UpdateView();
}

void GCompTeamMatchingView::OnHideView()
{
    CancelAllCalls();
    // The flag is cleared before the event goes out, so a handler that reads it finds the wait
    // over. Hiding the screen during a search raises nothing.
    if (std::exchange(GCompMatchingMgr::Instance().WaitingResult, false))
    {
        UIEventMgr::Raise(MatchEvent::ON_MATCHING_VIEW_CLOSE);
    }
}

// Can run again while the screen is open, so it first ends what an earlier run has started: the
// timed calls and the watch for the end of the round.
void GCompTeamMatchingView::UpdateView()
{
    constexpr float Patience = 60; // then what he waits for may have got lost, and he can leave
    CancelAllCalls();
    m_roundEnd();
    // Held in two places: untilHidden ends it with the screen, m_roundEnd lets RevealScores or the
    // next UpdateView end it sooner.
    untilHidden += m_roundEnd = WhenRoundEnds();
    const bool isWaiting = GCompMatchingMgr::Instance().WaitingResult;
    // Must come before FillRows, which shows the button again at once to a leader who is still
    // searching.
    Find("offset/BtnClose")->SetActive(false);
    Find("offset/Matching")->SetActive(!isWaiting);
    Find("offset/Message")->SetActive(false);
    Find("offset/LeftPanel")->SetActive(isWaiting);
    FillRows();
    // It runs under the name of the clock, so RevealMatch cancels it too and the button doesn't
    // come back through it during the reveal.
    CallLater(
        Patience, [this] { Find("offset/BtnClose")->SetActive(true); }, MatchClock);
    isWaiting ? ShowWaiting() : ShowMatching();
}

/// They appear together, when the screen has opened.
void GCompTeamMatchingView::FillRows()
{
    constexpr float Opening = 0.2f;
    const bool isWaiting = GCompMatchingMgr::Instance().WaitingResult;
    const GCompTeamSyn::Members ours = Match().TeamA();
    const GCompTeamSyn::Members enemies = Match().TeamB();
    for (size_t i = 0; i < m_rows.size(); ++i)
    {
        const auto member = MemberAt(ours, i);
        m_rows[i]->UpdatePlayerA(member);
        m_rows[i]->UpdatePlayerB(MemberAt(enemies, i));
        // True only while waiting and for a member whose fight has no result yet; an empty place
        // gets false.
        m_rows[i]->UpdateGeneralInfo(isWaiting && member && member->battleResult == groupCompetition::NONE);
        m_rows[i]->Owner()->SetActive(false);
        // The leader can break off the search at once; his teammates get the button only when the
        // patience has run out.
        if (!isWaiting && member && GameData::IsMainRole(member->userId))
        {
            Find("offset/BtnClose")->SetActive(member->isLeader);
        }
    }
    // So many places are filled now, and RevealNextOfMatch goes on from here. The cap keeps it
    // usable as an end for loops over the rows.
    m_initTeamSize = std::min(ours.size(), m_rows.size());
    CallLater(Opening,
              [this]
              {
                  for (const auto& row : m_rows)
                  {
                      row->Owner()->SetActive(true);
                  }
              });
}

// --- until enemies are found

void GCompTeamMatchingView::ShowMatching()
{
    constexpr float ScorePause = 10; // only whoever asks for something hears that his line has broken
    // The search time is counted by the calls below, so every new start of this mode begins at
    // zero.
    m_matchTime = 0;
    Find("offset/Matching/Time")->SetActive(true);
    UIUtility::SetText(*Owner(), "offset/Matching/Label", Text(TextKey::LookingForOpponent));
    const auto show = [this] {
        UIUtility::SetText(*Owner(), "offset/Matching/Time",
                           TimeUtil::GetCDTime(m_matchTime, TimeUtil::eCDTime::Short));
    };
    show();
    CallRepeatedly(MatchClock, 1, 1,
                   [this, show]
                   {
                       ++m_matchTime;
                       show();
                   });
    CallRepeatedly(Scores, ScorePause, ScorePause, NetMsg_GroupCompetitionBattle::SendGCMatchGroupScoreRequest);
    // The event may have been raised before OnShowView registered for it, and the flag remembers
    // that. This has to stay last, because RevealMatch cancels the calls that were started above.
    if (GCompMatchingMgr::Instance().HasFound) // the news was faster than the screen
    {
        RevealMatch();
    }
}

void GCompTeamMatchingView::RevealMatch()
{
    UIManager::Instance().CloseView<UIMsgBox>(); // too late to give up the search
    Find("offset/BtnClose")->SetActive(false);
    CancelCalls(MatchClock);
    CancelCalls(Scores);
    // Used up here; if it stayed set, the next search would reveal a match as soon as the screen
    // opened.
    GCompMatchingMgr::Instance().HasFound = false;
    UIUtility::SetText(*Owner(), "offset/Matching/Label", Text(TextKey::MatchFound));
    Find("offset/Matching/Time")->SetActive(false);
    CallRepeatedly(Reveal, RevealPause, RevealPause, [this] { RevealNextOfMatch(); });
}

/// Those whom chance has put into the player's team, one after another; then all enemies.
void GCompTeamMatchingView::RevealNextOfMatch()
{
    const auto match = Match().GetMatchBattleData();
    // The repeated call stays alive, so the reveal tries again after the next pause.
    if (!match)
    {
        return;
    }
    const GCompTeamSyn::Members& ours = match->myTeam.members;
    // Places that are shown already are filled anew from the match, so that all rows follow its
    // order of members.
    for (size_t i = 0; i < m_initTeamSize; ++i)
    {
        m_rows[i]->UpdatePlayerA(MemberAt(ours, i));
    }
    // A player who began alone has 1 here: the first call fills row 1, the second row 2, and the
    // third finds 3 < 3 false and goes on to the enemies. A full team gets there with the first
    // call.
    if (m_initTeamSize < std::min(ours.size(), m_rows.size()))
    {
        m_rows[m_initTeamSize]->UpdatePlayerA(ours[m_initTeamSize]);
        ++m_initTeamSize;
        return;
    }
    for (size_t i = 0; i < m_rows.size(); ++i)
    {
        m_rows[i]->UpdatePlayerB(MemberAt(match->enemyTeam.members, i));
    }
    // Without this the start of the battle would be shown again after every pause.
    CancelCalls(Reveal);
    GCompStartBattleLogic::Instance().ShowView();
}

// --- until all have fought

void GCompTeamMatchingView::ShowWaiting()
{
    constexpr float ScorePause = 3;
    // Without data of the two guilds the score block stays hidden, and no scores are asked for.
    if (Match().GroupInfo())
    {
        UpdateGroupInfo();
        NetMsg_GroupCompetitionBattle::SendGCMatchGroupScoreRequest();
        CallRepeatedly(Scores, ScorePause, ScorePause, NetMsg_GroupCompetitionBattle::SendGCMatchGroupScoreRequest);
    }
    ShowOwnDeeds(*Find(OwnDeeds));
    ShowPersonalPanel(true);
    // The time left is read afresh for each display and not counted down, so a late call leaves no
    // error behind.
    CallRepeatedly(MatchClock, 0, 1,
                   [this] {
                       UIUtility::SetText(*Owner(), "offset/Message/Time",
                                          TimeUtil::GetCDTime(GCompUtil::GetStatusLeftSeconds()));
                   });
    // The result may have been there before the screen could hear of it. RevealScores does the
    // same for the event.
    if (Match().TeamBattleResult())
    {
        RevealScores();
    }
}

// Changes only the marks of the fights; the players themselves stay as FillRows has set them. A
// member whose result is NONE still counts as fighting.
void GCompTeamMatchingView::UpdateResults() const
{
    if (!GCompMatchingMgr::Instance().WaitingResult)
    {
        return; // of a fight that he has left behind
    }
    const GCompTeamSyn::Members ours = Match().TeamA();
    const GCompTeamSyn::Members enemies = Match().TeamB();
    for (size_t i = 0; i < std::min(ours.size(), m_rows.size()); ++i)
    {
        m_rows[i]->UpdatePlayerAResult(ours[i]->battleResult);
        m_rows[i]->UpdateGeneralInfo(ours[i]->battleResult == groupCompetition::NONE);
        if (const auto enemy = MemberAt(enemies, i))
        {
            m_rows[i]->UpdatePlayerBResult(enemy->battleResult);
        }
    }
}

void GCompTeamMatchingView::RevealScores()
{
    if (GCompMatchingMgr::Instance().WaitingResult)
    {
        m_roundEnd(); // the screen of the team's result tells of it
        Find("offset/BtnClose")->SetActive(false);
        // Starts over with the first row, also when an earlier reveal was broken off halfway.
        m_showIndex = 0;
        CallRepeatedly(Reveal, RevealPause, RevealPause, [this] { RevealNextScore(); });
    }
}

void GCompTeamMatchingView::RevealNextScore()
{
    const auto result = Match().TeamBattleResult();
    // With three rows, calls one to three show the scores of rows 0, 1 and 2. The fourth hands
    // over to the result's screen, so the last score stands alone for one more pause.
    if (m_showIndex == m_rows.size())
    {
        CancelCalls(Reveal);
        return TeamMatchBattleResultLogic::Instance().ShowView(result);
    }
    // A score is found by the index it carries, not by its position in the list. A row for which
    // none is found gets null.
    const groupCompetition::GCMemberScore* score = nullptr;
    for (int32_t i = 0; result && i < result->memberscore_size(); ++i) // a new match forgets it
    {
        if (result->memberscore(i).index() == static_cast<int32_t>(m_showIndex))
        {
            score = &result->memberscore(i);
        }
    }
    m_rows[m_showIndex++]->UpdateShowScore(score);
}

// UpdateView hides the block; it appears here once the guilds are known, and only while the player
// waits for results.
void GCompTeamMatchingView::UpdateGroupInfo() const
{
    const auto groups = Match().GroupInfo();
    if (!groups || !GCompMatchingMgr::Instance().WaitingResult)
    {
        return;
    }
    SceneObject& block = *Find("offset/Message");
    block.SetActive(true);
    const auto show = [&block](const std::string& side, const std::string& name, const std::string& icon)
    {
        UIUtility::SetText(block, side + "/Name", Label::Escape(name));
        UIUtility::Find<Picture>(block, side + "/Group/icon")->SetMainTexture(GroupUtil::LoadGroupIcon(icon));
    };
    show("LeftGroup", groups->MyGroupName, groups->MyGroupIcon);
    show("RightGroup", groups->EnemyGroupName, groups->EnemyGroupIcon);
    UIUtility::SetText(block, "Score/left", std::to_string(groups->MyGroupScore));
    UIUtility::SetText(block, "Score/right", std::to_string(groups->EnemyGroupScore));
}

// The button and ShowWaiting both go through here, so m_isShow keeps matching the panel and the
// next press turns it the right way.
void GCompTeamMatchingView::ShowPersonalPanel(bool isShown)
{
    m_isShow = isShown;
    Find<TweenPosition>(PersonalPanel)->Play(isShown);
}
