#pragma once

#include <cstdint>
#include <map>
#include <memory>
#include <string>
#include <vector>

class Character;
class DropBox;
struct BattleMonsterData;

/// The loot that bursts from monsters and flies to the counter. It only shows and counts: what the player gets is known
/// before the battle.
class DropBoxMgr
{
public:
    static DropBoxMgr& Instance();

    /// Deals the battle's items out to the monsters of all waves.
    void RandDropItem(std::vector<std::vector<BattleMonsterData>>& waves);
    void AddDropItems(const std::string& uuid, const std::map<int32_t, int32_t>& items);
    /// Kinds of items that this one carries.
    int32_t GetDropItemsCount(const std::string& uuid) const;
    /// All that it carries, at its death.
    void AddDrop(Character& unit);
    /// "1|2|801001|1": type, boxes, item, count in each.
    void AddDrop(Character& unit, const std::string& drop);
    void AddDrop(Character& unit, int32_t type, int32_t id, int32_t count, int32_t dropCount);
    void ReduceDrop(int32_t type, int32_t id, int32_t count);
    void ReduceDropShare(int32_t type, int32_t id, float share);
    /// Once a frame.
    void OnUpdate();
    void DestroyAllBox();
    void ResultAllDropItem();

private:
    DropBoxMgr();

    std::vector<std::shared_ptr<DropBox>> m_DropBoxList;
    std::map<std::string, std::map<int32_t, int32_t>> _dropItemDic; // by the monster's UUID
};
