#include "engine/scene/SceneObject.h"
#include "playerdata/GameData.h"
#include "playerdata/tagPlayerData.h"
#include "road/Station.h"

using engine::Routine;

namespace
{

Routine TurnTheButtons(Traveller& player)
{
    const auto isShown = [](const char* grid) { return [grid] { return engine::SceneObject::Find(grid) != nullptr; }; };
    co_await player.Click("BtnSwitch");
    co_await player.See("the second set of buttons", isShown("SmallGridContainer"));
    co_await player.Picture("second buttons");
    co_await player.Click("BtnSwitch");
    co_await player.See("the first set of buttons", isShown("BigGrid"));
}

Routine BeginANewGame(Traveller& player)
{
    co_await player.See("a new player", [] { return GameData::MainRole()->Level() == 1; });
}

} // namespace

std::vector<Station> MainScreenStations()
{
    return {
        {.name = "buttons of the main screen", .play = TurnTheButtons},
        {.name = "a new player", .play = BeginANewGame, .account = "newcomer"},
    };
}
