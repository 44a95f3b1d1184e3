#pragma once

/// The overview of all stages of the final reward for new roles.
class FrshActFinalRewardLogic
{
public:
    static void Show();

    // --- for its view

    static void InitView();
    static void CloseBtnClick();
};
