/*
 * Draws one goal: the icons of its gift, its text, its progress and a button. UpdateView fills the
 * row and lets ShowButton choose between claiming and charging, by comparing the gold charged for
 * the whole activity with the goal's count. HideItem gives the icons back to the common pool.
 */
#include "activity/recharge/ActivityDailyChargeTypeSubItemComponent.h"

#include "activity/recharge/ActivityDailyChargeTypeItemLogic.h"
#include "engine/ui/Layout.h"
#include "navigation/GotoUtil.h"
#include "ui/GameUtil.h"
#include "ui/UIExtensions.h"
#include "ui/UIUtility.h"
#include "util/CodeText.h"
#include "util/Format.h"
#include "vip/GiftIcons.h"

using UIUtility::Find;
using UIUtility::SetText;

COMPONENT_TYPE(ActivityDailyChargeTypeSubItemComponent) {}

void ActivityDailyChargeTypeSubItemComponent::UpdateView(const std::string& activityId,
                                                         const ActivityDailyChargeTypeSubItem& subItem)
{
    constexpr float Scale = 0.8f;
    const auto row = subItem.Cfg();
    ShowItemIcons(*Find<engine::Table>(*Owner(), "BonusDetails"),
                  ActivityDailyChargeTypeSubItemCfgHelper::GetCfgReward(activityId, *row), Scale);
    SetText(*Owner(), "Label_Details", FormatText(row->title, row->count));
    ShowButton(activityId, *row);
    // A taken goal shows just the mark HasReceive. All three are set each time, so the component
    // can go from one goal to another.
    Find(*Owner(), "btn_duihuan")->SetActive(!subItem.isGet);
    Find(*Owner(), "finish_counts")->SetActive(!subItem.isGet);
    Find(*Owner(), "HasReceive")->SetActive(subItem.isGet);
}

void ActivityDailyChargeTypeSubItemComponent::HideItem()
{
    GameUtil::DeleteAllChildrenToCommonPool(Find(*Owner(), "BonusDetails"));
}

void ActivityDailyChargeTypeSubItemComponent::ShowButton(const std::string& activityId,
                                                         const ActivityDailyChargeTypeSubItemCfg& row)
{
    // The sum belongs to the activity and not to the goal, so one charge counts towards all its
    // goals.
    const int32_t charged = ActivityDailyChargeTypeItemHolder::Instance().GetChargeCount(activityId);
    const bool isReached = charged >= row.count;
    Find(*Owner(), "btn_duihuan/bg_unfinished")->SetActive(!isReached);
    SetText(*Owner(), "btn_duihuan/Label", Text(isReached ? TextKey::Take : TextKey::Charge));
    // A reached goal shows its count and not the larger sum: 120 charged for 100 gives a green
    // "100/100", while 30 gives a white "30/100".
    SetText(*Owner(), "finish_counts",
            FormatText(isReached ? "[00FF00]{0}/{1}[-]" : "[FFFFFF]{0}/{1}[-]", isReached ? row.count : charged,
                       row.count));
    // Everything is captured by value, because the click comes long after the references have
    // ended. isReached stays as it was when drawn, so the button changes its action only with the
    // next UpdateView.
    UIUtility::SetClick(*Owner(), "btn_duihuan",
                        [isReached, activityId, id = std::to_string(row.id), place = row.goToType] {
                            isReached ? ActivityDailyChargeTypeItemLogic::OnClickGetBtn(activityId, id)
                                      : GotoUtil::GoToView(place);
                        });
}
