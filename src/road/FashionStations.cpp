/*
 * Buys a suit and then wings through the same steps, driven by a small table. Each purchase ends
 * when the fashion logic says that the piece is worn, so the account must not wear either of them
 * beforehand.
 */
#include "fashion/FashionLogic.h"
#include "fashion/FashionMgr.h"
#include "road/Station.h"

#include <string>

using engine::Routine;

namespace
{

// One row for each purchase, in the order they are made. The cell ends with a slash because button
// names are appended to it: "…/offset/" and "tryBtn" give "…/offset/tryBtn".
constexpr struct
{
    int32_t fashion;
    const char* tab;
    const char* cell;
    const char* picture;
} Bought[] = {{900004, "UI_Fashion/Tabs/Suit", "UI_Fashion/scrollView/Grid/PartFashionItem_1/offset/", "suits"},
              {900002, "UI_Fashion/Tabs/Wings", "UI_Fashion/scrollView/Grid/PartFashionItem_0/offset/", "wings"}};

/// They are still worn in the battles to come.
Routine BuyASuitAndWings(Traveller& player)
{
    co_await player.Click("BtnSwitch");
    co_await player.Click("BtnFashion");
    co_await player.See(ViewID::Fashion);
    for (const auto& each : Bought)
    {
        const int32_t fashion = each.fashion;
        co_await player.Click(each.tab);
        co_await player.Click(std::string(each.cell) + "tryBtn");
        co_await player.Click(std::string(each.cell) + "button_buy");
        // The renewal window is confirmed after a price is set in the shared fashion data.
        co_await player.See("its price", [] { return FashionMgr::FashData().curPayCfg != nullptr; });
        co_await player.Picture("fashion prices");
        co_await player.Click("UI_FashionRenew/offset/Sure");
        co_await player.See("the fashion on the player", [fashion] { return FashionLogic::IsWear(fashion); });
        co_await player.Picture(each.picture);
    }
    co_await player.Click("UI_Fashion/Tabs/OwnedBtn");
    co_await player.Picture("owned fashions");
    co_await player.Click("UI_Fashion/Hero_BackBt");
    co_await player.Click("BtnSwitch");
    co_await player.Picture("dressed player");
}

} // namespace

std::vector<Station> FashionStations()
{
    return {{.name = "buying a suit and wings", .play = BuyASuitAndWings}};
}
