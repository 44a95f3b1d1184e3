/*
 * Shows either the matches open for betting or the player's own bets, as rows of one grid. The
 * chosen tab lives in GCompMatchGuessLogic, which calls UpdateView when it changes; a sync of the
 * holders redraws just the rows. Each row has two UpdateView overloads, one for a match and one
 * for a bet, which share SetMatch for the part that both have in common.
 */
#include "guild/competition/GCompMatchGuessView.h"

#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Pictures.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/Toggle.h"
#include "guild/GroupUtil.h"
#include "guild/competition/GCompGuessCreationLogic.h"
#include "guild/competition/GCompGuessRecords.h"
#include "guild/competition/GCompMatchGuessLogic.h"
#include "guild/competition/GCompRuleLogic.h"
#include "guild/competition/GCompUtil.h"
#include "net/DataSynHelper.h"
#include "ui/UIExtensions.h"
#include "ui/UIPoolManager.h"
#include "ui/UITableExtension.h"
#include "util/CodeText.h"
#include "util/Format.h"

#include <algorithm>

using UIUtility::Find;
using UIUtility::SetText;

COMPONENT_TYPE(GCompMatchGuessView) {}
COMPONENT_TYPE(GCompMatchGuessItem) {}

namespace
{

// Ties each toggle to its tab. Binding and redrawing both walk this table, so a new tab needs an
// entry here and a branch in ShowItems.
constexpr std::pair<const char*, GCompMatchGuessType> GuessTabs[] = {
    {"offset/BtnCurrent", GCompMatchGuessType::CurGuess}, {"offset/BtnMyGC", GCompMatchGuessType::MyGuess}};

template <class... Values>
std::string GuessText(TextKey key, const Values&... values)
{
    return FormatText(Text(key), values...);
}

} // namespace

void GCompMatchGuessView::OnBindViewElements()
{
    OnClick("offset/BtnClose", [this] { Close(); });
    OnClick("offset/TopPanel/BtnRule", [] { GCompRuleLogic::ShowView(GCompRuleViewType::MatchGuessRule); });
    for (const auto& [path, tab] : GuessTabs)
    {
        auto* const toggle = Find<Toggle>(path);
        // Set before the handler is added, so that this first value doesn't reach OnToggleChange
        // and start a request.
        toggle->SetValue(tab == GCompMatchGuessLogic::Instance().GuessType());
        // The handler passes the toggle's value at the time of the change, as it is told of
        // switching off as well as on.
        toggle->onChanged.Add([toggle, tab = tab]
                              { GCompMatchGuessLogic::Instance().OnToggleChange(tab, toggle->Value()); });
    }
}

void GCompMatchGuessView::OnShowView()
{
    // This full update starts the list at its top. The sync handler below calls ShowItems instead,
    // which leaves the scroll position alone while the player is reading.
    UpdateView();
    // Matches close, and odds follow all players' bets.
    untilHidden +=
        DataSynHelper::WhenSynced<GCompCanGuessItemHoder, GCompSelfGuessItemHolder, GCompSelfGuessTotalInfoHolder>(
            [this] { ShowItems(); });
}

void GCompMatchGuessView::UpdateView()
{
    for (const auto& [path, tab] : GuessTabs)
    {
        // The logic may hold another tab than the toggles show, for instance when the window is
        // opened again, so they are set from it each time.
        Find<Toggle>(path)->SetValue(tab == GCompMatchGuessLogic::Instance().GuessType());
    }
    Find<Label>("offset/TopPanel/CurrentTime")->SetText(GCompMatchGuessLogic::Title());
    // The rows are filled before the scroll view is reset, so that the reset meets the new
    // content.
    ShowItems();
    Find<ScrollView>("offset/Scroll View")->ResetPosition();
}

void GCompMatchGuessView::ShowItems() const
{
    // The list is taken by value, so sorting leaves the holder's order as it is. Records with
    // match ids 7, 3 and 5 are shown as 3, 5, 7. Being generic, the lambda serves both record
    // types, and the type of the record picks the row's UpdateView overload.
    const auto show = [this](auto items)
    {
        // Changed records go to the end of their list, but nothing may move under a finger that is about to bet.
        std::ranges::stable_sort(items, {}, [](const auto& item) { return item->matchId; });
        UITableExtension::UpdateContainer<GCompMatchGuessItem>(
            Find<Grid>("offset/Scroll View/Grid"), items,
            UIPoolManager::Instance().GetUITemplate(GCompTemplate::Part_GuessItem, Id),
            [](const auto& shown, GCompMatchGuessItem& item) { item.UpdateView(*shown); }, true);
    };
    if (GCompMatchGuessLogic::Instance().GuessType() == GCompMatchGuessType::MyGuess)
    {
        show(GCompSelfGuessTotalInfoHolder::Instance().GetMyselftGuessList());
    }
    else
    {
        show(GCompCanGuessItemHoder::Instance().GetCurrentGuessList());
    }
}

// --- an item

