/*
 * Sells two pieces of one item from the bag and checks the coins they bring. The player needs at
 * least two of item 801001.
 */
#include "playerdata/GameData.h"
#include "playerdata/tagPlayerData.h"
#include "road/Station.h"

using engine::Routine;

namespace
{

Routine SellAnItem(Traveller& player)
{
    const int64_t coins = GameData::MainRole()->Coin();
    co_await player.Click("BtnSwitch");
    co_await player.Click("BtnBackPack");
    co_await player.See(ViewID::UIItemBag);
    co_await player.Picture("bag");
    co_await player.Click("Cell_801001");
    co_await player.Click("UI_ItemBag/Info/SellButton");
    // One step up, from one piece to two.
    co_await player.Click("UI_SellItem/offset/PlusButton");
    co_await player.Picture("selling");
    co_await player.Click("UI_SellItem/offset/SellButton");
    // The sum is exact: 500 coins before must become 600, so a changed price needs a change here.
    co_await player.See("the coins for two pills", [coins] { return GameData::MainRole()->Coin() == coins + 100; });
    co_await player.Click("UI_ItemBag/BackButton");
    co_await player.Click("BtnSwitch");
}

} // namespace

std::vector<Station> BagStations()
{
    return {{.name = "selling from the bag", .play = SellAnItem}};
}
