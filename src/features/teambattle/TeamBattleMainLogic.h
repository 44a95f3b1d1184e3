#pragma once

#include "core/PSingleton.h"

/// The team battle's main screen: its difficulties.
class TeamBattleMainLogic : public PSingleton<TeamBattleMainLogic>
{
public:
    static void Show();
};
