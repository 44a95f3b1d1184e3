/*
 * Shows one gift of the growth fund and lets the player take it. ShowItem() keeps the row, the
 * reward and whether the fund is bought; UpdateBtnState() and the click handler work from these,
 * so it must run before either.
 */
#include "activity/fund/ActivityGrowthFundPartItem.h"

#include "activity/centre/ActivityReward.h"
#include "activity/fund/NetMsg_ActivityGrowthFund.h"
#include "engine/ui/Button.h"
#include "engine/ui/Pictures.h"
#include "playerdata/GameData.h"
#include "playerdata/tagPlayerData.h"
#include "ui/GameUtil.h"
#include "ui/UIExtensions.h"
#include "ui/UIMsgTips.h"
#include "ui/UIUtility.h"
#include "util/CodeText.h"
#include "util/Format.h"

using UIUtility::Find;
using UIUtility::SetText;

COMPONENT_TYPE(ActivityGrowthFundPartItem) {}

void ActivityGrowthFundPartItem::OnWake()
{
    // This button stands for a gift already taken, so it stays grey and a click just says so.
    GameUtil::GrayBtn(Find<engine::Button>(*Owner(), "BtnCharge"), true);
    UIUtility::SetClick(*Owner(), "BtnCharge", [] { UIMsgTips::Show(TextKey::FundGiftIsTaken); });
    UIUtility::SetClick(*Owner(), "BtnReceive", [this] { ClickCanGetBtnEvent(); });
}

void ActivityGrowthFundPartItem::ShowItem(const ActivityGrowthFundItem& page, const ActivityGrowthFundSubItem& gift)
{
    m_row = gift.GiftCfg();
    m_reward = ActivityReward::GoodsOf(page.cfgId, page.Cfg()->version, m_row->id, m_row->rewardContents);
    m_bought = page.bought;
    SetText(*Owner(), "Label", FormatText(Text(TextKey::FundGiftNeedsLevel), m_row->requiredLv));
    GameUtil::LoadItemIcon(Find<engine::Picture>(*Owner(), "Speed/Sign"), std::to_string(m_reward.goodsId));
    SetText(*Owner(), "Speed/Num", std::to_string(m_reward.goodsCount));
    UpdateBtnState(gift.isGet);
}

// Exactly one of the three parts shows. With the fund bought and a gift for level 30 not yet
// taken, level 29 gives Cannot and level 30 gives BtnReceive; once taken it is BtnCharge. Without
// the fund it is Cannot.
void ActivityGrowthFundPartItem::UpdateBtnState(bool isTaken) const
{
    const bool isReached = GameData::MainRole()->Level() >= m_row->requiredLv;
    Find(*Owner(), "BtnCharge")->SetActive(m_bought && isTaken);
    Find(*Owner(), "BtnReceive")->SetActive(m_bought && !isTaken && isReached);
    Find(*Owner(), "Cannot")->SetActive(!m_bought || (!isTaken && !isReached));
}

void ActivityGrowthFundPartItem::ClickCanGetBtnEvent() const
{
    if (!m_bought)
    {
        return UIMsgTips::Show(TextKey::BuyFundFirst);
    }
    // The reward is copied into the callback, as this line may show another gift by the time the
    // answer comes.
    NetMsg_ActivityGrowthFund::SendGetGrowthFundGift(
        std::to_string(m_row->id), [reward = m_reward]
        { ActivityReward::ShowGained({{.itemID = reward.goodsId, .itemNum = reward.goodsCount}}); });
}
