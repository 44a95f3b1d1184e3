/*
 * Holds one purchase while its dialog is open: the goods, the amount and what the player had at
 * the start. Show fills it and opens TeamBattleExchangeItemView, whose buttons change the amount
 * through SetCostData. OnClickBuyEvent checks the score and sends the order, and a successful
 * answer ends in ShowPurchase.
 */
#include "teambattle/TeamBattleExchangeItemLogic.h"

#include "core/ScriptOverride.h"
#include "items/rewards/ShowRewardLogic.h"
#include "playerdata/GameData.h"
#include "protocol/teamBattle/teamBattle.pb.h"
#include "tables/items/ItemCfgHelper.h"
#include "teambattle/NetMsg_TeamBatlle.h"
#include "teambattle/TeamBattleExchangeItemView.h"
#include "teambattle/TeamBattleExchangeLogic.h"
#include "teambattle/TeamBattleTables.h"
#include "ui/UIManager.h"
#include "ui/UIMsgTips.h"

#include <algorithm>

void TeamBattleExchangeItemLogic::Show(const std::shared_ptr<const TeamStoreCfg>& goods)
{
    SCRIPT_OVERRIDE("TeamBattleExchangeItemLogic", "Show", goods, TeamBattleExchangeLogic::ScoreItem);
    // Goods must not be null here. Their item is checked before anything is stored, since the
    // dialog reads its quality and description without asking again.
    if (!ItemCfgHelper::GetConfig(goods->goodsId))
    {
        UIMsgTips::Show("没有id为:" + std::to_string(goods->goodsId) + "的数据");
        return;
    }
    TeamBattleExchangeItemLogic& purchase = Instance();
    purchase.itemInfo = goods;
    purchase.haveCount = GameData::Instance().GetItemCountByModelId(goods->goodsId);
    // The singleton outlives the dialog, so the amount of the last purchase has to be reset.
    purchase.exchangeCount = 1;
    UIManager::Instance().ShowView<TeamBattleExchangeItemView>();
}

int32_t TeamBattleExchangeItemLogic::TotalCost() const
{
    return exchangeCount * itemInfo->score;
}

void TeamBattleExchangeItemLogic::SetCostData(int32_t count)
{
    // Callers may pass a step too far: 0 becomes 1 and 100 becomes 99. The score plays no part
    // until the player buys.
    exchangeCount = std::clamp(count, 1, MostAtOnce);
}

void TeamBattleExchangeItemLogic::OnClickBuyEvent()
{
    if (TeamBattleExchangeLogic::MyIntergral() < TotalCost())
    {
        return UIMsgTips::Show(TextKey::NotEnoughScore);
    }
    teamBattle::TeamBattleReqMsg request;
    request.set_reqtype(teamBattle::SCORE_EXCHANGE);
    request.set_rewardid(std::to_string(itemInfo->id));
    request.set_count(exchangeCount);
    // Goods and amount are captured as they were sent; the singleton may hold another purchase by
    // the time the answer comes.
    NetMsg_TeamBatlle::SendBuyGoods(request, [goods = itemInfo, count = exchangeCount](const auto&)
                                    { ShowPurchase(*goods, count); });
}

void TeamBattleExchangeItemLogic::ShowPurchase(const TeamStoreCfg& goods, int32_t count)
{
    UIManager::Instance().CloseView<TeamBattleExchangeItemView>();
    ShowRewardLogic::ShowRewardView(ShowRewardLogic::RewardID::Common,
                                    {{.itemID = goods.goodsId, .itemNum = count * goods.goodsNumber}},
                                    {.isButtonShow = true, .clickShowTip = true});
    TeamBattleExchangeLogic::UpdateView();
}
