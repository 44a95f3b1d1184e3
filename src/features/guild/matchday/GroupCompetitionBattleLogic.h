#pragma once

#include "core/PSingleton.h"

class IBattleView;

/// Gives the fights of a match day their screen.
class GroupCompetitionBattleLogic : public Battle_PSingleton<GroupCompetitionBattleLogic>
{
public:
    IBattleView* ShowView();
};
