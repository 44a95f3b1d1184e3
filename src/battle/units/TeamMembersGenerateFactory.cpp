/*
 * Has one entry point for each pairing of team and battle kind, and one that takes the scene type.
 * None of them adds a unit to the battle, and General does not call the others.
 */
#include "battle/units/TeamMembersGenerateFactory.h"

namespace TeamMembersGenerateFactory
{

void CreateOurTeamWithPVE(Battle&) {}

void CreateOurTeamWihtPVP(Battle&) {}

void CreateEnemyTeamWithServerPVP(Battle&) {}

void CreateEnemyTeamWithServerPVE(Battle&) {}

void CreateEnemyTeamWithPVE(Battle&) {}

void CreateEnemyTeamWithLocalPVP(Battle&) {}

void InitPVP(Battle&, const BattleRoleControl::Team&, bool) {}

} // namespace TeamMembersGenerateFactory

namespace TeamMembersGenerateControl
{

void General(Battle&, BattleSceneType) {}

} // namespace TeamMembersGenerateControl
