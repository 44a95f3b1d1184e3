/*
 * Runs the main window of the peak arena: it writes the player's data into the labels, lists his
 * teams, and turns clicks into event streams for whoever listens. One button on the left serves
 * three purposes, chosen by the cooldown and the remaining challenges. Swapping teams goes in
 * steps: ShowTeamSwitchBtn offers the choice, TeamSwitchBtnHandler remembers the first team, and
 * ConfirmSwitch reports both places. The window itself does not reorder the teams.
 */
#include "peakarena/PeakArenaView.h"

#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "peakarena/PeakArenaBattlefieldLogic.h"
#include "peakarena/PeakArenaScoreRewardLogic.h"
#include "peakarena/PeakArenaTeamItem.h"
#include "protocol/PeakArenaService/TeamRecord.h"
#include "social/ranking/UIRankingLogic.h"
#include "tables/chineseString/ChineseString.h"
#include "ui/SceneObjectExtension.h"
#include "ui/UIPoolManager.h"
#include "ui/UITableExtension.h"
#include "util/Format.h"
#include "util/TimeUtil.h"

using BattleState = PeakArenaData::BattleState;

COMPONENT_TYPE(PeakArenaView) {}

namespace
{

std::string MainText(const char* key)
{
    return CONFIG_chineseString::ChineseString::GetWithDefault(key, "");
}

} // namespace

void PeakArenaView::OnBindViewElements()
{
    // Kept as a reference because UpdateOperationArea renames the object, after which this path
    // would no longer name it.
    m_funcBtn = Find("offset/Left/Btn_Challenge");
    HideBattleResultTips();
    OnClick("offset/LoseGO/LoseBG", [this] { CloseBattleResultTip(); });
    OnClick("offset/RankRiseGO/RankRiseBG", [this] { CloseBattleResultTip(); });
    OnClick("offset/Top/BtnRecord", PeakArenaBattlefieldLogic::Show);
    OnClick("offset/Top/JiFen", PeakArenaScoreRewardLogic::Show);
    OnClick("offset/Top/BtnRank", [] { UIRankingLogic::GotoRanking(eRankingType::PEAK_ARENA); });
    SetRedPointState(false);
}

// The name must be restored before the streams are made: an earlier update may have left the
// button as "Btn_Buy" or "Btn_Reset", and the lookup of "offset/Left/Btn_Challenge" would then
// miss it. The two events that the window fires itself start afresh here too.
void PeakArenaView::InitReactiveEvents()
{
    m_funcBtn->SetName("Btn_Challenge"); // as in the template, for the way to it
    OnClose = OncloseBtnClick = Clicks("offset/Btn_Close");
    OnrankBtnClick = Clicks("offset/Top/Btn_Rank");
    OnstoreBtnClick = Clicks("offset/Top/Btn_Store");
    OnrecordBtnClick = Clicks("offset/Top/Btn_Battlefield");
    OnruleBtnClick = Clicks("offset/Top/Btn_Rule");
    OngetRewardBtnClick = Clicks("offset/Left/Btn_Receive");
    OnfuncBtnClick = Clicks("offset/Left/Btn_Challenge");
    OnadjustBtnClick = Clicks("offset/Right/Btn_Adjustment");
    OnswitchBtnClick = Clicks("offset/Right/Btn_Switch");
    OnTeamSwitchEvt = {};
    BattleResultTipEvt = {};
}

void PeakArenaView::UpdateDataAndUI(const PeakArenaDataMgr::DataPointer& data)
{
    // Without data the window keeps what it showed before.
    if (!data)
    {
        return;
    }
    Find<Label>("offset/Top/MyRank/number")->SetText(std::to_string(data->Place()));
    Find<Label>("offset/Left/CurrentRank/number")
        ->SetText(FormatText("{0}/{1}", data->gainCurrencyPerHour, MainText("PEAKARENA_HOUR")));
    Find<Label>("offset/Left/Accumulate/number")->SetText(std::to_string(PeakArenaData::GainScore()));
    // With 3 challenges left of 10, the caption is followed by "3/10".
    Find<Label>("offset/Left/TodayTime")
        ->SetText(MainText("PEAKARENA_LEFTTIME") + std::to_string(data->RemainCount()) + "/" +
                  std::to_string(data->TotalCount()));
    UpdateCDTime(data->cdTime);
    ShowTeams(*data);
    UpdateOperationArea(PeakArenaHelper::GetOperateState(data->cdTime, data->RemainCount()), *data);
}

// Below one second the label is emptied, so 0 shows nothing and 1 still shows a time. Touches the
// label only; the button on the left changes with UpdateDataAndUI.
void PeakArenaView::UpdateCDTime(int32_t seconds) const
{
    Find<Label>("offset/Left/Cd")
        ->SetText(seconds < 1 ? "" : MainText("PEAKARENA_CDTIME") + TimeUtil::GetCDTime(seconds));
}

