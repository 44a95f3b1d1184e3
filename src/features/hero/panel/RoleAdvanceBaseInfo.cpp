/*
 * Copies a role's values, equipment and skills into a snapshot, item by item rather than by
 * pointer.
 */
#include "hero/panel/RoleAdvanceBaseInfo.h"

#include "playerdata/GameData.h"
#include "playerdata/tagPlayerData.h"

// Members are initialised in the order of their declaration, so bPlayer must stay declared before
// sex, which reads it.
RoleAdvanceBaseInfo::RoleAdvanceBaseInfo(const tagRoleData& role)
    : bPlayer(GameData::IsMainRole(role.UUID())), sex(bPlayer ? GameData::MainRole()->Sex() : eSex::None),
      level(role.Level()), career(role.Career()), star(role.StarLevel()), qualityId(role.QualityId()),
      roleId(role.TemplateId()), uuid(role.UUID()), fighting(role.Attributes()->fighting),
      attrData(role.Attributes()->totalData)
{
    for (const auto& equip : role.GetEquipList())
    {
        equips.push_back(*equip);
    }
    for (const auto& skill : GameData::Instance().GetHeroSkillList(uuid))
    {
        skills[skill->order] = *skill;
    }
}
