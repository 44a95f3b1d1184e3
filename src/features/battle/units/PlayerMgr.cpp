/*
 * Keeps the lists of units on the field and answers questions about them. The lists hold
 * references that may have become empty; most questions go through Append, which skips those and
 * gives a copy that stays valid to walk while the lists change. Units enter through the add
 * methods, leave through RemoveUnit and return through ReviveUnit, and the last two keep the count
 * of the fallen in step. Apart from these lists, m_made holds the units that DestroyAll has to
 * destroy. OnRoundEnd clears up and heals between rounds.
 */
#include "battle/units/PlayerMgr.h"

#include "battle/Battle.h"
#include "battle/actions/AnimatorControl.h"
#include "battle/actions/CharacterStatusPool.h"
#include "battle/actions/UnitActionControl.h"
#include "battle/rules/BuffMgr.h"
#include "battle/rules/DamageUtil.h"
#include "battle/rules/EnergyUtil.h"
#include "battle/skills/SkillMaskStatusMgr.h"
#include "battle/skills/SkillMgr.h"
#include "battle/units/Character.h"
#include "battle/units/FightForce.h"
#include "battle/units/InvisibleNpcHolder.h"
#include "battle/units/NpcCharacter.h"
#include "core/GameDebug.h"

#include <algorithm>

namespace
{
void Append(UnitList& list, const UnitRefs& units)
{
    for (const engine::Ref<Character>& unit : units)
    {
        if (unit)
        {
            list.push_back(unit.Get());
        }
    }
}

UnitList Living(const UnitRefs& units)
{
    UnitList list;
    Append(list, units);
    return list;
}

bool IsAlive(const Character& unit)
{
    return !unit.IsDie();
}

bool AreAllDead(const UnitList& units)
{
    // True for an empty list too, and IsAllianceAllDie, IsFightOver and OpposeAllDie pass that on.
    return std::ranges::none_of(units, [](const Character* unit) { return IsAlive(*unit); });
}

/// The result of the battle asks how many of them have fallen.
bool CountsAsFallen(const Character& unit)
{
    // RemoveUnit adds this as 1 or 0 and ReviveUnit subtracts it, so camp and type must not change
    // in between, or the count drifts.
    return unit.m_playerCamp == ePlayerCamp::Me &&
           (unit.m_playerType == ePlayerType::MAINPLAYER || unit.m_playerType == ePlayerType::HIRE);
}

Character* FirstOfType(const UnitRefs& units, ePlayerType type)
{
    const auto found =
        std::ranges::find_if(units, [&](const auto& unit) { return unit && unit->m_playerType == type; });
    return found == units.end() ? nullptr : found->Get();
}

UnitList FirstOnes(UnitList units, int32_t count, const UnitOrder& order)
{
    // Units that the order ranks equal keep their order in the list, so the choice is repeatable.
    std::ranges::stable_sort(units, [&](const Character* a, const Character* b) { return order(*a, *b); });
    // A count of 0 or less is taken as 1. The size never grows, which would add null pointers: 2
    // units with a count of 5 stay 2, and an empty list stays empty.
    units.resize(std::min(units.size(), static_cast<size_t>(std::max(count, 1))));
    return units;
}
} // namespace

// --- its life

void PlayerMgr::Reset()
{
    // Empties the lists only; m_made is kept, so DestroyAll can still reach the units.
    CleanAllUnit();
    m_playerDeadCount = 0;
    m_lastDeathOfMonster = nullptr;
    m_battle.skillMask.Reset();
    m_battle.invisibleNpcs.Reset();
}

void PlayerMgr::OnUpdate()
{
    m_battle.skillMask.OnUpdate();
    m_battle.invisibleNpcs.OnUpdate();
}

void PlayerMgr::CleanAllUnit()
{
    m_battlePlayerList.clear();
    m_battleMonsterList.clear();
    m_battleSummonList.clear();
}

