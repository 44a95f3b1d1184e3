/*
 * Turns units in battle, or the data of roles outside it, into result records. Both versions of
 * AddCharacterDamageValue fill a record, copy the values of the sheet with SetSheet and hand it to
 * Book, which finds an earlier record by uuid and decides which one stands.
 */
#include "battle/rules/DamageSumMgr.h"

#include "battle/units/BattleRoleData.h"
#include "battle/units/Character.h"

#include <algorithm>

static void SetSheet(battle::HurtValue& record, const FightForce& sheet)
{
    record.starlevel = sheet.starLevel;
    record.level = sheet.level;
    record.quality = sheet.qualityId;
    record.Hp = static_cast<float>(sheet.curLife);
    record.Sp = static_cast<float>(sheet.curEnergy);
}

// Without a template the model stands in: an empty text and 42 give "42".
static std::string RoleId(const std::string& templateId, int32_t modelId)
{
    return templateId.empty() ? std::to_string(modelId) : templateId;
}

void DamageSumMgr::AddCharacterDamageValue(const Character& unit, bool isDead)
{
    const ePlayerType type = unit.m_playerType;
    if (type == ePlayerType::INVISIBLE_NPC || type == ePlayerType::SUMMON_NORMAL || type == ePlayerType::HIRE_ASSIST)
    {
        return;
    }
    battle::HurtValue record{.roleId = RoleId(unit.TemplateId, unit.ModelId),
                             .uuid = unit.UUID,
                             .value = unit.m_DamageValue,
                             .isDead = isDead,
                             .m_PlayerType = type,
                             .m_Camp = unit.m_playerCamp};
    SetSheet(record, unit.Force());
    // Has to follow SetSheet, which would otherwise write the sheet's life and energy over the
    // zeros.
    if (isDead)
    {
        record.Hp = record.Sp = 0;
    }
    Book(std::move(record));
}

void DamageSumMgr::AddCharacterDamageValue(const BattleRoleData& role, ePlayerCamp camp, ePlayerType type)
{
    battle::HurtValue record{
        .roleId = RoleId(role.TemplateID, role.ModelID), .uuid = role.UUID, .m_PlayerType = type, .m_Camp = camp};
    SetSheet(record, *role.m_FightForce);
    Book(std::move(record));
}

// An old record gives way only if it isn't marked dead and has less than 1 life. One with 0 life
// and no death mark is replaced in its place in the list; one with 120 life stays.
void DamageSumMgr::Book(battle::HurtValue record)
{
    const auto old = std::ranges::find(m_listHurtValue, record.uuid, &battle::HurtValue::uuid);
    if (old == m_listHurtValue.end())
    {
        m_listHurtValue.push_back(std::move(record));
    }
    else if (const bool couldComeBack = !old->isDead && old->Hp < 1; couldComeBack)
    {
        *old = std::move(record);
    }
}
