#pragma once

#include <cstdint>

struct GroupCountViewData
{
    int32_t dismissLeftTime = 0; // seconds until the guild ends
};

/// Counts down to the end of a guild that is being dismissed.
class GroupCountLogic
{
public:
    static void showView();
    static void hideCountView();
    /// A second has passed; the next one follows by itself.
    static void DismissTimeCnt();
    /// The guild goes on.
    static void reqCancelDismiss();
};
