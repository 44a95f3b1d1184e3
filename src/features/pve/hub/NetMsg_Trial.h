#pragma once

#include "pve/TrialRecord.h"

#include <cstdint>

/// What the client asks of the daily trials' service. No request says which list the player wants to see: whoever asks
/// sets PVETrialLogic's `showType` first, and the reply opens that one.
namespace NetMsg_Trial
{
/// Once per login.
void Init();

void SendMsgOfTrialData();
void SendTrailValley();
void SendMsgOfCelestialData(const TrialTarget& target = {});
/// Buys the day's tries back.
void SendMsgResetTrialData(int32_t infoId);
} // namespace NetMsg_Trial
