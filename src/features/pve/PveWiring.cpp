/*
 * Wires the four PVE parts one after another, beginning with the hub.
 */
#include "pve/battletower/BattleTowerWiring.h"
#include "pve/hub/PveHubWiring.h"
#include "pve/tower/TowerWiring.h"
#include "pve/trials/TrialsWiring.h"

void WirePve()
{
    WirePveHub();
    WireTrials();
    WireTower();
    WireBattleTower();
}
