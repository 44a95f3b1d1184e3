#pragma once

#include <cstddef>

struct ArmyHeroSimple;
struct ArmyInfoSimple;
struct GCompTeamInfo;
namespace groupCompetition
{
enum GCBattleResult : int;
}
namespace engine
{
class SceneObject;
}

/// How a fighter of the match day is shown in rows and panels.
namespace GCompArmyIcons
{
/// Where a template has him. The magic weapon has an "icon", a frame "GeZi1" and a "Level".
struct Places
{
    engine::SceneObject& heroes; // a grid or table
    engine::SceneObject& mainRole;
    engine::SceneObject& magic;
};
struct Scales
{
    float heroes = 0.5f;
    float mainRole = 0.7f;
};

constexpr size_t MostHeroes = 4;

/// His main role, his heroes and his magic weapon; a weapon that no table knows is left out.
void Show(const ArmyInfoSimple& army, const Places& places, Scales scales = {});
void ShowMainRole(const ArmyHeroSimple* mainRole, engine::SceneObject& place, float scale);

/// One of two who fight each other: his "TeamInfo", or the placeholder while nobody is known.
void ShowSide(const GCompTeamInfo* member, engine::SceneObject& side, const char* placeholder);
/// How it has ended for him.
void ShowResult(groupCompetition::GCBattleResult result, engine::SceneObject& side);
} // namespace GCompArmyIcons
