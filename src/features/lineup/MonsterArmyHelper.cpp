/*
 * Builds an ArmyHero from a monster's table row. Attributes and base info are copied from the row
 * by BeanCopyUtil, while the position is looked up in a battle row, whose key is cut out of the
 * monster's id. An unknown monster gives null, but a missing battle row still gives a fighter,
 * with a default offset.
 */
#include "lineup/MonsterArmyHelper.h"

#include "battle/units/MonsterTables.h"
#include "core/GameDebug.h"
#include "util/BeanCopyUtil.h"

using CONFIG_battle::Monster;

namespace
{

/// A monster's id begins with two digits of its own. The key of its battle row follows: the level and two digits more.
std::string BattleKeyOf(const Monster& monster)
{
    // With id "9910010203" and copyId 1001, the cut starts at index 2 and takes 4 + 2 characters,
    // which gives "100102". The length follows copyId, so a level number of another length still
    // works.
    constexpr size_t OwnDigits = 2;
    constexpr size_t RoundDigits = 2;
    // substr throws when it starts beyond the end, so an id shorter than two characters gives an
    // empty key instead.
    return monster.Id.size() < OwnDigits
               ? std::string()
               : monster.Id.substr(OwnDigits, std::to_string(monster.copyId).size() + RoundDigits);
}

} // namespace

std::shared_ptr<ArmyHero> MonsterArmyHelper::buildMonster(const std::string& monsterId, int32_t levelId)
{
    const auto row = MonsterCfgMgr::GetById(monsterId);
    if (!row)
    {
        return nullptr;
    }
    auto fighter = std::make_shared<ArmyHero>();
    fighter->attrData = getAttrData(*row);
    fighter->roleBaseInfo = getRoleBaseInfo(*row);
    fighter->positionOffset = getPosition(*row, levelId);
    return fighter;
}

std::shared_ptr<AttrData> MonsterArmyHelper::getAttrData(const Monster& monster)
{
    auto sheet = std::make_shared<AttrData>();
    BeanCopyUtil::Copy(*sheet, monster);
    return sheet;
}

std::shared_ptr<RoleBaseInfo> MonsterArmyHelper::getRoleBaseInfo(const Monster& monster)
{
    auto base = std::make_shared<RoleBaseInfo>();
    BeanCopyUtil::Copy(*base, monster);
    // Set after the copy, so that the row's Id stands whatever the copy has put there.
    base->id = monster.Id;
    return base;
}

std::shared_ptr<ArmyVector3> MonsterArmyHelper::getPosition(const Monster& monster, int32_t)
{
    const auto row = BattleHelper::Instance().GetCfg(BattleKeyOf(monster));
    if (!row)
    {
        GameDebug::Log("no battle row for", monster.Id, monster.copyId);
        return std::make_shared<ArmyVector3>();
    }
    // The six column groups are gathered into one table so that a loop can search them. The names
    // are references into the row, which has to outlive the table.
    const struct
    {
        const std::string& monster;
        int32_t x;
        int32_t z;
    } slots[] = {{row->Enemy_1, row->Enemy_1_x, row->Enemy_1_z}, {row->Enemy_2, row->Enemy_2_x, row->Enemy_2_z},
                 {row->Enemy_3, row->Enemy_3_x, row->Enemy_3_z}, {row->Enemy_4, row->Enemy_4_x, row->Enemy_4_z},
                 {row->Enemy_5, row->Enemy_5_x, row->Enemy_5_z}, {row->Enemy_6, row->Enemy_6_x, row->Enemy_6_z}};
    // The first slot that names this monster wins, so one that stands in several slots gets the
    // place of the lowest.
    for (const auto& slot : slots)
    {
        if (slot.monster == monster.Id)
        {
            return std::make_shared<ArmyVector3>(
                ArmyVector3{.x = static_cast<float>(slot.x), .z = static_cast<float>(slot.z)});
        }
    }
    // The row exists but none of its six slots names him.
    return std::make_shared<ArmyVector3>();
}
