#pragma once

/// The rewards for all places of the ranking by charged gold.
class RechargerankRewardLogic
{
public:
    static void ShowView();
};
