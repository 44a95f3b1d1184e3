/*
 * Decides when the competition's main screen opens, which bracket it shows, and who can enter the
 * meeting ground. Open stores the view type before it shows the view, and GCompMainViewData picks
 * its data fetcher by that type at each call. ShowView puts a level check and a server request
 * before Open, while the last season's bracket and the return from the meeting ground open at
 * once. Messages from the server end in a question to the player or in an event for other
 * listeners.
 */
#include "guild/competition/GCompMainLogic.h"

#include "core/SceneHelper.h"
#include "core/ScriptOverride.h"
#include "core/UIEventMgr.h"
#include "guild/competition/GCompAuditionLogic.h"
#include "guild/competition/GCompHolders.h"
#include "guild/competition/GCompMainView.h"
#include "guild/competition/GCompUtil.h"
#include "guild/competition/NetMsg_GroupCompetition.h"
#include "guild/matchday/GroupPrepareLogic.h"
#include "playerdata/OpenLevelLimitHelper.h"
#include "playerdata/UserGroupDataHolder.h"
#include "protocol/ProtobufHelper.h"
#include "protocol/groupCompetition/groupCompetition.pb.h"
#include "ui/UIManager.h"
#include "ui/UIMsgBox.h"
#include "ui/UIMsgTips.h"
#include "util/CodeText.h"

#include <algorithm>

namespace
{

// The member pointer lets one search serve both position and topType. It gives the first match
// whose field equals the value, or null. Entries are dereferenced without a test, so the list must
// hold no null ones.
template <class TValue>
std::shared_ptr<GCompMatchData> FirstWith(const IGCompViewDataFetcher::Matches& matches, TValue GCompMatchData::*field,
                                          TValue value)
{
    const auto match =
        std::ranges::find_if(matches, [&](const auto& candidate) { return (*candidate).*field == value; });
    return match == matches.end() ? nullptr : *match;
}

} // namespace

std::shared_ptr<const IGCompViewDataFetcher> GCompMainViewData::DataFetcher() const
{
    return GCompViewDataFetchMgr::Instance().GetFetcher(mainViewType);
}

std::shared_ptr<GCompMatchData> GCompMainViewData::GetMatchByPosition(int32_t position) const
{
    return FirstWith(GetAllMatchData(), &GCompMatchData::position, position);
}

std::shared_ptr<GCompGroupInfo> GCompMainViewData::GetChampionGroup() const
{
    // Top2 is the round of the last two, so its match is the final. A bracket without one has no
    // champion.
    const auto final = FirstWith(GetAllMatchData(), &GCompMatchData::topType, GCompMatchTopType::Top2);
    return final ? final->WinnerGroup() : nullptr;
}

// --- the ways in

void GCompMainLogic::ShowView()
{
    SCRIPT_OVERRIDE("GCompMainLogic", "ShowView");
    if (OpenLevelLimitHelper::CheckOpenIsTips(eOpenLevelType::GROUP_COMPETITION, true))
    {
        // Open runs only in the success callback, so a failed request leaves the screen closed.
        ReqMatchData([] { Instance().Open(GCompMainViewType::ShowNowMatch); });
    }
}

void GCompMainLogic::ReqMatchData(std::function<void()> success)
{
    groupCompetition::CommonGetDataReqMsg request;
    request.set_reqtype(groupCompetition::GetMatchView);
    // The lambda takes ownership of the callback, since the reply can come after this function has
    // returned. The reply's content isn't used here; its arrival is the signal.
    const auto receive = [success = std::move(success)](const groupCompetition::CommonGetDataRspMsg&) { success(); };
    NetMsg_GroupCompetition::GetData(request, receive, NetMsg_GroupCompetition::TellServerError);
}

void GCompMainLogic::ShowViewFromGroupMain()
{
    SCRIPT_OVERRIDE("GCompMainLogic", "ShowViewFromGroupMain");
    // The season is never null here. Before the server has told of one its stage is Empty, so the
    // player is led to ShowView.
    GCompHolderVisitor::GetBaseInfoSyn()->currentStageType == GCompStageType::Selection ? GCompAuditionLogic::ShowView()
                                                                                        : ShowView();
}

void GCompMainLogic::ShowLastSessionView()
{
    SCRIPT_OVERRIDE("GCompMainLogic", "ShowLastSessionView");
    Instance().Open(GCompMainViewType::LastSessionMatch);
}

