#pragma once

#include "functional/EventStream.h"

/// Sweeps, by which the server clears the floors that the player has passed before, one after another; and bosses, who
/// leave after a while. The server says how long both take, and the client counts, in real time.
class BattleTowerSweepLogic
{
public:
    /// Begins a sweep from the present floor to the highest, or tells the player why not.
    static void RaidLogic();

    /// From now on the data decides whether there is anything to count.
    static void FollowData();
    static void CheckCountDown();
    /// One second.
    static void CountdownLoopFun();
    /// Fires after each of them.
    static FRP::IEventStream<FP::Dummy> countdownEvt();

    /// A sweep was counted, and its end hasn't been reported yet.
    static bool isSweepStart();
    static void SignalSweepEnd();
    /// A sweep that runs since before the login is counted without opening the tower.
    static void BackgroudCheckSweep();
};
