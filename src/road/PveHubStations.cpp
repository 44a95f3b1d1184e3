/*
 * Opens the PvE hub, goes into the tower and comes back the same way, which shows that the hub
 * returns when the tower closes.
 */
#include "pve/hub/PVEEntryLogic.h"
#include "pve/tower/UITowerView.h"
#include "road/Station.h"

using engine::Routine;

namespace
{

Routine LookAroundTheHub(Traveller& player)
{
    co_await player.Click("BtnExercise");
    co_await player.See(ViewID::UIPVEEntry);
    // The view can be open while the entries are still unknown; the picture waits for them.
    co_await player.See("the tries left", [] { return !PVEEntryLogic::Known().empty(); });
    co_await player.Picture("PvE hub");
    co_await player.Click("PveItem_3");
    co_await player.See(UITowerView::Id);
    co_await player.Click("UI_Tower/closeBtn");
    co_await player.See(ViewID::UIPVEEntry);
    co_await player.Click("UI_PVEEntry/BtnBack");
}

} // namespace

std::vector<Station> PveHubStations()
{
    return {{.name = "looking around the PvE hub", .play = LookAroundTheHub}};
}
