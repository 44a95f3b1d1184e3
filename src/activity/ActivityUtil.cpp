/*
 * Looks up a gift's items and hands them to the reward view, inverting toPopupList into
 * showAtOnce: true means queued.
 */
#include "activity/ActivityUtil.h"

#include "items/rewards/ShowRewardLogic.h"
#include "vip/ComGiftCfg.h"

void ActivityUtil::ShowRewardListPopUpView(const std::string& giftId, bool toPopupList)
{
    ShowRewardLogic::ShowRewardView(
        ShowRewardLogic::RewardID::GeneralActivity, ComGiftCfgHelper::ItemsOf(giftId),
        {.isButtonShow = true, .clickShowTip = true, .showTip = true, .showAtOnce = !toPopupList});
}
