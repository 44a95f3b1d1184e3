/*
 * Plays the two games of chance, each from its button on the main screen through one try and its
 * reward back to where it began. Both end their try at the same reward window, so they share its
 * button.
 */
#include "road/Station.h"

using engine::Routine;

namespace
{

constexpr const char* Reward = "UI_RewardInfo/BtnReward";

Routine DrawAFeaturedHero(Traveller& player)
{
    constexpr const char* Sure = "UI_GainHeroScene/SureButton";
    co_await player.Click("BtnLimit");
    co_await player.See(ViewID::UI_LimitHero);
    co_await player.Picture("featured heroes");
    co_await player.Click("UI_LimitHero/offset/BuyOnce/Btn_BuyOnce");
    // A draw leads either to the scene of a gained hero or directly to the reward window, so the
    // wait accepts both.
    co_await player.See("what was drawn", [] { return Traveller::IsThere(Sure) || Traveller::IsThere(Reward); });
    // The hero's scene has to be confirmed first; from here on both ways go through the reward
    // window.
    if (Traveller::IsThere(Sure))
    {
        co_await player.Click(Sure);
    }
    co_await player.Picture("a draw");
    co_await player.Click(Reward);
    co_await player.Click("UI_LimitHero/offset/Integral/ChestParent/Part_ChestItem(Clone)");
    co_await player.See(ViewID::UI_LimitHeroChest);
    co_await player.Picture("a chest for points");
    co_await player.Click("UI_LimitHeroChest/offset/BtnClose");
    co_await player.Click("UI_LimitHero/offset/Btn_Close");
}

Routine AskTheFortuneCat(Traveller& player)
{
    co_await player.Click("BtnFortuneCat");
    co_await player.See(ViewID::UI_FortuneCat);
    co_await player.Picture("fortune cat");
    co_await player.Click("UI_FortuneCat/offset/Button");
    co_await player.Picture("reels");
    co_await player.Click(Reward);
    co_await player.Picture("after the win");
    co_await player.Click("UI_FortuneCat/offset/BtnClose");
}

} // namespace

std::vector<Station> LuckStations()
{
    return {{.name = "drawing a featured hero", .play = DrawAFeaturedHero},
            {.name = "asking the fortune cat", .play = AskTheFortuneCat}};
}
