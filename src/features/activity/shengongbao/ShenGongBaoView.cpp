/*
 * Draws the window of a reward ladder from the one record in ShenGongBaoHolder. Opening it and its
 * becoming active both end in UpdateView, which hands the same record to the step list, the title
 * and the countdown, so the three agree. The holder must have a record by then, because the
 * pointer is used unchecked. Each row draws itself through ShenGongBaoPartItem and sends a claim
 * to ShenGongBaoLogic.
 */
#include "activity/shengongbao/ShenGongBaoView.h"

#include "activity/centre/ActivityModifyDataHolder.h"
#include "activity/centre/ActivityRows.h"
#include "activity/centre/ActivityTimeCD.h"
#include "activity/shengongbao/ShenGongBaoItem.h"
#include "activity/shengongbao/ShenGongBaoLogic.h"
#include "core/GameDebug.h"
#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/Slider.h"
#include "ui/UIExtensions.h"
#include "ui/UIPoolManager.h"
#include "ui/UITableExtension.h"
#include "util/CodeText.h"
#include "vip/GiftIcons.h"
#include "vip/VipLogic.h"

#include <algorithm>
#include <fmt/format.h>

COMPONENT_TYPE(ShenGongBaoView) {}
COMPONENT_TYPE(ShenGongBaoPartItem) {}

namespace
{

constexpr const char* StepTemplate = "Assets/Prefab/UI/MainCity/ShenGongBao/Part_SGBItem.prefab";

std::string GoldText(int32_t count)
{
    return std::to_string(count) + Text(TextKey::Gold);
}

/// The nearest step that he hasn't reached; none when he is at the top.
ShenGongBaoSubCfgHelper::Pointer StepAhead(const ShenGongBaoItem& item)
{
    // With a finishCount of 120 and steps at 100, 200 and 500, the 100 is passed, 200 is taken and
    // 500 loses to it. The comparison makes the result independent of the list's order.
    ShenGongBaoSubCfgHelper::Pointer ahead;
    for (const auto& step : WithRow(item.subItemList))
    {
        const auto row = step->Cfg();
        if (!step->isGet && row->awardCount > item.finishCount && (!ahead || row->awardCount < ahead->awardCount))
        {
            ahead = row;
        }
    }
    return ahead;
}

} // namespace

void ShenGongBaoView::OnBindViewElements()
{
    OnClick("offset/BtnClose", [this] { Close(); });
    OnClick("offset/BtnRecharge", [] { VipLogic::ShowView(eTabVip::Recharge); });
}

void ShenGongBaoView::OnShowView()
{
    UpdateView();
    // Scrolling back belongs to opening only; UpdateView leaves the position alone, so a refresh
    // does not make the list jump.
    Find<ScrollView>("offset/Scroll View")->ResetPosition();
}

void ShenGongBaoView::UpdateView()
{
    const auto item = ShenGongBaoHolder::Instance().GetItem();
    UpdateSubItems(*item);
    UpdateTitle(*item);
    UpdateTime(*item);
}

void ShenGongBaoView::UpdateSubItems(const ShenGongBaoItem& item) const
{
    auto steps = WithRow(item.subItemList);
    // The rows follow the table's id, not the order in which the record lists the steps.
    std::ranges::sort(steps, {}, [](const auto& step) { return step->Cfg()->id; });
    UITableExtension::UpdateContainer<ShenGongBaoPartItem>(
        Find<Table>("offset/Scroll View/Table"), steps, UIPoolManager::Instance().GetUITemplate(StepTemplate, Id),
        [&item](const auto& step, const ShenGongBaoPartItem& row) { row.UpdateView(item, *step); }, true);
}

void ShenGongBaoView::UpdateTitle(const ShenGongBaoItem& item) const
{
    const auto ahead = StepAhead(item);
    // Exactly one of the two shows. An empty step list also yields no step ahead, so the tips
    // appear then too.
    Find("offset/TopPanel")->SetActive(ahead != nullptr);
    Find("offset/TopTips")->SetActive(!ahead);
    if (ahead)
    {
        Find<Label>("offset/TopPanel/Num")->SetText(GoldText(ahead->awardCount - item.finishCount));
        // The step ahead lies above finishCount, so for a count of zero or more the divisor is
        // positive and the share stays below 1. A count of 150 with the step at 200 gives 0.75 and
        // 50 gold to go.
        Find<ProgressBar>("offset/TopPanel/Progress")
            ->SetValue(static_cast<float>(item.finishCount) / static_cast<float>(ahead->awardCount));
        Find<Label>("offset/TopPanel/Progress/Num")
            ->SetText(fmt::format("{} / {}", item.finishCount, ahead->awardCount));
    }
}

void ShenGongBaoView::UpdateTime(const ShenGongBaoItem& item) const
{
    const auto row = item.Cfg();
    // A period held by ActivityModifyDataHolder for this id and version goes before the one in the
    // table. Without a table row the period is a default one.
    const ActivityPeriod period = row ? ActivityModifyDataHolder::Instance()
                                            .GetActivityTime(item.cfgId, row->version)
                                            .value_or(ActivityUtil::PeriodOf(*row))
                                      : ActivityPeriod();
    ActivityUtil::UpdateTitleCD(*Find<Label>("offset/Time"), *Find("offset")->GetOrAdd<ActivityTimeCD>(), period);
}

void ShenGongBaoPartItem::UpdateView(const ShenGongBaoItem& item, const ShenGongBaoSubItem& subItem) const
{
    using UIUtility::Find;
    constexpr float Scale = 0.85f;
    const auto cfg = subItem.Cfg();
    const auto rewards = ShenGongBaoSubCfgHelper::GetCfgReward(*cfg);
    if (rewards.empty())
    {
        // An empty gift is only logged; the row is still drawn with its price and buttons.
        GameDebug::Log("获得的奖励为空");
    }
    ShowItemIcons(*Find<engine::Table>(*Owner(), "Table"), rewards, Scale);

    const bool isReached = item.finishCount >= cfg->awardCount;
    UIUtility::SetText(*Owner(), "Price/Num", GoldText(cfg->awardCount));
    // The click handler keeps its own copies of both ids, as it runs long after the references
    // passed in here.
    UIUtility::SetClick(*Owner(), "Receive",
                        [activity = item.cfgId, step = subItem.cfgId]
                        { ShenGongBaoLogic::OnClickGetRewardBtn(activity, step); });
    Find(*Owner(), "Price")->SetActive(!isReached);
    // Reaching the step swaps the price for the button, and taking the gift swaps the button for
    // the finish mark.
    Find(*Owner(), "Receive")->SetActive(isReached && !subItem.isGet);
    Find(*Owner(), "Finish")->SetActive(subItem.isGet);
}
