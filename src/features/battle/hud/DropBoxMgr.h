#pragma once

#include "core/PSingleton.h"
#include "engine/base/Random.h"

#include <cstdint>
#include <map>
#include <memory>
#include <string>
#include <vector>

class Character;
class DropBox;
struct BattleMonsterData;
struct DropInfo;

/// The loot that bursts from monsters and flies to the counter. It only shows and counts: what the player gets is known
/// before the battle.
class DropBoxMgr : public Battle_PSingleton<DropBoxMgr>
{
public:
    using Waves = std::vector<std::vector<BattleMonsterData>>;

    /// Deals the battle's items out to the monsters of all waves.
    void RandDropItem(Waves& waves);
    void AddDropItems(const std::string& uuid, const std::map<int32_t, int32_t>& items);
    /// Kinds of items that this one carries.
    int32_t GetDropItemsCount(const std::string& uuid) const;
    /// All that it carries, at its death.
    void AddDrop(Character& unit);
    /// "1|2|801001|1": type, boxes, item, count in each.
    void AddDrop(Character& unit, const std::string& drop);
    void AddDrop(Character& unit, int32_t type, int32_t id, int32_t count, int32_t dropCount);
    static void ReduceDrop(int32_t type, int32_t id, int32_t count);
    static void ReduceDropShare(int32_t type, int32_t id, float share);
    /// Once a frame.
    void OnUpdate();
    void DestroyAllBox();
    /// Those that are still on their way count too.
    void ResultAllDropItem();

private:
    void Throw(Character& unit, const DropInfo& info, int32_t dropCount);
    /// The first items of the battle's, to the monsters with a weight. Returns how many.
    int32_t DealByWeight(Waves& waves);

    std::vector<std::shared_ptr<DropBox>> m_DropBoxList;
    std::map<std::string, std::map<int32_t, int32_t>> _dropItemDic; // by the monster's UUID
    engine::Random m_random; // of its own: what is shown must not change the fight's chance
};
