/*
 * Fills the sign-in window from SignDataMgr: the count of signed days, a cell for each day and the
 * cumulative reward. RefreshView redoes all of it, both when the window is shown and when
 * UISignLogic asks for it, and reuses the cells that the grids already have. Taps are passed to
 * UISignLogic, which talks to the server.
 */
#include "welfare/sign/UISign.h"

#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Panel.h"
#include "engine/ui/ScrollView.h"
#include "functional/AsynUITask.h"
#include "items/rewards/GoodsCell.h"
#include "playerdata/RewardText.h"
#include "ui/GameUtil.h"
#include "ui/UIMsgBox.h"
#include "ui/UIPoolManager.h"
#include "ui/UITableExtension.h"
#include "util/CodeText.h"
#include "util/Numbers.h"
#include "welfare/sign/PartSignItem.h"
#include "welfare/sign/SignCfgHelper.h"
#include "welfare/sign/SignDataMgr.h"
#include "welfare/sign/UISignLogic.h"
#include "welfare/sign/UISignTipsLogic.h"

#include <algorithm>
#include <cmath>

COMPONENT_TYPE(UISign) {}

void UISign::OnBindViewElements()
{
    OnClick("offset/CloseBtn", [this] { Close(); });
    OnClick("offset/Instruction", [] { UISignTipsLogic::ShowView({}); });
    OnClick("offset/SignInfo/ReciveButton", UISignLogic::OnClickSignRewardBtn);
    Find<Label>("offset/SignTitleBG/CountTitle")->SetText(Text(TextKey::SignsThisMonth));
}

void UISign::RefreshView()
{
    Find<Label>("offset/SignTitleBG/CountTitle/num")->SetText(std::to_string(SignDataMgr::Instance().getSignCount()));
    RefreshDays();
    RefreshReward();
    // Comes last, when the cells are filled and the grid is marked for layout.
    MultiTasks::AsynUITask::Run(Ref<engine::Component>(this), [this] { ScrollToNextDay(); });
}

void UISign::RefreshDays()
{
    auto* const grid = Find<Grid>("offset/ScrollView/Grid");
    const auto& records = SignDataMgr::Instance().signRecords();
    // Counts the filled cells and is also the place of the next one, so they stand without gaps
    // and the rest can be hidden. After a month of 31 days, one of 30 hides the child at place 30.
    int32_t shown = 0;
    for (const std::string& day : SignDataMgr::Instance().DayKeys())
    {
        const auto record = records.find(day);
        if (record == records.end())
        {
            UIMsgBox::Show("此ID在配置表内找不到相应信息: " + day);
            // The first day without a record ends the list, even if later days have one.
            break;
        }
        SceneObject* const cell = CellOf(*grid, shown, PartSignItem::Path);
        if (!cell)
        {
            break;
        }
        ++shown;
        cell->SetName(day);
        cell->GetOrAdd<PartSignItem>()->SetData(day, record->second);
        // The handler captures no day and gets the tapped cell instead, so a reused cell can't act
        // for the day it showed before.
        UIUtility::SetSceneObjectClickEvent(cell, [](SceneObject& item) { UISignLogic::OnClickSignBtn(&item); });
    }
    UITableExtension::HideFrom(*grid->Owner(), shown);
    grid->MarkForLayout();
}

engine::SceneObject* UISign::CellOf(Grid& grid, int32_t place, const char* templatePath)
{
    SceneObject* cell = grid.Owner()->Child(place);
    if (!cell)
    {
        cell = UIUtility::AddChildToTarget(grid.Owner(), UIPoolManager::Instance().GetUITemplate(templatePath, Id), Id);
    }
    if (cell)
    {
        // A reused cell may have been hidden by an earlier, longer refresh.
        cell->SetActive(true);
    }
    return cell;
}

void UISign::RefreshReward()
{
    const SignDataMgr& data = SignDataMgr::Instance();
    const auto row = SignStatisticsCfgHelper::GetSignStatisticsCfgById(data.currentSignRewardId());
    // Without a row for the next reward the label is blank, and further down the button turns
    // gray.
    Find<Label>("offset/SignInfo/AccumulateReward/count")
        ->SetText(row ? std::to_string(data.signNum()) + "/" + std::to_string(data.requireSignNum()) : "");

    auto* const grid = Find<Grid>("offset/SignInfo/AccumulateReward/Scroll View/Grid");
    int32_t shown = 0;
    for (const TagItemInfo& reward : ParseRewards(row ? row->reward : "", ';', ','))
    {
        // A cell that can't be made is left out without using up a place.
        if (SceneObject* const cell = CellOf(*grid, shown, "Assets/Prefab/UI/MainCity/ItemBag/Cell_1.prefab"))
        {
            ++shown;
            cell->SetName("Cell_" + std::to_string(reward.itemID));
            GoodsCell goods(cell);
            goods.SetData(reward.itemID, reward.itemNum);
            goods.SetPressShowTips(true, reward.itemID);
            goods.SetSelectStatus(false);
        }
    }
    UITableExtension::HideFrom(*grid->Owner(), shown);
    grid->MarkForLayout();

    // Reaching the number is enough: 5 of 5 lights the button, 4 of 5 grays it.
    const bool canTake = row && data.signNum() >= data.requireSignNum();
    Find("offset/SignInfo/ReciveButton/fx_ui_anniu_huang")->SetActive(canTake);
    GameUtil::GrayBtn(Find<Button>("offset/SignInfo/ReciveButton"), !canTake);
}

void UISign::ScrollToNextDay()
{
    auto* const view = Find<ScrollView>("offset/ScrollView");
    const auto* const grid = Find<Grid>("offset/ScrollView/Grid");
    const engine::Vec4 region = view->GetPanel()->ClipRegion();
    // At least 1, because rowOf divides by it.
    const int32_t perRow = std::max(ToInt(region.z / grid->cellWidth), 1);
    // Rows count from 1 and round up: with 7 in a row, day 7 is in row 1 and day 8 in row 2.
    const auto rowOf = [perRow](int32_t day) { return (day + perRow - 1) / perRow; };
    const SignDataMgr& data = SignDataMgr::Instance();
    // Found from the number of signed days, not from the date: 9 signed days lead to day 10.
    const int32_t next = rowOf(data.getSignCount() + 1);
    const int32_t rows = rowOf(static_cast<int32_t>(data.DayKeys().size()));
    if (static_cast<float>(rows) * grid->cellHeight > region.w) // else all days are in sight
    {
        // In the upper half the next row goes to the top, further down the view moves one row
        // more. With 5 rows, row 1 gives 0/5 = 0, row 2 gives 2/5 = 0.4 and row 5 gives 1. The
        // share is rounded to hundredths.
        const int32_t above = next < rows / 2 ? next - 1 : next;
        GameUtil::ScrollTo(view, 0, std::round(100.0f * static_cast<float>(above) / static_cast<float>(rows)) / 100);
    }
}