void GCompMainLogic::BackFromPrepareScene()
{
    SCRIPT_OVERRIDE("GCompMainLogic", "BackFromPrepareScene");
    Instance().Open(GCompMainViewType::ShowNowMatch);
}

void GCompMainLogic::Open(GCompMainViewType type)
{
    m_viewData.mainViewType = type;
    UIManager::Instance().ShowView<GCompMainView>();
}

// --- what the server tells

void GCompMainLogic::ToMainViewInvite()
{
    SCRIPT_OVERRIDE("GCompMainLogic", "ToMainViewInvite");
    // The question is dropped if the competition isn't open to the player, he is outside the main
    // scene, or the main view is already showing. A yes goes through ShowView and so repeats the
    // level check and asks for the bracket.
    if (!OpenLevelLimitHelper::CheckOpenIsTips(eOpenLevelType::GROUP_COMPETITION, false) ||
        !SceneHelper::IsInMainScene() || UIManager::Instance().IsOnShowing(GCompMainView::Id))
    {
        return;
    }
    UIMsgBox::Ask(Text(TextKey::AskToJoinCompetition), [] { ShowView(); });
}

void GCompMainLogic::MsgCome(int32_t command, std::string_view message)
{
    SCRIPT_OVERRIDE("GCompMainLogic", "MsgCome", command, message);
    // A message that can't be parsed raises no event. The command matters only to the script
    // override.
    if (const auto result = ProtobufHelper::DeSerialize<groupCompetition::EventsResult>(message))
    {
        UIEventMgr::Raise(GCompEvent::TodayMatchFinish, result->wingroupid());
    }
}

// --- the meeting ground

std::pair<bool, std::string> GCompMainLogic::IfCanGoIntoPrepareScene()
{
    const auto refuse = [](TextKey reason) { return std::pair(false, Text(reason)); };
    // The tests go from the general to the particular, and the first that fails gives the reason.
    // A player without a guild is therefore told to join one, even if no season has started
    // either.
    if (!UserGroupDataHolder::Instance().hasGroup())
    {
        return refuse(TextKey::JoinGuildForCompetition);
    }
    const auto season = GCompHolderVisitor::GetBaseInfoSyn();
    if (!season->isStart)
    {
        return refuse(TextKey::ActivityNotStarted);
    }
    if (season->currentStageType != GCompStageType::Events)
    {
        return refuse(TextKey::MeetingGroundIsClosed);
    }
    // The stage can still be Events while the day's status is already Finish, so both are tested.
    if (season->eventStatus == GCompEventsStatus::Finish)
    {
        return refuse(TextKey::MatchesAreOverToday);
    }
    // GetMyMatch also demands an active status, so a match that is in the bracket but not active
    // ends in the same refusal as no match at all.
    const auto match = GCompMatchHolder::Instance().GetMyMatch();
    if (!match)
    {
        return refuse(TextKey::NoMatchToday);
    }
    // Relies on the null test above, as it hands over the raw pointer. A guild that advances
    // without an opponent has nobody to meet.
    if (GCompUtil::IsAutoPromotion(match.get()))
    {
        return refuse(TextKey::GuildHasNoOpponent);
    }
    return {true, {}};
}

void GCompMainLogic::ToPreparationScene()
{
    const auto [canEnter, tip] = IfCanGoIntoPrepareScene();
    if (canEnter)
    {
        // Showing the area and asking for the left panel's ranks both wait for the callback, so
        // neither happens if entering fails.
        GroupPrepareLogic::Instance().SendEnterPrepareArea(
            []
            {
                GroupPrepareLogic::Instance().Show();
                GroupPrepareLogic::Instance().ReqLeftPanelMixRankData();
            });
    }
    else
    {
        UIMsgTips::Show(tip);
    }
}

bool GCompMainLogic::ShowMainViewIcon()
{
    const auto season = GCompHolderVisitor::GetBaseInfoSyn();
    // All three conditions must hold. The placeholder season has stage Empty, so there is no
    // button before the season is known.
    return OpenLevelLimitHelper::CheckOpenIsTips(eOpenLevelType::GROUP_COMPETITION, false) &&
           season->currentStageType == GCompStageType::Events && GCompUtil::MatchInActiveStatus(season->eventStatus);
}
