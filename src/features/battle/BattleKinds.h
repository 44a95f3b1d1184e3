#pragma once

#include "battle/BattleEnums.h"

#include <cstdint>
#include <functional>

class IBattleView;

/// What sets a kind of levels (CopyCfg::levelType) apart.
struct BattleKind
{
    eBattleMode mode = eBattleMode::PVE;
    /// Reports the result and shows it, whatever becomes of the report. Without it the player is back in the city.
    std::function<void(bool isWin, int32_t restTime)> end;
    /// By which scripts replace it, as a method of BattleResultLogicMgr.
    const char* endName = "";
    std::function<IBattleView*()> screen; // the usual one without it
    bool soundsWon = false;               // the music of a win follows a defeat, too
    bool isWonOnlyInTime = false;         // with a second left at least
    bool looksAtTheFallen = true;         // the camera, at the end
    bool hasClockForEachRound = true;     // or one for the whole battle
};

/// All kinds. The feature that owns one enters it in its wiring.
namespace BattleKinds
{
void Enter(int32_t levelType, BattleKind kind);
/// One that nobody has entered is fought as in the campaign, and leads back to the city.
const BattleKind& Of(int32_t levelType);
} // namespace BattleKinds
