/*
 * Shows the contents of the chosen chest and a button that fits its status. UpdateView runs when
 * the window comes up and again after the chest is opened; it reads the chest from
 * ActivityLimitHeroRewardLogic and the status from the player's record, then sets the button anew.
 */
#include "activity/limithero/ActivityLimitHeroRewardView.h"

#include "activity/limithero/ActivityLimitHeroLogic.h"
#include "activity/limithero/ActivityLimitHeroRewardLogic.h"
#include "activity/limithero/ActivityLimitHeroTypeItem.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "ui/GameUtil.h"
#include "ui/UIMsgTips.h"
#include "util/CodeText.h"
#include "vip/ComGiftCfg.h"
#include "vip/GiftIcons.h"

COMPONENT_TYPE(ActivityLimitHeroRewardView) {}

void ActivityLimitHeroRewardView::OnBindViewElements()
{
    OnClick("offset/BtnClose", [this] { Close(); });
}

void ActivityLimitHeroRewardView::OnHideView()
{
    // The icons go back to the common pool, so the next chest starts with an empty table.
    GameUtil::DeleteAllChildrenToCommonPool(Find("offset/Table"));
}

void ActivityLimitHeroRewardView::UpdateView()
{
    const auto item = ActivityLimitHeroViewData::SynItem();
    const auto chest = ActivityLimitHeroRewardLogic::GetBoxCfg();
    if (!item || !chest)
    {
        // Without an activity or a chosen chest there is nothing to draw. The window closes if it
        // is up, and otherwise the call simply ends.
        return IsOnShowing() ? Close() : void();
    }
    const std::string gift = std::to_string(chest->rewards);
    ShowGiftIcons(*Find<Table>("offset/Table"), gift);
    // The icons need only the gift's id, but the texts need its table row; without one the labels
    // stay as they are.
    if (const auto row = ComGiftCfgHelper::Instance().GetCfg(gift))
    {
        Find<Label>("offset/Tips")->SetText(row->itemspit);
        Find<Label>("offset/Background/Title/Label")->SetText(row->name);
    }
    SetReceiveButton(item->GetChestStatus(*chest));
}

void ActivityLimitHeroRewardView::SetReceiveButton(ActivityStatus status)
{
    // Three cases follow: too low a score gives a button that closes the window, a chest that can
    // be taken gives one that asks for it, and an opened chest a grey one with a tip.
    const bool isEarned = status != ActivityStatus::ConditionNotMatch;
    const bool isOpened = status == ActivityStatus::Finish;
    Find<Label>("offset/BtnReceive/Label")->SetText(Text(isEarned ? TextKey::Take : TextKey::Close));
    GameUtil::GrayBtn(Find<Button>("offset/BtnReceive"), isOpened);
    Find("offset/HasReceive")->SetActive(isOpened);
    // The handler holds copies of both flags, so it acts on the status last drawn. A change of
    // status needs another UpdateView.
    OnClick("offset/BtnReceive",
            [this, isEarned, isOpened]
            {
                if (!isEarned)
                {
                    Close();
                }
                else if (isOpened)
                {
                    UIMsgTips::Show(TextKey::GiftIsTaken);
                }
                else
                {
                    ActivityLimitHeroRewardLogic::RequestOpenChest(ActivityLimitHeroRewardLogic::GetBoxCfg());
                }
            });
}
