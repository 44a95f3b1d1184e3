#pragma once

#include "core/PSingleton.h"

/// Enemies have been found: counts down, then asks for the battle.
class GCompStartBattleLogic : public PSingleton<GCompStartBattleLogic>
{
public:
    void ShowView();
};
