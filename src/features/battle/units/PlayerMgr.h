#pragma once

#include "battle/BattleEnums.h"
#include "battle/units/UnitList.h"
#include "engine/base/Math.h"

#include <cstdint>
#include <vector>

class BaseCharacter;
class Battle;

/// Who stands on the field: the player's side, the enemies, and what both have summoned, each in the order in which
/// they came. Invisible units are not here.
class PlayerMgr
{
public:
    struct LastDeathMonsterInfo
    {
        engine::Vec3 pos{0};
    };

    explicit PlayerMgr(Battle& battle) : m_battle(battle) {}

    /// Empty again, with the skill marks and the invisible units.
    void Reset();
    /// Once a frame.
    void OnUpdate();
    /// Nobody is left in the lists; the count of the fallen stays.
    void CleanAllUnit();

    void addMePlayer(Character& unit);
    void addMonster(Character& unit);
    void AddSummonUnit(Character& unit);
    /// A hero or main role of the player's side counts as fallen from now on.
    void RemoveUnit(Character& unit);
    /// Takes that back: it stands in its list again, at the end. Nothing for one that is there.
    void ReviveUnit(Character& unit);
    bool IsContainSummonUnit(const Character& unit) const;
    int32_t PlayerDeadCount() const { return m_playerDeadCount; }

    /// The lists themselves: walk them by index where a unit may come or go.
    const UnitRefs& GetPlayerList() const { return m_battlePlayerList; }
    const UnitRefs& GetMonsterList() const { return m_battleMonsterList; }
    const UnitRefs& GetSummonList() const { return m_battleSummonList; }

    UnitList GetAllUnitList() const;
    UnitList GetUnitListByCamp(ePlayerCamp camp, bool isWithSummon, const Condition& condition = {}) const;
    UnitList getSummonUnitList(ePlayerCamp camp) const;
    UnitList GetAllianceUnitList(const Character& unit, bool isWithSummon) const;
    UnitList GetOpposeUnitList(const Character& unit, bool isWithSummon, const Condition& condition = {}) const;
    /// The first ones in an order, at least one: of the living, without summons; and of those that pass.
    UnitList GetAliveTargetsWithCamp(ePlayerCamp camp, int32_t count, const UnitOrder& order) const;
    UnitList GetTargetsWithCamp(ePlayerCamp camp, int32_t count, const UnitOrder& order,
                                const Condition& condition) const;

    /// Without summons; also when there is nobody.
    bool IsAllianceAllDie(ePlayerCamp camp) const;
    /// One side has nobody left.
    bool IsFightOver() const;
    /// With summons.
    bool OpposeAllDie(const Character& unit) const;

    // None when there is no such unit.

    Character* GetMainPlayer() const { return GetMainPlayWithCamp(ePlayerCamp::Me); }
    Character* GetMainPlayWithCamp(ePlayerCamp camp) const;
    Character* GetBoss() const;
    /// The rearmost of the player's units that is alive and seen; the camera follows it.
    Character* GetMinXPlayer() const;
    Character* GetRoleByModelId(int32_t modelId, ePlayerCamp camp) const;
    bool SetModelTransformWithModelId(int32_t modelId, ePlayerCamp camp, engine::Vec3 position, engine::Vec3 angles,
                                      engine::Vec3 scale);

    void SendDeathEventToMgr(Character& unit);
    LastDeathMonsterInfo getLastDeathOfMonster() const;

    void ShowAllUnits() { ShowMutilUnits(GetAllUnitList()); }
    void HideAllUnits() { HideMutilUnits(GetAllUnitList()); }
    void ShowMutilUnits(const UnitList& units);
    void HideMutilUnits(const UnitList& units);
    /// For a plot: the units know nothing of it.
    void ShowAllUnitsFroPlot();
    void HideAllUnitsFroPlot();

    /// Between two rounds: buffs and effects go, the player's units stand still and recover.
    void OnRoundEnd();

    // --- for the battle alone

    /// Every unit, from when it is made until it is destroyed.
    void AddMade(BaseCharacter& unit);
    void DestroyAll();

private:
    void CleanAbleDispleEffect();
    void CleanAllEffect();
    void FinishAllPlayerFight();
    void RoundPassHpAndEnergyRecover();

    Battle& m_battle;
    UnitRefs m_battlePlayerList;
    UnitRefs m_battleMonsterList;
    UnitRefs m_battleSummonList;
    engine::Ref<Character> m_lastDeathOfMonster;
    int32_t m_playerDeadCount = 0;
    std::vector<engine::Ref<BaseCharacter>> m_made;
};
