/*
 * Clicks through two windows around VIP rewards: the gift pack of the player's level, and the
 * reward for a first charge. In both, the routine waits until the VIP logic reports the change
 * before it confirms the reward window.
 */
#include "playerdata/GameData.h"
#include "playerdata/tagPlayerData.h"
#include "road/Station.h"
#include "vip/FirstChargeLogic.h"
#include "vip/VipLogic.h"

using engine::Routine;

namespace
{

/// The pack of his level for gold, and a look at what there is for money.
Routine BuyAGiftPack(Traveller& player)
{
    // Kept from before the purchase, so that the check asks about the pack that was on offer even
    // if the level changes meanwhile.
    const int32_t level = GameData::MainRole()->Vip();
    co_await player.Click("BtnVip");
    co_await player.See(ViewID::Vip);
    co_await player.Picture("privileges");
    co_await player.Click("UI_Vip/offset/Bg_bottem/Btn_buy");
    co_await player.Click("UI_MsgBox/offset/RightButton");
    co_await player.See("the pack as bought",
                        [level] { return VipLogic::GetVipGiftStatus(level) == VipGiftStatus::Gained; });
    co_await player.Click("UI_RewardInfo/BtnReward");
    co_await player.Click("UI_Vip/offset/BtnOption");
    co_await player.Picture("charging");
    co_await player.Click("UI_Vip/offset/BtnClose");
}

Routine TakeTheFirstChargeReward(Traveller& player)
{
    co_await player.Click("BtnFirstRecharge");
    co_await player.See(ViewID::FirstCharge);
    co_await player.Picture("first charge");
    co_await player.Click("UI_FirstCharge/offset/BtnRecharge");
    // The function itself is handed over as the condition, not its result, so it can be asked
    // again until it is true.
    co_await player.See("the reward", FirstChargeLogic::HasFirstChargeFinish);
    co_await player.Click("UI_RewardInfo/BtnReward");
}

} // namespace

std::vector<Station> VipStations()
{
    return {{.name = "buying a VIP gift pack", .play = BuyAGiftPack},
            {.name = "the reward of the first charge", .play = TakeTheFirstChargeReward}};
}
