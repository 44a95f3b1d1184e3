/*
 * Shows how the fight ended, the points it brought and the heroes who fought, then counts down to
 * leaving. The result comes from GCompBattleResultLogic, the heroes from the clearing data of
 * BattleResultLogicMgr. The button and the countdown both end in NextBtnHandler, which lets the
 * first of them through to WhenNextBtnClick and ignores the other.
 */
#include "guild/matchday/GCompBattleResultView.h"

#include "battle/flow/BattleResultCommonLogic.h"
#include "battle/flow/BattleResultLogicMgr.h"
#include "campaign/CopyCfgHelper.h"
#include "engine/ui/Label.h"
#include "guild/matchday/GCompBattleResultLogic.h"
#include "guild/matchday/GCompMatchBattle.h"
#include "guild/matchday/GCompTeamHolders.h"
#include "util/CodeText.h"
#include "util/Format.h"

#include <utility>

COMPONENT_TYPE(GCompBattleResultView) {}

namespace
{

constexpr const char* NextTimer = "next";

} // namespace

void GCompBattleResultView::InitViewProperty()
{
    SetPopupViewProperty();
    Property().colliderEvent = [] {};
}

void GCompBattleResultView::OnBindViewElements()
{
    OnClick("offset/ToIndex", [this] { NextBtnHandler(); });
    OnClick("offset/hurtValuButton", [] { GCompBattleResultLogic::Instance().DefaultHurtValueCallback(); });
}

void GCompBattleResultView::OnShowView()
{
    UpdateView();
    InitHeroList();
    m_isLeaving = false;
    // Both are reset before the countdown starts, because its calls read and advance m_passTime.
    m_passTime = 0;
    CallRepeatedly(NextTimer, 0, 1, [this] { NextBtnTimeRun(); });
}

void GCompBattleResultView::OnHideView()
{
    CancelCalls(NextTimer);
}

void GCompBattleResultView::UpdateView() const
{
    const GCompBattleResult result = GCompBattleResultLogic::Instance().BattleResult();
    Find("offset/Win")->SetActive(result == GCompBattleResult::Win);
    Find("offset/Lose")->SetActive(result == GCompBattleResult::Lose);
    Find("offset/Flat")->SetActive(result == GCompBattleResult::Draw);
    Label& added = *Find<Label>("offset/AddPoint");
    // Points are shown for a personal match alone; the text is set in any case, but stays hidden
    // with its owner.
    added.Owner()->SetActive(GCompMatchingMgr::Instance().MatchingType == GCompMatchingType::PersonalMatch);
    added.SetText(FormatText(Text(TextKey::PersonalScoreGained), GCompMemberDataHolder::Instance().GetNewAddScore()));
}

void GCompBattleResultView::InitHeroList() const
{
    const auto& result = BattleResultLogicMgr::Instance().clearingData();
    // Without clearing data, or without a config for its level, the list isn't filled and the rest
    // of the view still works.
    if (const auto level = result ? CopyCfgHelper::Instance().GetCopyCfg(result->levelId) : nullptr)
    {
        BattleResultCommonLogic::AddHerosToScrollView(*level, *result, *Find("offset/HeroList"));
    }
}

void GCompBattleResultView::NextBtnTimeRun()
{
    constexpr int32_t NextTime = 10; // seconds
    // The old value counts: the first call shows 10, the tenth shows 1, and the eleventh gets 0
    // and leaves.
    const int32_t left = NextTime - m_passTime++;
    if (left <= 0)
    {
        return NextBtnHandler();
    }
    Find<Label>("offset/ToIndex/Label")->SetText(FormatText(Text(TextKey::NextStepCountdown), left));
}

void GCompBattleResultView::NextBtnHandler()
{
    CancelCalls(NextTimer);
    // exchange returns the previous flag, so a click just before the countdown's end can't leave
    // twice.
    if (!std::exchange(m_isLeaving, true))
    {
        GCompBattleResultLogic::Instance().WhenNextBtnClick();
    }
}
