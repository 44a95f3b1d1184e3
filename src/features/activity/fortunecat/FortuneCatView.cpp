/*
 * Builds the reels and message lines, draws the prices and plays the roll. The button hands over
 * to FortuneCatLogic, which calls StartLottery() when the win is known. Roll() starts the reels
 * one by one and reports the end back through OnLotteryEnd(). While isLottering is set, the close
 * button and the background do nothing and the message lines stay as they are. If the window is
 * hidden during a roll, OnHideView() stops it and sees to the pop-up.
 */
#include "activity/fortunecat/FortuneCatView.h"

#include "activity/centre/ActivityModifyDataHolder.h"
#include "activity/centre/ActivityTimeCD.h"
#include "activity/fortunecat/FortuneCatItem.h"
#include "activity/fortunecat/FortuneCatLabelPair.h"
#include "activity/fortunecat/FortuneCatLogic.h"
#include "activity/fortunecat/FortuneCatMsg.h"
#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "functional/AsynUITask.h"
#include "net/DataSynHelper.h"
#include "playerdata/GameData.h"
#include "playerdata/tagPlayerData.h"
#include "ui/UIManager.h"
#include "ui/UIPoolManager.h"
#include "util/CodeText.h"
#include "util/Format.h"

#include <utility>

COMPONENT_TYPE(FortuneCatView) {}

using MultiTasks::AsynUITask;

namespace
{

constexpr const char* PressEffect = "offset/fx_zhaocai";
constexpr const char* RollEffect = "offset/fx_FortneCat";

bool IsRolling()
{
    return FortuneCatLogic::GetViewData().isLottering;
}

} // namespace

void FortuneCatView::InitViewProperty()
{
    Property().viewType = UIViewType::Normal;
    Property().showMode = UIViewShowMode::NeedBackgroundView;
    Property().colliderMode = UIViewColliderMode::WithBg;
    Property().colliderEvent = [this] { CloseUnlessRolling(); };
}

void FortuneCatView::OnBindViewElements()
{
    OnClick("offset/BtnClose", [this] { CloseUnlessRolling(); });
    OnClick("offset/Button",
            [this]
            {
                // Shown for each click, even one that the logic then turns down.
                ShowPressEffect();
                FortuneCatLogic::OnLotteryBtnClick();
            });
}

void FortuneCatView::InitUIView()
{
    constexpr const char* Reel = "Assets/Prefab/UI/MainCity/FortuneCat/Part_FortuneCatLabelPair.prefab";
    constexpr const char* Message = "Assets/Prefab/UI/MainCity/FortuneCat/Part_FortuneCatMsg.prefab";
    constexpr int32_t Digits = 5;
    constexpr int32_t ShowMsgNum = 3;
    const auto add = [](SceneObject* parent, const char* path)
    { return UIUtility::AddChildToTarget(parent, UIPoolManager::Instance().GetUITemplate(path, Id)); };

    SceneObject* const panel = Find("offset/LotteryPanel");
    // The order matters: Roll() uses the index in pairList as the decimal place, so the reel at
    // Pos1 is first and gets the units.
    for (int32_t i = 1; i <= Digits; ++i)
    {
        if (SceneObject* const reel = add(panel, Reel))
        {
            reel->SetLocalPosition(UIUtility::Find(*panel, "Pos" + std::to_string(i))->LocalPosition());
            pairList.emplace_back(reel->GetOrAdd<FortuneCatLabelPair>());
        }
    }
    for (int32_t i = 0; i < ShowMsgNum; ++i)
    {
        if (SceneObject* const message = add(Find("offset/MsgPanel/Table"), Message))
        {
            msgList.emplace_back(message->GetOrAdd<FortuneCatMsg>());
            // Hidden until UpdateMsgPanel() has something to put in it.
            message->SetActive(false);
        }
    }
}

void FortuneCatView::OnShowView()
{
    for (const auto& reel : pairList)
    {
        reel->Reset();
    }
    constexpr float SecondsBetweenQuestions = 1.5f;
    untilHidden += AsynUITask::RunLoop(this, SecondsBetweenQuestions, FortuneCatLogic::ReqLotteryMsg);
    FortuneCatLogic::ReqLotteryMsg();
    // Other records don't redraw the window here. After a draw that is left to OnLotteryEnd(), so
    // the new amount of gold doesn't give the win away while the reels still run.
    untilHidden += DataSynHelper::WhenSynced<FortuneCatHolder>(
        [this]
        {
            const auto item = FortuneCatViewData::SynItem();
            if (!item || item->times == 0) // it has ended, or the next one begins; a win isn't told before its roll
            {
                UpdateView();
            }
        });
    FortuneCatLogic::FireData();
}

void FortuneCatView::OnHideView()
{
    // Otherwise the routine could go on to call OnLotteryEnd() itself, besides the call below.
    m_roll.Stop();
    Find(RollEffect)->SetActive(false);
    Find(PressEffect)->SetActive(false);
    // Clears the flag and tells whether a roll was cut short. After a finished roll it is already
    // false, so the win isn't shown twice.
    if (std::exchange(FortuneCatLogic::GetViewData().isLottering, false))
    {
        // Another screen has come up, and the player gets his win there. When the scene or the account changes, the
        // window is gone by then.
        AsynUITask::Run(
            []
            {
                if (UIManager::Instance().GetView<FortuneCatView>())
                {
                    FortuneCatLogic::OnLotteryEnd();
                }
            });
    }
}

