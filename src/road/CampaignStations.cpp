/*
 * Fights the level at StagePart_110101 from the campaign map and returns to the city. Victory is
 * judged by the role's experience, which must end up higher than before the fight.
 */
#include "engine/scene/SceneObject.h"
#include "playerdata/GameData.h"
#include "playerdata/HeroRecords.h"
#include "road/Station.h"

using engine::Routine;

namespace
{

// Gives 0 while the role's data are not there, so the conditions built on it need no null check.
int64_t Experience()
{
    const auto role = GameData::Instance().GetRoleBaseInfobyDataHolder(GameData::GetMainRoleUserIDbyDataHolder());
    return role ? role->exp : 0;
}

Routine WinALevel(Traveller& player)
{
    // Must be read before the fight, or the gain would already be in it.
    const int64_t experience = Experience();
    co_await player.Click("BtnBattle");
    co_await player.See(ViewID::MainCopyView);
    co_await player.Picture("campaign");
    co_await player.Click("StagePart_110101/Button/Down");
    co_await player.See(ViewID::CopyLevelDetailsView);
    co_await player.Picture("level");
    co_await player.Click("UI_CopyLevelDetails/EnterMercConfig");

    co_await player.See(ViewID::BattleNormalView);
    co_await player.Click("AutoBattle");
    co_await player.Click("RateBg");
    co_await player.Click("RateBg");
    // Twelve seconds in, the saved screen shows the battle well under way.
    co_await engine::Seconds(12);
    player.SaveScreen("battle");
    co_await player.See("the win screen's buttons",
                        [] { return engine::SceneObject::Find("UI_BattleResult/ToIndex") != nullptr; });
    // Saved before the click below, which leaves this screen.
    player.SaveScreen("win");
    co_await player.Click("UI_BattleResult/ToIndex");
    // Any rise counts, so the level's reward may change freely.
    co_await player.See("more experience in the city", [experience] { return Experience() > experience; });
    co_await player.See(ViewID::MainCopyView);
    co_await player.Picture("campaign after the first win");
    co_await player.Click("UI_MainCopy/BackPanel/BackBtn");
}

} // namespace

std::vector<Station> CampaignStations()
{
    return {{.name = "winning a level", .play = WinALevel, .longest = 150}};
}
