#pragma once

#include <cstdint>
#include <vector>

namespace battle
{
struct HurtValue;
}

enum class towerSucess : int32_t
{
    SUCESS = 1,
    FAIL = 2,
};

/// What the client asks of the tower's service. Its replies fill TowerMgr and open the tower's windows.
namespace NetMsg_Tower
{
/// Once per login.
void Init();

/// Opens the tower.
void SendMsgGetTowerPanel();
/// Who holds a floor; opens its fight panel.
void requreTowerId(int32_t floor);
/// What a fight has left of both sides.
void SendTowerEndFight(towerSucess result, const std::vector<battle::HurtValue>& hurts);
/// The gift of a beaten floor.
void requirestAward(int32_t floor);
/// Begins the climb anew.
void resetTower();
/// Beats at once all floors that the player has beaten before.
void SendTowerSweepReqMsg();
} // namespace NetMsg_Tower
