/*
 * Checks the main screen itself: one station switches its buttons over and back, the other logs in
 * as a fresh account and looks where the guide points. Both ask for pictures of their login.
 */
#include "engine/scene/SceneObject.h"
#include "playerdata/GameData.h"
#include "playerdata/tagPlayerData.h"
#include "road/Station.h"

using engine::Routine;

namespace
{

Routine TurnTheButtons(Traveller& player)
{
    // Makes a condition out of an object's name. The inner lambda copies the pointer, which stays
    // good because the names are literals.
    const auto isShown = [](const char* grid) { return [grid] { return engine::SceneObject::Find(grid) != nullptr; }; };
    co_await player.Click("BtnSwitch");
    co_await player.See("the second set of buttons", isShown("SmallGridContainer"));
    co_await player.Picture("second buttons");
    co_await player.Click("BtnSwitch");
    co_await player.See("the first set of buttons", isShown("BigGrid"));
}

/// The guide's hand is at the button of the heroes.
bool IsLedToTheHeroes()
{
    // Without a hand or a button the answer is no. The positions must be exactly equal, so a hand
    // still on its way doesn't count.
    const engine::SceneObject* hand = engine::SceneObject::Find("UI_Guidance/shou");
    const engine::SceneObject* button = engine::SceneObject::Find("BtnRole");
    return hand && button && hand->Position() == button->Position();
}

Routine BeginANewGame(Traveller& player)
{
    co_await player.See("a new player", [] { return GameData::MainRole()->Level() == 1; });
    co_await player.See("where he is led", IsLedToTheHeroes);
    co_await player.Picture("guide");
}

} // namespace

std::vector<Station> MainScreenStations()
{
    return {
        {.name = "buttons of the main screen", .play = TurnTheButtons, .showsLogin = true},
        {.name = "a new player", .play = BeginANewGame, .account = "newcomer", .showsLogin = true},
    };
}
