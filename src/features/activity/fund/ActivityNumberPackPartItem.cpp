/*
 * Shows a pack that opens once enough players have bought the fund. ShowItem() keeps the row, the
 * rewards, the number of buyers and whether the pack is taken, and UpdateBtnState() chooses
 * between the button and the mark from them. A click checks the same values before it asks the
 * server.
 */
#include "activity/fund/ActivityNumberPackPartItem.h"

#include "activity/centre/ActivityReward.h"
#include "activity/fund/NetMsg_ActivityGrowthFund.h"
#include "engine/ui/Button.h"
#include "engine/ui/Layout.h"
#include "ui/GameUtil.h"
#include "ui/UIExtensions.h"
#include "ui/UIMsgTips.h"
#include "ui/UIUtility.h"
#include "util/CodeText.h"
#include "util/Format.h"
#include "vip/GiftIcons.h"

using UIUtility::Find;
using UIUtility::SetText;

COMPONENT_TYPE(ActivityNumberPackPartItem) {}

void ActivityNumberPackPartItem::HideItem()
{
    // Gives the icons back to the common pool, so that the line's next user starts without them.
    GameUtil::DeleteAllChildrenToCommonPool(Find(*Owner(), "BonusDetails"));
    Find(*Owner(), "cannot")->SetActive(false); // goals have no such mark
}

void ActivityNumberPackPartItem::ShowItem(const ActivityGrowthFundItem& page, const ActivityGrowthFundSubItem& pack)
{
    constexpr float Scale = 0.8f;
    m_row = pack.PackCfg();
    m_rewards = ActivityReward::ReadItems(
        ActivityReward::TextOf(page.cfgId, page.Cfg()->version, m_row->id, m_row->rewardContents), '_');
    // Copied at this moment: later buyers count here after the next ShowItem().
    m_BuyCount = ActivityGrowthFundHolder::Instance().GrowthFundBoughtCount();
    m_isTaken = pack.isGet;
    SetText(*Owner(), "Label_Details", FormatText(Text(TextKey::PackNeedsBuyers), m_row->requiredCount));
    ShowItemIcons(*Find<engine::Table>(*Owner(), "BonusDetails"), m_rewards, Scale);
    for (const char* part : {"finish_counts", "HasReceive", "btn_duihuan/bg_unfinished"})
    {
        Find(*Owner(), part)->SetActive(false);
    }
    UpdateBtnState();
}

void ActivityNumberPackPartItem::UpdateBtnState() const
{
    // A taken pack keeps its button, greyed, whatever the count says. Otherwise, with 100 buyers
    // required, 99 give the mark and 100 the button.
    const bool isOpen = m_isTaken || m_BuyCount >= m_row->requiredCount;
    Find(*Owner(), "cannot")->SetActive(!isOpen);
    engine::SceneObject& button = *Find(*Owner(), "btn_duihuan");
    button.SetActive(isOpen);
    Find(button, "bg_finish")->SetActive(true);
    GameUtil::GrayTexOrSprite(Find(button, "bg_finish"), m_isTaken);
    SetText(button, "Label", Text(m_isTaken ? TextKey::AlreadyTaken : TextKey::TakePack));
    UIUtility::SetClick(button, "", [this] { ClickGetBtnEvent(); });
}

void ActivityNumberPackPartItem::ClickGetBtnEvent() const
{
    if (m_isTaken || m_BuyCount < m_row->requiredCount)
    {
        return UIMsgTips::Show(m_isTaken ? TextKey::GiftIsTaken : TextKey::TooFewBuyers);
    }
    // The callback has its own copy of the rewards, since the line may hold another pack when the
    // answer arrives.
    NetMsg_ActivityGrowthFund::SendGetGrowthFundReward(std::to_string(m_row->id),
                                                       [rewards = m_rewards] { ActivityReward::ShowGained(rewards); });
}
