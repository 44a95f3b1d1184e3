#pragma once

#include "core/PSingleton.h"

#include <memory>
#include <string>

struct ActivityTimeCardTypeItem;

/// The player buys a month card for a friend: the activity centre sends him here.
class SendCardFriendLogic : public PSingleton<SendCardFriendLogic>
{
public:
    /// Lists his friends once the server has told of them and of their cards.
    static void Show(const std::shared_ptr<const ActivityTimeCardTypeItem>& item);

    // For the friend of this id, unless he can't have more of it.
    void BuyMonthCard(const std::string& friendId) const;
    void BuyExtrCard(const std::string& friendId) const;

private:
    std::shared_ptr<const ActivityTimeCardTypeItem> m_CurData;
};