void PlayerMgr::AddMade(BaseCharacter& unit)
{
    // Removes empty references and an earlier entry of the same unit, so that a unit made again is
    // destroyed just once.
    std::erase_if(m_made, [&](const engine::Ref<BaseCharacter>& made) { return !made || made == &unit; });
    m_made.emplace_back(&unit);
}

void PlayerMgr::DestroyAll()
{
    CleanAllUnit();
    m_battle.invisibleNpcs.Reset();
    // The list is moved out first, so a unit that changes m_made while it is destroyed can't
    // disturb this loop.
    for (const engine::Ref<BaseCharacter>& unit : std::exchange(m_made, {}))
    {
        if (unit)
        {
            unit->DestroyUnit();
        }
    }
}

// --- coming and going

void PlayerMgr::addMePlayer(Character& unit)
{
    m_battlePlayerList.emplace_back(&unit);
}

void PlayerMgr::addMonster(Character& unit)
{
    m_battleMonsterList.emplace_back(&unit);
}

void PlayerMgr::AddSummonUnit(Character& unit)
{
    m_battleSummonList.emplace_back(&unit);
}

void PlayerMgr::RemoveUnit(Character& unit)
{
    m_battle.unitActions.ResumeUnit(unit);
    // Counts even if the unit is in no list, so call this once for each fall.
    m_playerDeadCount += CountsAsFallen(unit);
    std::erase(m_battlePlayerList, &unit);
    std::erase(m_battleMonsterList, &unit);
    std::erase(m_battleSummonList, &unit);
}

void PlayerMgr::ReviveUnit(Character& unit)
{
    // Tested before the count is touched: a unit that still stands in a list was never counted as
    // removed.
    if (std::ranges::count(GetAllUnitList(), &unit) > 0)
    {
        return;
    }
    m_playerDeadCount -= CountsAsFallen(unit);
    const bool isSummon =
        unit.m_playerType == ePlayerType::SUMMON_NORMAL || unit.m_playerType == ePlayerType::SUMMON_ANIMAL;
    // A summon goes back to the common list whatever its camp. Of the rest, those that aren't on
    // the player's side go to the monsters.
    UnitRefs& side = unit.m_playerCamp == ePlayerCamp::Me ? m_battlePlayerList : m_battleMonsterList;
    (isSummon ? m_battleSummonList : side).emplace_back(&unit);
}

bool PlayerMgr::IsContainSummonUnit(const Character& unit) const
{
    return std::find(m_battleSummonList.begin(), m_battleSummonList.end(), &unit) != m_battleSummonList.end();
}

// --- lists

UnitList PlayerMgr::GetAllUnitList() const
{
    UnitList units;
    Append(units, m_battlePlayerList);
    Append(units, m_battleMonsterList);
    Append(units, m_battleSummonList);
    return units;
}

UnitList PlayerMgr::GetUnitListByCamp(ePlayerCamp camp, bool isWithSummon, const Condition& condition) const
{
    UnitList units;
    // Camp Other has no list of its own, so it can only yield summons. These come after the camp's
    // own units, and the condition applies to both.
    if (camp != ePlayerCamp::Other)
    {
        Append(units, camp == ePlayerCamp::Me ? m_battlePlayerList : m_battleMonsterList);
    }
    if (isWithSummon)
    {
        std::ranges::copy(getSummonUnitList(camp), std::back_inserter(units));
    }
    if (condition)
    {
        std::erase_if(units, [&](const Character* unit) { return !condition(*unit); });
    }
    return units;
}

UnitList PlayerMgr::getSummonUnitList(ePlayerCamp camp) const
{
    UnitList summons = Living(m_battleSummonList);
    std::erase_if(summons, [&](const Character* unit) { return unit->m_playerCamp != camp; });
    return summons;
}

UnitList PlayerMgr::GetAllianceUnitList(const Character& unit, bool isWithSummon) const
{
    return GetUnitListByCamp(unit.m_playerCamp, isWithSummon);
}

