/*
 * Opens and closes the window of one mail and leads a claim through its steps. ReceiveButtonClick
 * sends the request, and NetMsg_Email calls OnSuccessShowReward once the server has agreed. The
 * goods are read from the open window both times, so they are shown only if it is still there.
 */
#include "social/mail/UIEmailContentLogic.h"

#include "core/ScriptOverride.h"
#include "items/rewards/ShowRewardLogic.h"
#include "protocol/EmailProtos/EmailProtos.pb.h"
#include "social/mail/NetMsg_Email.h"
#include "social/mail/UIEmailContentView.h"
#include "ui/UIManager.h"
#include "ui/UIMsgTips.h"

namespace
{

// Puts money and items into one list, money first, with the money type's number as the item id.
ShowRewardLogic::List RewardsOf(const RewardData& goods)
{
    ShowRewardLogic::List rewards;
    const auto add = [&rewards](int32_t item, int32_t count)
    {
        // Entries with a count of 0 or less are left out.
        if (count > 0)
        {
            rewards.push_back({.itemID = item, .itemNum = count});
        }
    };
    for (const ResourceData& money : goods.resourceList)
    {
        add(static_cast<int32_t>(money.type), money.count);
    }
    for (const ItemData& item : goods.itemList)
    {
        add(item.itemId, item.count);
    }
    return rewards;
}

UIEmailContentView* Content()
{
    return UIManager::Instance().GetView<UIEmailContentView>();
}

} // namespace

void UIEmailContentLogic::Show(const EmailDataMgr::Email& emailInfo)
{
    SCRIPT_OVERRIDE("UIEmailContentLogic", "Show", emailInfo);
    if (emailInfo)
    {
        UIManager::Instance().ShowView<UIEmailContentView>({.data = emailInfo});
    }
}

void UIEmailContentLogic::Hide()
{
    SCRIPT_OVERRIDE("UIEmailContentLogic", "Hide");
    UIManager::Instance().CloseView<UIEmailContentView>();
}

bool UIEmailContentLogic::IsShow()
{
    return UIManager::Instance().IsOnShowing(UIEmailContentView::Id);
}

void UIEmailContentLogic::ReceiveButtonClick()
{
    const EmailDataMgr::Email& email = Content()->emailInfo();
    // The view holds no goods for a mail that was empty or already claimed when it was drawn, so
    // the button closes it.
    if (!Content()->rewardData())
    {
        return Hide();
    }
    // Reached when the mail was marked as claimed after the window had been drawn with its goods.
    if (email->isreceive())
    {
        return UIMsgTips::Show(TextKey::AttachmentIsTaken);
    }
    NetMsg_Email::SendEmailMsg(EmailProtos::Email_GetAttachment, email->emailid(), OnSuccessShowReward);
}

void UIEmailContentLogic::OnSuccessShowReward()
{
    // The reply comes later, and the player may have closed the mail meanwhile.
    const auto goods = Content() ? Content()->rewardData() : std::nullopt;
    if (goods)
    {
        ShowRewardLogic::ShowRewardView(
            ShowRewardLogic::RewardID::Common, RewardsOf(*goods),
            {.isButtonShow = true, .btnClick = Hide, .clickShowTip = true, .showTip = true});
    }
}
