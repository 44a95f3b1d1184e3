/*
 * Draws one offer as a row and buys it back on a click. ShowItem keeps a copy of the offer, and
 * the button works from that copy. A click passes the VIP check, then the money check, and only
 * then goes to the server; the reply shows the rewards.
 */
#include "activity/retrieval/ActivityRetrieveRewardItem.h"

#include "activity/centre/ActivityReward.h"
#include "activity/retrieval/NetMsg_ActivityRetrieveReward.h"
#include "activity/retrieval/RewardsBackCfg.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Pictures.h"
#include "playerdata/GameData.h"
#include "playerdata/tagPlayerData.h"
#include "ui/GameUtil.h"
#include "ui/UIExtensions.h"
#include "ui/UIMsgBox.h"
#include "ui/UIMsgTips.h"
#include "ui/UIUtility.h"
#include "util/CodeText.h"
#include "util/Format.h"
#include "vip/GiftIcons.h"

using UIUtility::Find;
using UIUtility::SetText;

COMPONENT_TYPE(ActivityRetrieveRewardItem) {}

namespace
{

/// He has been asked whether he wants more of it. What isn't sold is left to the server.
bool LacksMoney(int32_t currency, int32_t amount)
{
    // A true from checkEnoughByType counts as a shortage here and holds the request back.
    // Currencies other than Gold and Coin give false without being checked.
    const auto item = static_cast<eSpecialItemId>(currency);
    return (item == eSpecialItemId::Gold || item == eSpecialItemId::Coin) && GameUtil::checkEnoughByType(item, amount);
}

} // namespace

void ActivityRetrieveRewardItem::OnWake()
{
    // The handler reads m_data when clicked, so a row that is filled again needs no new binding.
    UIUtility::SetClick(*Owner(), "BtnRetrieve", [this] { ClickRetrieveBtn(); });
}

void ActivityRetrieveRewardItem::HideItem()
{
    // Only the icons go back to the pool; m_data and the texts stay until the next ShowItem.
    GameUtil::DeleteAllChildrenToCommonPool(Find(*Owner(), "Table"));
}

void ActivityRetrieveRewardItem::ShowItem(const ActivityRetrieveRewardSubItemData& data)
{
    constexpr float Scale = 0.8f;
    // Must come before ShowTitle, which reads the id from m_data.
    m_data = data;
    ShowTitle();
    ShowItemIcons(*Find<engine::Table>(*Owner(), "Table"), data.rewardItems, Scale);
    GameUtil::LoadItemIcon(Find<engine::Picture>(*Owner(), "Speed/Sign"), std::to_string(data.costId));
    SetText(*Owner(), "Speed/Num", std::to_string(data.costCount));
    Find(*Owner(), "Speed")->SetActive(!data.isTaken);
    Find(*Owner(), "BtnRetrieve")->SetActive(!data.isTaken);
    Find(*Owner(), "Finished")->SetActive(data.isTaken);
}

void ActivityRetrieveRewardItem::ShowTitle()
{
    if (const auto row = RewardsBackCfgHelper::Instance().GetCfg(m_data.cfgId))
    {
        SetText(*Owner(), "Title", row->title);
    }
    else
    {
        // The old title stays in place, and ShowItem still fills the rest of the row.
        UIMsgBox::Show(FormatText(Text(TextKey::RetrievalIsMissing), m_data.cfgId));
    }
}

void ActivityRetrieveRewardItem::ClickRetrieveBtn() const
{
    constexpr int32_t VipForPerfect = 4;
    // VIP 3 gets the tip, VIP 4 passes. The normal offer has no such limit.
    if (m_data.type == RetrieveRewardType::Perfect && GameData::MainRole()->Vip() < VipForPerfect)
    {
        return UIMsgTips::Show(TextKey::PerfectRetrievalNeedsVip);
    }
    if (!LacksMoney(m_data.costId, m_data.costCount))
    {
        // The rewards are copied into the callback, since ShowItem may have put another offer into
        // m_data before the reply comes.
        NetMsg_ActivityRetrieveReward::SendMessage(
            m_data.cfgId, m_data.type, [rewards = m_data.rewardItems] { ActivityReward::ShowGained(rewards); });
    }
}
