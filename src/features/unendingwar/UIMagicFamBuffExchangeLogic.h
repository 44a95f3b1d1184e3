#pragma once

/// Where stars buy buffs, after a stage or for the steps of a sweep.
class UIMagicFamBuffExchangeLogic
{
public:
    static void Show(bool isSweep);
    /// A buff was bought.
    static void UpdataView();
    /// The same in a sweep.
    static void CheckSweepBuffState();
    /// The rest of a sweep's step was given up.
    static void UpdataBuffViewWhenGiveUp();
};
