#pragma once

#include "tables/ICfgHelper.h"

#include <cstdint>
#include <map>
#include <string>
#include <vector>

/// What the gift of a floor holds.
struct TowerAwardCfg
{
    std::string key;
    int32_t level = 0;   // of the player, from which on the row counts: up to that of the next ones
    int32_t towerId = 0; // the floor; the lowest one is 1
    int32_t gold = 0;    // coins
    int32_t towerCoin = 0;
    int32_t count = 0; // of the item below
    std::string awardId;
};
RECORD_FIELDS(TowerAwardCfg, key, level, towerId, gold, towerCoin, count, awardId)

class TowerAwardCfgHelper : public ICfgHelper<TowerAwardCfgHelper, TowerAwardCfg>
{
public:
    using List = std::vector<Pointer>;
    using ListByLevel = std::map<int32_t, List>;

    /// The rows for a player of this level; none for one whom the table is not for.
    List GetTowerCfgListByLevel(int32_t level) const { return GetTowerCfgListByLevel(towerAwardMap, level); }
    /// The floor's row among them, or none.
    Pointer GetLevelTowerCfgByTowerID(int32_t level, int32_t floor) const { return Find(towerAwardMap, level, floor); }

    // The same for whoever has the rows from elsewhere.

    static ListByLevel ParseTowerAwardMapByLevel(const List& rows);
    static Pointer Find(const ListByLevel& rows, int32_t level, int32_t floor);

    void ReLoad() override;

private:
    static List GetTowerCfgListByLevel(const ListByLevel& rows, int32_t level);

    ListByLevel towerAwardMap;
};

/// With how much life a main role who has fallen comes back for the next fight; by his model.
struct TowerRoleRevertCfg
{
    int32_t revert = 0;
};
RECORD_FIELDS(TowerRoleRevertCfg, revert)

class TowerRoleReverHelper : public ICfgHelper<TowerRoleReverHelper, TowerRoleRevertCfg>
{
public:
    void ReLoad() override;
};