// Gives the button the name and caption of what it does now. A state without a cost hides the
// price area; its number is then set to 0, which nobody sees.
void PeakArenaView::UpdateOperationArea(PeakArenaOperateState state, const PeakArenaData& data) const
{
    const auto show = [this](const char* name, const char* caption, std::optional<int32_t> cost)
    {
        m_funcBtn->SetName(name);
        UIUtility::Find<Label>(*m_funcBtn, "Label")->SetText(MainText(caption));
        Find("offset/Left/Speed")->SetActive(cost.has_value());
        Find<Label>("offset/Left/Speed/number")->SetText(std::to_string(cost.value_or(0)));
    };
    switch (state)
    {
    case PeakArenaOperateState::BuyMoreTimes:
        return show("Btn_Buy", "PEAKARENA_BUY", data.currentBuyCost);
    case PeakArenaOperateState::ResetCD:
        return show("Btn_Reset", "PEAKARENA_RESET", data.resetCost);
    case PeakArenaOperateState::Challenge:
        return show("Btn_Challenge", "PEAKARENA_CHALLENGE", {});
    }
}

void PeakArenaView::SetRedPointState(bool show) const
{
    Find("offset/Top/JiFen/HotPoint")->SetActive(show);
}

// --- the teams

void PeakArenaView::ShowTeams(const PeakArenaData& data)
{
    isSwitchState = false; // each item shows itself as it is by default
    UITableExtension::UpdateContainer<PeakArenaTeamItem>(
        Find<Grid>("offset/Right/Grid"), data.peakArenaInfo.teams,
        UIPoolManager::Instance().GetUITemplate(PeakArenaTeamItem::GetTemplate(), Id),
        [this, &data](const auto& team, PeakArenaTeamItem& item)
        {
            // The button callbacks outlive this call, so they capture the id and not the team or
            // the data.
            const int32_t id = team->TeamID();
            item.UpdateWithData(*team, data.GetTeamIdx(id));
            item.SellectedCallback([this, id] { TeamSwitchBtnHandler(id); });
            item.ConfirmCallback([this, id] { ConfirmSwitch(id); });
        },
        true);
}

std::vector<PeakArenaTeamItem*> PeakArenaView::TeamItems() const
{
    return SceneObjectExtension::GetAllChildComponent<PeakArenaTeamItem>(Find("offset/Right/Grid"));
}

void PeakArenaView::SetSwitchBtnEvent(std::function<void()> action) const
{
    OnClick("offset/Right/Btn_Switch", std::move(action));
}

// Each call flips between choosing and the default look. Picking the first team leaves
// isSwitchState true, so a call after that cancels the swap.
void PeakArenaView::ShowTeamSwitchBtn()
{
    isSwitchState = !isSwitchState;
    for (const PeakArenaTeamItem* const item : TeamItems())
    {
        isSwitchState ? item->ShowSwitchBtn() : item->ShowDefault();
    }
}

// Remembers the first team for ConfirmSwitch, then lets each item compare this id with its own, so
// that only the others offer to confirm.
void PeakArenaView::TeamSwitchBtnHandler(int32_t teamId)
{
    lastTeamID = teamId;
    for (const PeakArenaTeamItem* const item : TeamItems())
    {
        item->ShowSelectState(teamId);
    }
}

// Turns the two ids into places at the time of the click. If the first team stands at place 0 and
// this one at place 2, listeners get {0, 2}.
void PeakArenaView::ConfirmSwitch(int32_t teamId) const
{
    const PeakArenaData& data = PeakArenaDataMgr::Data();
    OnTeamSwitchEvt.Fire({data.GetTeamIdx(lastTeamID), data.GetTeamIdx(teamId)});
}

// --- how the last series ended

void PeakArenaView::AfterShowView()
{
    const PeakArenaData& data = PeakArenaDataMgr::Data();
    const BattleState state = data.getBattleState();
    Find("offset/LoseGO")->SetActive(state == BattleState::LOSE);
    // A win that did not raise the place shows no tip: lastPlaceUp of 5 shows it, 0 does not.
    Find("offset/RankRiseGO")->SetActive(state == BattleState::WIN && data.lastPlaceUp > 0);
    Find<Label>("offset/RankRiseGO/offset/RankingRise/number")->SetText(std::to_string(data.lastPlaceUp));
    // Comes last because data is a reference to the manager's own data and is read above. Clearing
    // it keeps the same result from being announced again when the window is next shown.
    PeakArenaDataMgr::ClearBattleResult();
}

void PeakArenaView::HideBattleResultTips() const
{
    Find("offset/LoseGO")->SetActive(false);
    Find("offset/RankRiseGO")->SetActive(false);
}

// Only a click on a tip comes this way and tells the listeners; BeforeHideView hides the tips
// without firing the event.
void PeakArenaView::CloseBattleResultTip() const
{
    HideBattleResultTips();
    BattleResultTipEvt.Fire({});
}
