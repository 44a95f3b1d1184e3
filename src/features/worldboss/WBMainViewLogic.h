#pragma once

#include <cstdint>
#include <string>

/// The way to the world boss: his window in the city, and the lobby before him.
class WBMainViewLogic
{
public:
    /// Asks the server first.
    static void showView();
    /// Each second of the open window, counted from 0: fetches the boss's records anew from time to time.
    static void TimerUpdate(int32_t second);

    /// From the city's window; its screens come back with the city.
    static void EnterReadyZone();
    /// After a fight, and when the boss's time may be over: to the lobby while he can be fought, else to the city.
    static void CheckAndEnterFightReadyView();

    /// "1.2万", "1.5亿": with one digit behind the point, unless that is 0.
    static std::string GetTenThousandStr(int64_t count);
};
