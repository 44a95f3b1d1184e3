/*
 * Builds the rows of a SweepResult and reveals them in a routine, with a seal at the end.
 * ShowSweepList starts Reveal with animation; a tap during it stops all routines and runs Reveal
 * again from the first row without pauses. Both ways end in PlaySweepComplete, which sets the
 * state by which the next tap closes the window. Closing clears the rows and calls
 * CopySweepLogic::ShowNext a little later. While rows are added, a counter for the wanted item
 * goes down from what was missing before the sweeps.
 */
#include "campaign/CopySweepView.h"

#include "campaign/CopyCfgHelper.h"
#include "campaign/CopyLevelDetailsLogic.h"
#include "campaign/CopySweepLogic.h"
#include "core/SoundManager.h"
#include "core/TimerManager.h"
#include "core/UIEventMgr.h"
#include "engine/time/Clock.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/Tween.h"
#include "items/widgets/PartItemIcon.h"
#include "tables/items/ItemCfg.h"
#include "tables/items/ItemCfgHelper.h"
#include "ui/GameUtil.h"
#include "ui/UIManager.h"
#include "ui/UIPoolManager.h"
#include "util/CodeText.h"
#include "util/Format.h"

#include <algorithm>

using engine::NextFrame;
using engine::SceneObject;
using engine::Seconds;

COMPONENT_TYPE(CopySweepView) {}

namespace
{

constexpr const char* RowPath = "Assets/Prefab/UI/MainCity/Copy/Part/PART_BattleRewards.prefab";
constexpr const char* ExtraRowPath = "Assets/Prefab/UI/MainCity/Copy/Part/PART_SweepSuccess.prefab";

constexpr float RollSeconds = 0.25f; // until a new row is in sight
// 0.35 s in all: the icons start when Roll has brought their row into sight, with 0.1 s to spare.
constexpr float UntilPopIn = RollSeconds + 0.1f;
constexpr float PopInSeconds = 0.12f;

// With animation the icon starts at one and a half times its size and shrinks to normal; without,
// it is simply switched on.
void PopIn(SceneObject& icon, bool isAnimated)
{
    constexpr engine::Vec3 Large(1.5f);
    icon.SetActive(true);
    if (isAnimated)
    {
        icon.SetLocalScale(Large);
        engine::TweenScale::Begin(icon, PopInSeconds, engine::Vec3(1));
    }
}

} // namespace

void CopySweepView::InitViewProperty()
{
    Property().viewType = UIViewType::PopUp;
    Property().showMode = UIViewShowMode::ExtenalStandalone;
    Property().colliderMode = UIViewColliderMode::WithBg;
    // The first tap on the backdrop during the animation only cuts it short. Once
    // PlaySweepComplete has set readyToSweep, a tap closes the window.
    Property().colliderEvent = [this] { sweepState == CopySweepViewEnum::sweepAnimating ? QuickShow() : Close(); };
}

void CopySweepView::OnBindViewElements()
{
    m_scroll = Find<ScrollView>("offset/SweepBox/Scroll View");
    m_rows = Find<Table>("offset/SweepBox/Scroll View/SweepGrid");
    m_wanted = PartItemIcon::GetItemIcon(Find("offset/GainItemTips/Part_Item"), true, false);
    m_floatLabel = Find("offset/GainItemTips/floatLabel");
    // Serves only as the template that FloatGain copies, so it stays hidden itself.
    m_floatLabel->SetActive(false);
    OnClick("offset/Btns/Btn_Again", [] { UIEventMgr::Raise(CopeLevelEvents::ReSweep); });
    OnClick("offset/Btns/Btn_Close", [this] { Close(); });
}

void CopySweepView::ShowSweepList(std::shared_ptr<const SweepResult> result)
{
    // A new result can reach the window while an older Reveal still runs; both together would add
    // their rows to the same table.
    StopAllRoutines();
    m_result = std::move(result);
    sweepState = CopySweepViewEnum::sweepAnimating;
    // Off until PlaySweepComplete, so that no further sweep is asked for while this one is still
    // being shown.
    SetAgainButton(false);
    StartRoutine(Reveal(true));
}

void CopySweepView::OnHideView()
{
    constexpr float UntilNext = 0.5f;
    // Routines end before the rows go, because Reveal still holds icons that it would switch on
    // after its next pause.
    StopAllRoutines();
    ClearRows();
    sweepState = CopySweepViewEnum::readyToSweep;
    UIManager::Instance().ExecutePopupEvent(UISeqPopupExecuteEvent::ToShow);
    UIEventMgr::Raise(CopySweepViewEnum::sweepFinish);
    // Called after each closing, also when no result is waiting; ShowNext finds its slot empty
    // then.
    GameFramework::TimerManager::Instance()->CallDelay(UntilNext, CopySweepLogic::ShowNext);
}

