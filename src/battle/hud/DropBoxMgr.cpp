/*
 * Keeps one loot manager for the whole process, handed out by Instance. The calls that deal, add,
 * reduce or clear loot take their arguments and change nothing, so the boxes and the items by UUID
 * stay empty.
 */
#include "battle/hud/DropBoxMgr.h"

#include "battle/hud/DropBox.h"
#include "battle/units/BattleMonsterControl.h"
#include "battle/units/Character.h"

DropBoxMgr::DropBoxMgr() = default;

DropBoxMgr& DropBoxMgr::Instance()
{
    // Built once, on the first call, even when several threads arrive together.
    static DropBoxMgr instance;
    return instance;
}

void DropBoxMgr::RandDropItem(std::vector<std::vector<BattleMonsterData>>&) {}

void DropBoxMgr::AddDropItems(const std::string&, const std::map<int32_t, int32_t>&) {}

int32_t DropBoxMgr::GetDropItemsCount(const std::string&) const
{
    // Empty braces value-initialise the result: 0 for any UUID.
    return {};
}

void DropBoxMgr::AddDrop(Character&) {}

void DropBoxMgr::AddDrop(Character&, const std::string&) {}

void DropBoxMgr::AddDrop(Character&, int32_t, int32_t, int32_t, int32_t) {}

void DropBoxMgr::ReduceDrop(int32_t, int32_t, int32_t) {}

void DropBoxMgr::ReduceDropShare(int32_t, int32_t, float) {}

void DropBoxMgr::OnUpdate() {}

void DropBoxMgr::DestroyAllBox() {}

void DropBoxMgr::ResultAllDropItem() {}
