#pragma once

#include "lineup/ArmyInfo.h"
#include "localserver/services/Lineups.h"

#include <cstdint>
#include <map>
#include <string>
#include <vector>

enum class BattleSceneType : int32_t;

// Both sides of a battle, as its request brings them to the client.

namespace localserver
{
class Player;
struct World;

/// What an army brings from its last fight. It belongs inside a state of the mode's own: States tells them apart by
/// their names.
struct Wounds
{
    std::map<std::string, CurAttrData> left; // by role; whoever isn't there is fresh
    float magicPer = -1;                     // how full the magic weapon's gauge is; below 0 the tables decide
};
RECORD_FIELDS(Wounds, left, magicPer)
bool HasFallen(const Wounds& wounds, const std::string& role);

/// Those of a player or resident who stand in the lineup; the fallen stay away. The weapon is an item of his bag; by
/// default, and when that one is gone, it is the one that he carries.
ArmyInfo ArmyOf(Player& player, const Places& places, const Wounds& wounds = {}, const std::string& weapon = {});

/// A monster that the server sends.
struct Boss
{
    std::string monster;         // a key of the monster table
    int64_t life = 0;            // that is left of his
    ArmyVector3 place{36, 0, 0}; // in steps of the enemies' grid: behind all who fight him
};
/// The first one is the army's `player`.
ArmyInfo ArmyOf(World& world, const std::vector<Boss>& bosses);

/// Adds to the fighters' attributes so many 10,000ths of each: 2500 makes it a quarter more. Whoever is wounded keeps
/// his share of life. Monsters strike as hard as their table says, whatever is added.
void Strengthen(ArmyInfo& army, const AttrData& bonus);

/// What each of a side's units is said to have done to the others in a fight that nobody has seen: the winners have
/// taken all of the others' life, the losers as much of it as they had of both sides' power, at most half.
int64_t DamageOfEach(const ArmyInfo& army, const ArmyInfo& others, bool hasWon);

/// As messages carry it, with its digest.
std::string TextOf(ArmyInfo army);
/// For lists of teams. It has no server's name.
ArmyInfoSimple SimpleOf(const ArmyInfo& army);

/// What a kind of battles gives for a request, see Services::battles. It is refused when nobody is on the player's
/// side.
struct BattleSides
{
    BattleSceneType type{};
    std::vector<ArmyInfo> ours;
    std::vector<ArmyInfo> enemies; // one for each round
};
} // namespace localserver