UnitList PlayerMgr::GetOpposeUnitList(const Character& unit, bool isWithSummon, const Condition& condition) const
{
    // A unit of any camp but Me has the player's side as its opponents.
    const ePlayerCamp opponents = unit.m_playerCamp == ePlayerCamp::Me ? ePlayerCamp::Enemy : ePlayerCamp::Me;
    return GetUnitListByCamp(opponents, isWithSummon, condition);
}

UnitList PlayerMgr::GetAliveTargetsWithCamp(ePlayerCamp camp, int32_t count, const UnitOrder& order) const
{
    // Empty when nobody in the camp is alive, so callers can't count on a first target.
    return FirstOnes(GetUnitListByCamp(camp, false, IsAlive), count, order);
}

UnitList PlayerMgr::GetTargetsWithCamp(ePlayerCamp camp, int32_t count, const UnitOrder& order,
                                       const Condition& condition) const
{
    return FirstOnes(GetUnitListByCamp(camp, true, condition), count, order);
}

bool PlayerMgr::IsAllianceAllDie(ePlayerCamp camp) const
{
    if (camp == ePlayerCamp::Other)
    {
        GameDebug::LogError("Doesnt have this Camp : BattleCommon.ePlayerCamp.Other !");
    }
    // For camp Other the list without summons is empty, so after the error the answer is true.
    return AreAllDead(GetUnitListByCamp(camp, false));
}

bool PlayerMgr::IsFightOver() const
{
    // A side that hasn't been filled yet counts as beaten, so this means something only once both
    // sides have units.
    return IsAllianceAllDie(ePlayerCamp::Me) || IsAllianceAllDie(ePlayerCamp::Enemy);
}

bool PlayerMgr::OpposeAllDie(const Character& unit) const
{
    return AreAllDead(GetOpposeUnitList(unit, true));
}

// --- single units

Character* PlayerMgr::GetMainPlayWithCamp(ePlayerCamp camp) const
{
    // Without this check, Other would be searched for among the monsters.
    if (camp == ePlayerCamp::Other)
    {
        return nullptr;
    }
    return FirstOfType(camp == ePlayerCamp::Me ? m_battlePlayerList : m_battleMonsterList, ePlayerType::MAINPLAYER);
}

Character* PlayerMgr::GetBoss() const
{
    return FirstOfType(m_battleMonsterList, ePlayerType::MONSTER_LARGE_BOSS);
}

Character* PlayerMgr::GetMinXPlayer() const
{
    Character* rearmost = nullptr;
    for (Character* unit : Living(m_battlePlayerList))
    {
        // At equal x the later unit wins: with 3, 1 and 1 it is the third. Hidden and dead units
        // don't count.
        if (IsAlive(*unit) && !unit->IsHide && (!rearmost || unit->Position().x <= rearmost->Position().x))
        {
            rearmost = unit;
        }
    }
    return rearmost;
}

Character* PlayerMgr::GetRoleByModelId(int32_t modelId, ePlayerCamp camp) const
{
    const UnitList units = GetAllUnitList();
    // Searches the player's side, then the monsters, then the summons, and takes the first match,
    // dead or alive.
    const auto found = std::ranges::find_if(units, [&](const Character* unit)
                                            { return unit->ModelId == modelId && unit->m_playerCamp == camp; });
    return found == units.end() ? nullptr : *found;
}

bool PlayerMgr::SetModelTransformWithModelId(int32_t modelId, ePlayerCamp camp, engine::Vec3 position,
                                             engine::Vec3 angles, engine::Vec3 scale)
{
    const Character* unit = GetRoleByModelId(modelId, camp);
    if (!unit)
    {
        return false;
    }
    unit->Owner()->SetLocalPosition(position);
    unit->Owner()->SetLocalAngles(angles);
    unit->Owner()->SetLocalScale(scale);
    return true;
}

