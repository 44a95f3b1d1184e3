/*
 * Stands as the register of the units in a battle but stores none of those it is given. Adding,
 * removing and reviving have no effect, so the queries answer from nothing: lists are empty,
 * pointers null and flags false. Showing, hiding and cleaning up touch no unit.
 */
#include "battle/units/PlayerMgr.h"

void PlayerMgr::Reset() {}

void PlayerMgr::OnUpdate() {}

void PlayerMgr::CleanAllUnit() {}

void PlayerMgr::addMePlayer(Character&) {}

void PlayerMgr::addMonster(Character&) {}

void PlayerMgr::AddSummonUnit(Character&) {}

void PlayerMgr::RemoveUnit(Character&) {}

void PlayerMgr::ReviveUnit(Character&) {}

bool PlayerMgr::IsContainSummonUnit(const Character&) const
{
    return {};
}

UnitList PlayerMgr::GetAllUnitList() const
{
    return {};
}

UnitList PlayerMgr::GetUnitListByCamp(ePlayerCamp, bool, const Condition&) const
{
    return {};
}

UnitList PlayerMgr::getSummonUnitList(ePlayerCamp) const
{
    return {};
}

UnitList PlayerMgr::GetAllianceUnitList(const Character&, bool) const
{
    return {};
}

UnitList PlayerMgr::GetOpposeUnitList(const Character&, bool, const Condition&) const
{
    return {};
}

// The count and the order are not read; the list is empty even when many targets are asked for.
UnitList PlayerMgr::GetAliveTargetsWithCamp(ePlayerCamp, int32_t, const UnitOrder&) const
{
    return {};
}

UnitList PlayerMgr::GetTargetsWithCamp(ePlayerCamp, int32_t, const UnitOrder&, const Condition&) const
{
    return {};
}

// False although the lists above are empty, so a camp without units does not count as all dead.
bool PlayerMgr::IsAllianceAllDie(ePlayerCamp) const
{
    return {};
}

bool PlayerMgr::OpposeAllDie(const Character&) const
{
    return {};
}

// Null for any camp, as are the other three finders of a single character below.
Character* PlayerMgr::GetMainPlayWithCamp(ePlayerCamp) const
{
    return {};
}

Character* PlayerMgr::GetBoss() const
{
    return {};
}

Character* PlayerMgr::GetMinXPlayer() const
{
    return {};
}

Character* PlayerMgr::GetRoleByModelId(int32_t, ePlayerCamp) const
{
    return {};
}

// False, with no model moved; the three vectors are not read.
bool PlayerMgr::SetModelTransformWithModelId(int32_t, ePlayerCamp, engine::Vec3, engine::Vec3, engine::Vec3)
{
    return {};
}

void PlayerMgr::SendDeathEventToMgr(Character&) {}

// The return type needs its PlayerMgr prefix because it stands before the qualified name that
// opens the class scope.
PlayerMgr::LastDeathMonsterInfo PlayerMgr::getLastDeathOfMonster() const
{
    return {};
}

void PlayerMgr::ShowMutilUnits(const UnitList&) {}

void PlayerMgr::HideMutilUnits(const UnitList&) {}

void PlayerMgr::ShowAllUnitsFroPlot() {}

void PlayerMgr::HideAllUnitsFroPlot() {}

void PlayerMgr::OnRoundEnd() {}

void PlayerMgr::AddMade(BaseCharacter&) {}

void PlayerMgr::DestroyAll() {}

void PlayerMgr::CleanAbleDispleEffect() {}

void PlayerMgr::CleanAllEffect() {}

void PlayerMgr::FinishAllPlayerFight() {}

void PlayerMgr::RoundPassHpAndEnergyRecover() {}
