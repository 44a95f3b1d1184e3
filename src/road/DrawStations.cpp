/*
 * Plays one draw at the gamble window and hands it out as a single station. What was drawn decides
 * the way back: a hero puts his own scene before the catch, and his bonds may open on top of it.
 */
#include "road/Station.h"

using engine::Routine;

namespace
{

Routine FishForAHero(Traveller& player)
{
    constexpr const char* Confirm = "UI_GambleReward/PrayOnce/ConfirmBtn";
    constexpr const char* Sure = "UI_GainHeroScene/SureButton";
    constexpr const char* Bonds = "UI_FetterActive/closeBt";
    co_await player.Click("BtnGamble");
    co_await player.See(ViewID::UIGamble);
    co_await player.Picture("draws");
    co_await player.Click("UI_Gamble/TableVip/Middle/BuyButtonOne");
    // Either button may come first, so both are watched. Waiting for Confirm alone would stall at
    // a hero's scene, which has to be clicked away first.
    co_await player.See("a hero or the catch", [] { return Traveller::IsThere(Sure) || Traveller::IsThere(Confirm); });
    if (Traveller::IsThere(Sure))
    {
        co_await player.Click(Sure);
    }
    co_await player.See("the catch", [] { return Traveller::IsThere(Confirm); });
    if (Traveller::IsThere(Bonds)) // a new hero has friends among the others
    {
        co_await player.Click(Bonds);
    }
    co_await player.Picture("what the lake gave");
    co_await player.Click(Confirm);
    co_await player.Click("UI_Gamble/BtnClose");
}

} // namespace

std::vector<Station> DrawStations()
{
    return {{.name = "fishing for a hero", .play = FishForAHero}};
}
