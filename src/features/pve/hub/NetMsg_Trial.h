#pragma once

#include "pve/TrialRecord.h"

#include <cstdint>

/// What the client asks of the daily trials' service. The reply opens the list that PVETrialLogic's `showType` names:
/// whoever asks sets it first.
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