void FortuneCatView::CloseUnlessRolling()
{
    if (!IsRolling())
    {
        Close();
    }
}

void FortuneCatView::ShowPressEffect()
{
    constexpr const char* Hide = "HidePressEffect";
    // A new click starts the second afresh. With clicks at 0 and 0.6 s the effect goes at 1.6 s;
    // the first call would have hidden it at 1 s.
    CancelCalls(Hide);
    Find(PressEffect)->SetActive(true);
    CallLater(
        1, [this] { Find(PressEffect)->SetActive(false); }, Hide);
}

void FortuneCatView::UpdateView()
{
    const auto item = FortuneCatViewData::SynItem();
    if (!item)
    {
        // During a roll the window stays open without a record. OnLotteryEnd() clears the flag and
        // comes back here through FireData(), and then it closes.
        return IsOnShowing() ? CloseUnlessRolling() : void();
    }
    const auto row = item->Cfg();
    Find<Label>("offset/Qipao/Label1")->SetText(row->titleBG);
    Find<Label>("offset/TimeDesc")->SetText("");
    SceneObject& clock = *Find("offset/TimeCD");
    ActivityUtil::UpdateClockCD(*UIUtility::Find<Label>(clock, ""), *UIUtility::Find<Label>(clock, "TimeCDDay"),
                                *clock.GetOrAdd<ActivityTimeCD>(), ActivityRunOf(item->cfgId, *row));
    ShowPrices(*item);
}

// With no draw left, the cost, the player's gold and the highest win give way to the note that the
// draws are used up. A draw without a row counts as VIP 0, which hides the VIP mark.
void FortuneCatView::ShowPrices(const FortuneCatItem& item)
{
    const auto next = item.CurSubItem();
    const auto row = next ? next->Cfg() : nullptr;
    const bool isLeft = next != nullptr;
    const int32_t vip = row ? row->vip : 0;
    // Green when the player can pay, else red. It goes into a colour tag around the gold, such as
    // [80ff00]500[-].
    const char* const color = item.CostEnough() ? "80ff00" : "e80100";
    Find<Label>("offset/Need")->SetText(std::to_string(item.GetLotteryCost()));
    Find<Label>("offset/Left")->SetText(FormatText("[{0}]{1}[-]", color, GameData::MainRole()->Gold()));
    Find<Label>("offset/RewardMax/Reward/Num")->SetText(std::to_string(item.GetLotteryMax()));
    Find<Label>("offset/RewardMax/Desc")->SetText(Text(isLeft ? TextKey::HighestWin : TextKey::NoLotteryDrawsLeft));
    Find<Label>("offset/VIP/Day")->SetText(isLeft ? std::to_string(vip) : "");
    for (const char* const path : {"offset/Need", "offset/Left", "offset/RewardMax/Reward"})
    {
        Find(path)->SetActive(isLeft);
    }
    Find("offset/VIP")->SetActive(vip != 0);
    Find("offset/UseAllTimes")->SetActive(!isLeft);
}

void FortuneCatView::StartLottery()
{
    Find(RollEffect)->SetActive(true);
    // The handle is kept so that OnHideView() can stop the roll.
    m_roll = StartRoutine(Roll());
}

// With five reels the starts are at 0, 0.2, 0.4, 0.6 and 0.8 s, and the end comes at 5 * 0.2 + 1 =
// 2 s. For a win of 12345 the first reel gets 5 and the last gets 1. Nothing asks the reels
// whether they stand, so a longer run in FortuneCatLabelPair needs a longer EndDelay here.
engine::Routine FortuneCatView::Roll()
{
    constexpr float Interval = 0.2f;
    constexpr float EndDelay = 1;
    for (size_t place = 0; place < pairList.size(); ++place)
    {
        pairList[place]->Move(FortuneCatLogic::GetViewData().GetNumAtSpecifyDigitPlace(static_cast<int32_t>(place)));
        co_await engine::Seconds(Interval);
    }
    co_await engine::Seconds(EndDelay);
    FortuneCatLogic::OnLotteryEnd();
    Find(RollEffect)->SetActive(false);
}

void FortuneCatView::UpdateMsgPanel()
{
    if (IsRolling())
    {
        return;
    }
    const auto& messages = FortuneCatLogic::GetViewData().msgs;
    // Messages beyond the number of lines are left out, and lines without a message are hidden.
    // With two messages and three lines, the third line goes.
    for (size_t i = 0; i < msgList.size(); ++i)
    {
        msgList[i]->Owner()->SetActive(i < messages.size());
        if (i < messages.size())
        {
            msgList[i]->UpdateData(messages[i]);
        }
    }
    Find<Table>("offset/MsgPanel/Table")->LayOutNow();
}
