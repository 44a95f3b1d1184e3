/*
 * Spends and earns coins in three places: goods from the general store, gold turned into coins,
 * and a bundle. Each station notes the coins before it acts and goes on when the player's data
 * shows the change. The purchase wants exactly the price to be gone, the other two only more coins
 * than before.
 */
#include "playerdata/GameData.h"
#include "playerdata/tagPlayerData.h"
#include "road/Station.h"
#include "shop/store/StoreItemHolder.h"
#include "shop/store/StoreTables.h"

using engine::Routine;

namespace
{

int64_t Coins()
{
    return GameData::MainRole()->Coin();
}

// Null as long as the holder has no such store, so BuyInTheStore waits for it before it reads a
// field.
std::shared_ptr<StoreData> GeneralStore()
{
    return StoreItemHolder::Instance().getStoreByType(eStoreType::General);
}

/// The first of its goods that costs coins; none without one.
std::shared_ptr<CommodityData> ForCoins()
{
    const auto store = GeneralStore();
    // Without a store this runs over an empty list of the same type. With one it runs over a copy,
    // since both branches of ?: have to give one value.
    for (const auto& each : store ? store->commodity : decltype(store->commodity)())
    {
        if (each->cfg() && each->cfg()->costType == 1)
        {
            return each;
        }
    }
    return nullptr;
}

/// New goods first, which are free, and then one of them for coins.
Routine BuyInTheStore(Traveller& player)
{
    co_await player.Click("BtnStore");
    co_await player.See(ViewID::UIStoreView);
    co_await player.Picture("awakening store");
    co_await player.Click("UI_Store/offset/Scroll View/ButtonList/Part_BtnStore(Clone)");
    co_await player.See("the general store", [] { return GeneralStore() != nullptr; });
    const int32_t refreshes = GeneralStore()->freeRefreshNum;
    co_await player.Click("UI_Store/offset/Store/Btn_Refresh");
    // Goods are chosen only after the refresh has been counted, as the earlier ones may be gone by
    // then.
    co_await player.See("new goods", [refreshes] { return GeneralStore()->freeRefreshNum == refreshes + 1; });
    co_await player.Picture("store");

    co_await player.See("goods for coins", [] { return ForCoins() != nullptr; });
    // No wait stands between this and the button's name below, so price and id are of the same
    // commodity. With 1000 coins and a cost of 300 the purchase is done at exactly 700.
    const int64_t coins = Coins() - ForCoins()->cfg()->cost;
    co_await player.Click("Commodity_" + std::to_string(ForCoins()->id));
    co_await player.Picture("commodity");
    co_await player.Click("UI_StoreDetail/offset/BtnBuy");
    co_await player.See("the coins that it costs", [coins] { return Coins() == coins; });
    co_await player.Click("UI_Store/offset/Btn_Back");
}

Routine TurnGoldIntoCoins(Traveller& player)
{
    const int64_t before = Coins();
    co_await player.Click("AddCoin");
    co_await player.See(ViewID::GoldPoint);
    co_await player.Picture("gold hand");
    co_await player.Click("UI_GoldHand/offset/UseBtn");
    co_await player.See("the coins", [before] { return Coins() > before; });
    co_await player.Picture("more coins");
    co_await player.Click("UI_GoldHand/offset/CloseBtn");
}

Routine TakeABundle(Traveller& player)
{
    const int64_t before = Coins();
    co_await player.Click("BtnPreferential");
    co_await player.See(ViewID::PrecisionMarketMainView);
    co_await player.Picture("precision market");
    co_await player.Click("Part_PreferentialItem_0/BtnReceive");
    co_await player.See("the coins in the bundle", [before] { return Coins() > before; });
    co_await player.Picture("a bundle");
    // This window isn't among the interruptions that a Traveller knows from the start, so the
    // station taps it away itself.
    co_await player.Click("UI_RewardInfo/BtnReward");
    co_await player.Click("UI_PrecisionMarket/offset/BtnClose");
}

} // namespace

std::vector<Station> ShopStations()
{
    return {{.name = "buying in the store", .play = BuyInTheStore},
            {.name = "turning gold into coins", .play = TurnGoldIntoCoins},
            {.name = "taking a bundle", .play = TakeABundle}};
}
