#pragma once

#include "core/PSingleton.h"

#include <cstdint>
#include <memory>

struct TeamStoreCfg;

/// How much of something the player buys for score. TeamBattleExchangeItemView shows it.
class TeamBattleExchangeItemLogic : public PSingleton<TeamBattleExchangeItemLogic>
{
public:
    static constexpr int32_t MostAtOnce = 99;

    /// For goods that the tables lack a toast comes instead.
    static void Show(const std::shared_ptr<const TeamStoreCfg>& goods);

    const std::shared_ptr<const TeamStoreCfg>& ItemInfo() const { return itemInfo; }
    /// Pieces that the player owned when the dialog opened.
    int32_t HaveCount() const { return haveCount; }
    int32_t ExchangeCount() const { return exchangeCount; }
    int32_t TotalCost() const;

    /// Keeps to what can be bought at once.
    void SetCostData(int32_t count);
    void OnClickBuyEvent();

private:
    static void ShowPurchase(const TeamStoreCfg& goods, int32_t count);

    std::shared_ptr<const TeamStoreCfg> itemInfo;
    int32_t haveCount = 0;
    int32_t exchangeCount = 1;
};
