#include "fashion/FashionLogic.h"
#include "fashion/FashionMgr.h"
#include "road/Station.h"

using engine::Routine;

namespace
{

constexpr int32_t Suit = 900004;

Routine BuyASuit(Traveller& player)
{
    const std::string suit = "UI_Fashion/scrollView/Grid/PartFashionItem_1/offset/";
    co_await player.Click("BtnSwitch");
    co_await player.Click("BtnFashion");
    co_await player.See(ViewID::Fashion);
    co_await player.Click(suit + "tryBtn");
    co_await player.Picture("fashion");
    co_await player.Click(suit + "button_buy");
    co_await player.See("its price", [] { return FashionMgr::FashData().curPayCfg != nullptr; });
    co_await player.Picture("fashion prices");
    co_await player.Click("UI_FashionRenew/offset/Sure");
    co_await player.See("the suit on the player", [] { return FashionLogic::IsWear(Suit); });
    co_await player.Click("UI_Fashion/Tabs/Wings");
    co_await player.Picture("wings");
    co_await player.Click("UI_Fashion/Tabs/OwnedBtn");
    co_await player.Picture("owned fashions");
    co_await player.Click("UI_Fashion/Hero_BackBt");
    co_await player.Picture("dressed player");
    co_await player.Click("BtnSwitch");
}

} // namespace

std::vector<Station> FashionStations()
{
    return {{.name = "buying a suit", .play = BuyASuit}};
}
