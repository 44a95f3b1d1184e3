/*
 * Leads the player from a month card offer to the purchase for a friend. Show keeps the offer in
 * m_CurData, fetches the friends, then their card records, and opens the view last; its buttons
 * come back to BuyMonthCard and BuyExtrCard, which take the card from the stored offer.
 */
#include "vip/cards/SendCardFriendLogic.h"

#include "activity/centre/ActivityMainLogic.h"
#include "activity/monthcard/ActivityTimeCardTypeItem.h"
#include "core/ScriptOverride.h"
#include "protocol/FriendService/FriendService.pb.h"
#include "social/friends/NetMsg_Friend.h"
#include "ui/UIManager.h"
#include "ui/UIMsgTips.h"
#include "vip/cards/FriendMonthCardInfo.h"
#include "vip/cards/NetMsg_SendCard.h"
#include "vip/cards/SendCardFriendView.h"

using FriendService::FriendResponse;

namespace
{

void Buy(const ActivityTimeCardTypeItem::Card& card, const std::string& friendId)
{
    if (card)
    {
        ActivityMainLogic::BuyMonthCardReq(card->chargeType, friendId);
    }
}

} // namespace

void SendCardFriendLogic::Show(const std::shared_ptr<const ActivityTimeCardTypeItem>& item)
{
    SCRIPT_OVERRIDE("SendCardFriendLogic", "Show", item);
    Instance().m_CurData = item;
    FriendRequestMgr::FetchFriends(
        [](const std::shared_ptr<FriendResponse>& friends)
        {
            // The requests run one after the other, so that the rows can already look up each
            // friend's cards when they are drawn. The inner callback holds its own share of the
            // friend list, which keeps it alive until the second answer.
            NetMsg_SendCard::SendGetFriendList(
                [friends] { UIManager::Instance().ShowView<SendCardFriendView>({.data = friends}); });
        });
}

void SendCardFriendLogic::BuyMonthCard(const std::string& friendId) const
{
    const auto cards = FriendMonthCardInfoHolder::Instance().GetCardInfoByUserID(friendId);
    // A friend without a record counts as having room for the card.
    if (cards && cards->isMonthCardMax)
    {
        UIMsgTips::Show(TextKey::FriendMonthCardIsFull);
    }
    else if (m_CurData)
    {
        Buy(m_CurData->GetNormalCfg(), friendId);
    }
}

void SendCardFriendLogic::BuyExtrCard(const std::string& friendId) const
{
    const auto cards = FriendMonthCardInfoHolder::Instance().GetCardInfoByUserID(friendId);
    if (cards && cards->isEternalCardMax)
    {
        UIMsgTips::Show(TextKey::FriendEternalCardIsFull);
    }
    else if (m_CurData)
    {
        Buy(m_CurData->GetExtrCfg(), friendId);
    }
}
