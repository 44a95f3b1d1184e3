#pragma once

#include "core/PSingleton.h"
#include "core/RemovalAction.h"

#include <cstdint>
#include <map>
#include <memory>
#include <string>
#include <vector>

namespace TowerService
{
class TagTowerData;
class TagTowerHeroChange;
} // namespace TowerService
namespace battle
{
struct HurtValue;
}
class tagRoleData;
struct ArmyInfo;
struct CurAttrData;
enum class ePlayerCamp : int32_t;

/// What the client knows of the tower: the server's last record, and the armies that hold its floors. Life and energy
/// pass from fight to fight. Floors are counted from 0 here, in tables and on the screen from 1.
class TowerMgr : public PSingleton<TowerMgr>
{
public:
    using Data = std::shared_ptr<const TowerService::TagTowerData>;
    using Army = std::shared_ptr<ArmyInfo>;
    using States = std::map<std::string, std::shared_ptr<CurAttrData>>; // by the role's id
    using HurtList = std::vector<battle::HurtValue>;
    using ChangeList = std::vector<TowerService::TagTowerHeroChange>;

    TowerMgr();

    /// The record as it has just come, with the next enemy's army. For none the player is told of a fault.
    void SetTowerData(const Data& data);
    /// None before the first one.
    const Data& getTowerData() const { return m_towerData; }
    /// Forgets all that a new climb makes untrue.
    void reset();

    // --- floors; one that the record lacks is neither open nor done

    bool isOpenByTowerId(int32_t floor) const;
    bool isBeatByTowerId(int32_t floor) const;
    /// The first gift of this floor is still to come.
    bool isFirstByTowerId(int32_t floor) const;
    bool isGetAwardByTowerId(int32_t floor) const;
    /// The first floor whose gift hasn't been taken; -1 when all have been.
    int32_t getCurrAwardIndex() const;

    // --- who holds them

    /// Remembers the army; an absent one is passed over.
    Army addTagEnenmyData(int32_t floor, Army army);
    /// None until it has come.
    Army getTowerPlayerById(int32_t floor) const;
    /// The same, for the fight that follows.
    Army getEnemyData(int32_t floor);
    const Army& getCurrEnemyData() const { return currEnemyArmyInfo; }

    // --- the player's own

    /// With what the main role, and all heroes who have the level for the tower, go into the next fight.
    States getTowerPlayerData() const;
    /// Those of the lineup as an army.
    static Army getCurrPlayerArmy(const std::vector<std::shared_ptr<tagRoleData>>& roles, const States& states);

    // --- what a fight has left of both sides, for the report

    static ChangeList getPlayerHeroChange(const HurtList& hurts);
    static ChangeList getEnemyHeroChange(const std::string& enemyId, const HurtList& hurts, ePlayerCamp camp);
    /// Main role and heroes of one side; no summons and the like.
    static HurtList updateChange(const HurtList& hurts, ePlayerCamp camp);

    /// How full the magic weapon's gauge was when the main role fell, 0 to 1.
    float GetMainRoleDieMagicPer() const { return mainRoleMagicPer; }
    void ResetMainRoleDieMagicPer() { mainRoleMagicPer = 0; }

    int32_t selectTowerId = 0;       // the floor that is fought, or was chosen last
    int32_t angelArrayHeroLevel = 0; // that a hero needs for the tower
    int32_t cloudId = -1;            // the floor from which on the map was covered by clouds when it was last seen

private:
    Data m_towerData;
    std::map<int32_t, Army> towerPlayerDic;
    Army currEnemyArmyInfo;
    float mainRoleMagicPer = 0;
    RemovalActions cancel;
};
