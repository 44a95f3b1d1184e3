#pragma once

namespace balance
{
class Fights;

// The modes in which he meets ever stronger enemies until he loses.

void ClimbBattleTower(Fights& fights);
void ClimbTower(Fights& fights);
void FightInWar(Fights& fights);
void HuntBosses(Fights& fights);
void FightInTeams(Fights& fights);

} // namespace balance
