#pragma once

#include "battle/BattleEnums.h"
#include "battle/units/BattleRoleControl.h"

class Battle;

/// Brings the next team or wave of a side to life.
namespace TeamMembersGenerateFactory
{
void CreateOurTeamWithPVE(Battle& battle);
void CreateOurTeamWihtPVP(Battle& battle);
void CreateEnemyTeamWithServerPVP(Battle& battle);
void CreateEnemyTeamWithServerPVE(Battle& battle);
/// From the battle table: as monsters, and as fighters against whom the player's own fight by themselves.
void CreateEnemyTeamWithPVE(Battle& battle);
void CreateEnemyTeamWithLocalPVP(Battle& battle);
void InitPVP(Battle& battle, const BattleRoleControl::Team& team, bool isSelf);
} // namespace TeamMembersGenerateFactory

/// The teams with which a battle opens.
namespace TeamMembersGenerateControl
{
void General(Battle& battle, BattleSceneType type);
} // namespace TeamMembersGenerateControl
