#pragma once

/// The battle after the opening story: everybody fights it with the same heroes.
namespace FirstBattleLogic
{
/// Sets it up; the story then loads its scene. A script can take its place.
void InitData();
} // namespace FirstBattleLogic
