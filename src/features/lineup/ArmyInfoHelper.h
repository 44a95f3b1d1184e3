#pragma once

#include "lineup/ArmyInfo.h"

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

class FashionUsed;
class tagRoleData;
struct tagMagicData;

/// Makes armies from what the client knows.
namespace ArmyInfoHelper
{
using RoleList = std::vector<std::shared_ptr<tagRoleData>>;
using StateList = std::vector<std::shared_ptr<CurAttrData>>;

/// The player's army: these of his roles, at the positions that they have.
std::shared_ptr<ArmyInfo> buildArmy(const RoleList& roles);
/// One fighter from the player's records; what they lack stays empty.
std::shared_ptr<ArmyHero> buildHero(const std::string& role, bool isPlayer);
/// A weapon as armies carry it; none for none.
std::shared_ptr<ArmyMagic> buildMagic(const tagMagicData* weapon);
/// What somebody wears, in the same way.
std::shared_ptr<ArmyFashion> buildFashion(const FashionUsed* worn);
FashionUsed WornIn(const ArmyFashion& look);
/// With what they bring from an earlier fight.
std::shared_ptr<ArmyInfo> BuildArmy(const RoleList& roles, const StateList& states);
/// Gives each fighter a copy of the state that bears his id.
void setCurAttrData(ArmyInfo& army, const StateList& states);
/// An army of monsters. Those whom the table lacks stay away, and a box says so.
std::shared_ptr<ArmyInfo> buildMonsterArmy(const std::vector<std::string>& monsterIds, int32_t levelId);
std::shared_ptr<ArmyInfo> buildMonsterArmy(const std::vector<std::string>& monsterIds, const StateList& states,
                                           int32_t levelId);
} // namespace ArmyInfoHelper
