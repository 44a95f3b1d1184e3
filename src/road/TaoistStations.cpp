/*
 * Practises a Taoist art once and takes a fall in the player's coins as the sign that it has
 * worked.
 */
#include "growth/taoist/TaoistView.h"
#include "playerdata/GameData.h"
#include "playerdata/tagPlayerData.h"
#include "road/Station.h"

using engine::Routine;

namespace
{

Routine PractiseAnArt(Traveller& player)
{
    const int64_t coins = GameData::MainRole()->Coin();
    co_await player.Click("BtnSwitch");
    co_await player.Click("BtnTaoist");
    co_await player.See(TaoistView::Id);
    co_await player.Click("UI_Taoism/offset/Btn_Practice");
    // The price isn't written here: with 500 coins before, 499 already ends the wait. The
    // reference stays good, as coins lives in the coroutine until that ends.
    co_await player.See("the coins that it costs", [&] { return GameData::MainRole()->Coin() < coins; });
    co_await player.Picture("Taoist arts");
    co_await player.Click("UI_Taoism/offset/btn_back");
    co_await player.Click("BtnSwitch");
}

} // namespace

std::vector<Station> TaoistStations()
{
    return {{.name = "practising a Taoist art", .play = PractiseAnArt}};
}