// --- one row after another

engine::Routine CopySweepView::Reveal(bool isAnimated)
{
    // Rows and counters both start afresh here, which is what lets QuickShow call this in the
    // middle of an animation without counting a row twice.
    ClearRows();
    m_scroll->ResetPosition();
    BeginCounting();
    // Runs one step past the sweeps: with 3 of them, 0 to 2 are their rows and 3 is the row of
    // extra rewards.
    for (size_t i = 0; i <= m_result->sweeps.size(); ++i)
    {
        const std::vector<Ref<SceneObject>> icons = AddRow(i);
        CountGain(i, isAnimated);
        if (isAnimated)
        {
            StartRoutine(Roll());
            // A row without icons has nothing to pop in, so it does not wait for Roll.
            co_await Seconds(icons.empty() ? 0 : UntilPopIn);
        }
        for (const Ref<SceneObject>& icon : icons)
        {
            PopIn(*icon, isAnimated);
            if (isAnimated)
            {
                // Icons come one by one: five of them take 0.6 s.
                co_await Seconds(PopInSeconds);
            }
        }
    }
    PlaySweepComplete(isAnimated);
    co_await NextFrame(); // until the last row has its place
    m_scroll->RecomputeBounds();
    if (!isAnimated)
    {
        // No Roll has run in this case, so the list is put to its end in one step.
        m_scroll->SetDragAmount(0, 1);
    }
}

void CopySweepView::QuickShow()
{
    // This also ends a Roll under way, which would go on moving the list while it is built anew.
    StopAllRoutines();
    StartRoutine(Reveal(false));
}

void CopySweepView::PlaySweepComplete(bool isAnimated)
{
    // The seal is part of the extra row. Reveal adds that one last, so it is the last child, and
    // AddRow has hidden its seal until now.
    SceneObject* const seal = m_rows->Owner()->Child(m_rows->Owner()->ChildCount() - 1)->FindChild("SweepComplete");
    if (seal)
    {
        seal->SetActive(true);
        // Without animation every tween of the seal is put to its end, so it appears finished.
        // With animation the list is empty and the tweens are left alone.
        for (engine::Tween* const tween : isAnimated ? std::vector<engine::Tween*>() : engine::Tween::Of(*seal))
        {
            tween->JumpToEnd();
        }
    }
    SoundManager::Instance().PlayEffectSound("Assets/Audio/UI/UI_Seal.mp3");
    SetAgainButton(true);
    // From here on a tap on the backdrop closes the window.
    sweepState = CopySweepViewEnum::readyToSweep;
    UIManager::Instance().ExecutePopupEvent(UISeqPopupExecuteEvent::ToShow);
}

engine::Routine CopySweepView::Roll()
{
    co_await NextFrame(); // until the new row has its place
    m_scroll->RecomputeBounds();
    const float start = m_scroll->DragAmount().y;
    for (float time = 0; time < RollSeconds;)
    {
        time += engine::Clock::FrameTime();
        // Goes from where the list stands to its end at 1: from 0.4, half of the time gives 0.7.
        // The limit of 1 keeps a long frame from overshooting.
        m_scroll->SetDragAmount(0, std::lerp(start, 1.0f, std::min(time / RollSeconds, 1.0f)));
        co_await NextFrame();
    }
}

void CopySweepView::SetAgainButton(bool isEnabled)
{
    GameUtil::DisableButton(Find<Button>("offset/Btns/Btn_Again"), !isEnabled);
}

// --- rows