void PlayerMgr::SendDeathEventToMgr(Character& unit)
{
    // Only enemies are remembered, and each death replaces the one before.
    if (unit.m_playerCamp == ePlayerCamp::Enemy)
    {
        m_lastDeathOfMonster = &unit;
    }
}

PlayerMgr::LastDeathMonsterInfo PlayerMgr::getLastDeathOfMonster() const
{
    // The position is read now, not at the time of death, so it follows a unit that is moved
    // later. It is zero when no enemy has died since Reset or the unit is gone.
    return {m_lastDeathOfMonster ? m_lastDeathOfMonster->Position() : engine::Vec3(0)};
}

// --- showing and hiding

void PlayerMgr::ShowMutilUnits(const UnitList& units)
{
    std::ranges::for_each(units, &Character::Show);
}

void PlayerMgr::HideMutilUnits(const UnitList& units)
{
    std::ranges::for_each(units, &Character::Hide);
}

void PlayerMgr::ShowAllUnitsFroPlot()
{
    for (const Character* unit : GetAllUnitList())
    {
        // Acts on the scene object alone, past Character::Show, so the animator still knows who
        // was hidden before the plot. Those are hidden again below, after their object is active.
        unit->Owner()->SetActive(true);
        if (const auto animator = unit->animatorControl;
            animator && animator->GetCurrentState() == CharacterEvent::Hide)
        {
            animator->DoHide(); // or it would be seen again
        }
    }
}

void PlayerMgr::HideAllUnitsFroPlot()
{
    for (const Character* unit : GetAllUnitList())
    {
        unit->Owner()->SetActive(false);
    }
}

// --- between two rounds

void PlayerMgr::OnRoundEnd()
{
    // Each step picks its own units: dispellable buffs go from the player's list and the invisible
    // units, effects from the living of all lists, and only living units of the player's side are
    // set idle and recover.
    CleanAbleDispleEffect();
    CleanAllEffect();
    FinishAllPlayerFight();
    RoundPassHpAndEnergyRecover();
}

void PlayerMgr::CleanAbleDispleEffect()
{
    UnitList units = Living(m_battlePlayerList);
    // Invisible units are in none of the lists here, so their buffs would otherwise be left out.
    std::ranges::copy(m_battle.invisibleNpcs.GetAllInvisibleNpc(), std::back_inserter(units));
    for (const Character* unit : units)
    {
        if (const auto buffs = unit->m_BuffMgr)
        {
            buffs->DisableDispelBuffers();
        }
    }
}

void PlayerMgr::CleanAllEffect()
{
    for (const Character* unit : GetAllUnitList())
    {
        if (const auto skills = unit->m_SkillMgr; skills && IsAlive(*unit))
        {
            skills->DestroyAllEffect();
        }
    }
}

void PlayerMgr::FinishAllPlayerFight()
{
    for (Character* unit : GetUnitListByCamp(ePlayerCamp::Me, false, IsAlive))
    {
        m_battle.statusPool.SetIdle(*unit, true);
    }
}

void PlayerMgr::RoundPassHpAndEnergyRecover()
{
    // Nobody recovers while the round number is 0.
    if (m_battle.info.CurrentRound == 0)
    {
        return;
    }
    for (Character* unit : GetUnitListByCamp(ePlayerCamp::Me, false, IsAlive))
    {
        const ePlayerType type = unit->m_playerType;
        // HIRE_ASSIST recovers as well, although CountsAsFallen leaves it out. Other types on the
        // player's side get nothing.
        if (type == ePlayerType::MAINPLAYER || type == ePlayerType::HIRE || type == ePlayerType::HIRE_ASSIST)
        {
            DamageUtil::OnRecoverHp(*unit, unit->Force().lifeReceive);
            EnergyUtil::OnRecoverSp(*unit, unit->Force().energyReceive, true);
        }
    }
}