void GCompMatchGuessItem::SetMatch(const GCompGuessBaseInfoSyn& match) const
{
    // Fills what a match and a bet have in common. Both overloads call it first, and it touches
    // neither the state text nor the blocks that tell the two kinds of row apart.
    SetText(*Owner(), "CurrentTime", GuessText(TextKey::SeasonNumber, match.sessionId));
    SetText(*Owner(), "CurrentGroup", GuessText(TextKey::EventsAndMatch, match.eventsType, match.fightNum));
    // Players of both sides count together: 30 on side A and 12 on side B give 42.
    SetText(*Owner(), "CurrentGC",
            GuessText(TextKey::NumberOfBettors, match.groupA.totalPlayer + match.groupB.totalPlayer));
    // Side A is drawn on the left and side B on the right; the red and blue buttons follow the
    // same order.
    for (const auto& [path, guild] : {std::pair("LeftGroup", &match.groupA), {"RightGroup", &match.groupB}})
    {
        engine::SceneObject& side = *Find(*Owner(), path);
        Find<engine::Picture>(side, "Texture")->SetMainTexture(GroupUtil::LoadGroupIcon(guild->groupIcon));
        // Guild names are escaped because a label could otherwise take parts of them for markup.
        SetText(side, "Name", engine::Label::Escape(guild->groupName));
    }
    SetText(*Owner(), "CurGuess/BtnRed/Num", GuessText(TextKey::BetRate, match.BetRateA()));
    SetText(*Owner(), "CurGuess/BtnBlue/Num", GuessText(TextKey::BetRate, match.BetRateB()));
}

void GCompMatchGuessItem::UpdateView(const GCompGuessBaseInfoSyn& match) const
{
    SetMatch(match);
    // One bet on either side settles the whole match: both buttons change together, and the state
    // text tells that a bet is placed.
    const bool hasBet = GCompMatchGuessLogic::HasGuess(match.matchId);
    SetText(*Owner(), "State", hasBet ? Text(TextKey::BetIsPlaced) : "");
    for (const auto& [path, guild] : {std::pair("CurGuess/BtnRed", &match.groupA), {"CurGuess/BtnBlue", &match.groupB}})
    {
        // The ids are captured by value, so a later click doesn't depend on the record, which a
        // sync may have replaced by then.
        UIUtility::SetClick(*Owner(), path,
                            [matchId = match.matchId, groupId = guild->groupId]
                            { GCompGuessCreationLogic::ShowView(matchId, groupId); });
        GCompUtil::GrayAndDisableBoxCollider(Find<engine::Button>(*Owner(), path), hasBet, !hasBet);
    }
    // Both overloads set all three blocks, so a row looks right whichever kind of record it showed
    // before.
    Find(*Owner(), "CurGuess")->SetActive(true);
    Find(*Owner(), "MyGuess")->SetActive(false);
    Find(*Owner(), "GCResult")->SetActive(false);
}

void GCompMatchGuessItem::UpdateView(const GCompGuessTotalInfoSyn& bet) const
{
    const auto known = bet.GetBaseInfo();
    // A bet can be there without the details of its match. An empty record then stands in, so that
    // the row can still be drawn with the bet's own numbers.
    const GCompGuessBaseInfoSyn match = known ? *known : GCompGuessBaseInfoSyn();
    SetMatch(match);
    // Whether betting is open is judged by the list of open matches, not by the bet itself.
    const bool isOpen = GCompMatchGuessLogic::IsInCurrentGuess(bet.matchId);
    SetText(*Owner(), "State", Text(isOpen ? TextKey::BettingIsOpen : TextKey::BettingIsOver));

    Find(*Owner(), "CurGuess")->SetActive(false);
    Find(*Owner(), "MyGuess")->SetActive(true);
    // A bet names just the guild. With guilds 12 and 34 on sides A and B, a bet on 12 shows the
    // red mark and one on 34 the blue; whatever isn't side A's id counts as side B.
    const bool isOnA = bet.groupId == match.groupA.groupId;
    Find(*Owner(), "MyGuess/BtnRed")->SetActive(isOnA);
    Find(*Owner(), "MyGuess/BtnBlue")->SetActive(!isOnA);
    SetText(*Owner(), "MyGuess/Num", GuessText(TextKey::BetRate, bet.MyBetRate()));
    SetText(*Owner(), "MyGuess/MayGet/Num", ToText(bet.MyGuessMayGetCoin()));

    const GCompMatchGuessResult result = bet.GetGuessResult();
    // An unfinished match hides the whole block, and a finished one shows the child for its
    // result.
    Find(*Owner(), "GCResult")->SetActive(result != GCompMatchGuessResult::NotFinish);
    Find(*Owner(), "GCResult/Success")->SetActive(result == GCompMatchGuessResult::Win);
    Find(*Owner(), "GCResult/Fail")->SetActive(result == GCompMatchGuessResult::Lose);
    // The coins won are the same figure that the row gives as the possible gain.
    SetText(*Owner(), "GCResult/Success/Get/Num", ToText(bet.MyGuessMayGetCoin()));
}