std::vector<engine::Ref<SceneObject>> CopySweepView::AddRow(size_t index)
{
    const bool isExtra = index == m_result->sweeps.size();
    SceneObject* const row = UIUtility::AddChildToTarget(
        m_rows->Owner(), UIPoolManager::Instance().GetUITemplate(isExtra ? ExtraRowPath : RowPath, Id));
    // Without a row there are no icons either, and Reveal carries on with the next index.
    if (!row)
    {
        return {};
    }
    const SweepResult::Items items = isExtra ? m_result->ExtraRewards() : m_result->sweeps[index];
    if (isExtra)
    {
        UIUtility::Find(*row, "SweepComplete")->SetActive(false);
    }
    else
    {
        const auto setText = [row](const char* label, const std::string& text)
        { UIUtility::Find<Label>(*row, label)->SetText(text); };
        setText("BattleOrderLabel", Text(TextKey::Ordinal) + std::to_string(index + 1) + Text(TextKey::OrdinalSweep));
        setText("ExpLabel", "+" + std::to_string(m_result->currencies.playerExp));
        setText("GoldLabel", "+" + std::to_string(m_result->currencies.coin));
        UIUtility::Find(*row, "PART_ItemList/EmptyLabel")->SetActive(items.empty());
    }

    auto* const grid = UIUtility::Find<Grid>(*row, "PART_ItemList/Scroll View/ItemGrid");
    std::vector<Ref<SceneObject>> icons;
    for (const TagItemInfo& item : items)
    {
        PartItemIcon* const icon = PartItemIcon::GetItemIcon(grid->Owner());
        icon->bPressShowTip = true;
        icon->SetData(item.itemID, item.itemNum);
        icons.emplace_back(icon->Owner());
    }
    // The grid is laid out before the icons are hidden, so each has its place when PopIn shows it.
    grid->LayOutNow();
    for (const Ref<SceneObject>& icon : icons)
    {
        icon->SetActive(false);
    }
    m_rows->LayOutNow();
    return icons;
}

void CopySweepView::ClearRows()
{
    for (SceneObject* const row : m_rows->Owner()->Children())
    {
        // The icons hang below the row but belong to the common pool, so they have to leave it
        // before it is destroyed.
        GameUtil::DeleteAllChildrenToCommonPool(row->FindChild("PART_ItemList/Scroll View/ItemGrid"));
        row->DestroyAtOnce();
    }
}

// --- the item that the player wants

void CopySweepView::BeginCounting()
{
    gainItemID = CopySweepItemInfo::ItemID();
    // An item that this level can't give is treated like none at all, which hides the counter and
    // makes CountGain return at once.
    if (gainItemID > 0 && !CopyCfgHelper::Instance().IfCanGainEquip(m_result->levelId, gainItemID))
    {
        gainItemID = 0;
    }
    Find("offset/GainItemTips")->SetActive(gainItemID > 0);
    if (gainItemID > 0)
    {
        m_wanted->SetData(gainItemID, 0);
    }
    // He has everything by now. The rows count down from what was missing before.
    curSweepNum = 0;
    needNum = CopySweepItemInfo::NeedItemNum();
    for (size_t i = 0; i <= m_result->sweeps.size(); ++i)
    {
        // If he wants 10 and owns 7 after three sweeps with 2 each, this makes 3 + 6 = 9, and
        // CountGain then shows 7, 5 and 3.
        needNum += GainOf(i);
    }
}

// Takes a single entry of a row, not a sum: if a sweep lists the item with 3 and again with 4, it
// counts 3. BeginCounting and CountGain both rely on it, so the countdown ends exactly at
// NeedItemNum().
int32_t CopySweepView::GainOf(size_t row) const
{
    const bool isExtra = row == m_result->sweeps.size();
    SweepResult::Items items = isExtra ? m_result->ExtraRewards() : m_result->sweeps[row];
    if (isExtra)
    {
        std::ranges::reverse(items); // here the last entry of an item counts
    }
    const auto found = std::ranges::find(items, gainItemID, &TagItemInfo::itemID);
    return gainItemID > 0 && found != items.end() ? found->itemNum : 0;
}

void CopySweepView::CountGain(size_t row, bool isAnimated)
{
    if (gainItemID < 1)
    {
        return;
    }
    const int32_t gain = GainOf(row);
    needNum -= gain;
    curSweepNum += gain;
    const auto item = ItemCfgHelper::GetConfig(gainItemID);
    const std::string name = item ? item->name : "";
    // At 0 or below nothing is missing any more, and the text changes to one that names only the
    // gain so far.
    Find<Label>("offset/GainItemTips/descLabel")
        ->SetText(needNum <= 0 ? FormatText(Text(TextKey::SoughtItemIsComplete), name, curSweepNum)
                               : FormatText(Text(TextKey::SoughtItemStillNeeded), name, curSweepNum, needNum));
    // Without animation all rows are counted in one go, and their labels would lie on top of each
    // other.
    if (isAnimated && gain > 0)
    {
        FloatGain(gain);
    }
}

void CopySweepView::FloatGain(int32_t gain)
{
    constexpr float Seconds = 1;
    // Each gain gets its own copy because two can be in sight together: a row with one icon takes
    // 0.35 + 0.12 s, less than the second that a label lasts.
    SceneObject* const label = SceneObject::Copy(*m_floatLabel, m_floatLabel->Parent());
    UIUtility::Find<Label>(*label, "")->SetText("+" + std::to_string(gain));
    label->SetActive(true);
    label->DestroyAfter(Seconds);
}
