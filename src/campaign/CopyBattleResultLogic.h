#pragma once

#include <cstdint>

/// What the player sees after a level of the campaign, and after others that have no screen of their own. It tells of
/// the battle that ended last.
class CopyBattleResultLogic
{
public:
    static void ShowWinView();
    static void ShowLoseView(int32_t restTime);
};
