/*
 * Gives a unit its skills and listeners from table rows. A skill goes to the unit's skillControl
 * under a type taken from the effect row or named by the caller. Listeners go to its
 * listenerControl, tied to unit, skill id and level; both list versions end in
 * CreateSkillListener, which does the lookup.
 */
#include "battle/units/UnitCreatorUtil.h"

#include "battle/rules/ListenerControl.h"
#include "battle/rules/ListenerFactory.h"
#include "battle/skills/SkillCfgWraper.h"
#include "battle/skills/SkillControl.h"
#include "battle/units/Character.h"
#include "core/GameDebug.h"
#include "tables/CellParsers.h"
#include "tables/battle/BattleTables.h"

namespace UnitCreatorUtil
{

void CreateSkillWraper(Character& unit, const SkillItem* item, const SkillCfg& skill, const std::string& effectId)
{
    if (const SkillEffectRow effect = SkillEffectCfgMgr::GetById(effectId))
    {
        auto wraper = std::make_shared<SkillCfgWraper>(effect, &skill);
        // Must precede AddSkill, since the move there leaves this pointer empty.
        wraper->InitSkillDataBySkillRecord(item);
        unit.skillControl->AddSkill(static_cast<SkillType>(effect->Type), std::move(wraper));
    }
}

void CreateEffectSkill(Character& unit, SkillType type, const std::shared_ptr<const CONFIG_battle::skillEffect>& effect)
{
    if (effect)
    {
        // The null stands for the missing row of the skill table; the effect is all that this
        // skill has.
        unit.skillControl->AddSkill(type, std::make_shared<SkillCfgWraper>(effect, nullptr));
    }
}

void CreateSkillListeners(Character& unit, const std::vector<std::string>& listenerIds, const std::string& skillId,
                          int32_t level)
{
    for (const std::string& id : listenerIds)
    {
        CreateSkillListener(unit, id, skillId, level);
    }
}

void CreateSkillListeners(Character& unit, std::string_view listenerIds, const std::string& skillId, int32_t level)
{
    // "a|b" makes two listeners; an empty piece makes none.
    for (const std::string_view id : SplitCell(listenerIds, '|'))
    {
        CreateSkillListener(unit, std::string(id), skillId, level);
    }
}

void CreateSkillListener(Character& unit, const std::string& listenerId, const std::string& skillId, int32_t level)
{
    // Leaves before the lookup, so that an empty cell isn't logged as an error.
    if (listenerId.empty())
    {
        return;
    }
    if (auto row = CONFIG_battle::ListenerCfg::GetByKey(listenerId))
    {
        unit.listenerControl->AddListener(ListenerFactory::Create(std::move(row), {unit, skillId, level}));
        return;
    }
    GameDebug::LogWithFormat(engine::LogKind::Error, "[未找到技能侦听器配置，侦听器ID：{0}, 侦听器拥有者：{1}]",
                             listenerId, unit.ModelId);
}

} // namespace UnitCreatorUtil
