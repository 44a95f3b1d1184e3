/*
 * Parses a buff's text into points and shares, puts them on the target's FightForce and takes them
 * back when the buff lets go. The kinds decide through ExecuteAttribChange and RecoverAttrib which
 * way changeAbility goes. The parsed lists are the memory of what was put on, so they must stay as
 * they are between a change and its recovery. After the changes applyAttrib passes the new attack
 * speed on to the normal attack.
 */
#include "battle/rules/AttribBuff.h"

#include "battle/BattleHooks.h"
#include "battle/rules/BuffTables.h"
#include "battle/skills/SkillCfgWraper.h"
#include "battle/skills/SkillControl.h"
#include "battle/units/Character.h"
#include "battle/units/FightForce.h"
#include "engine/base/Log.h"
#include "tables/AttributeLanguage/AttributeLanguageCfg.h"
#include "util/Numbers.h"
#include "util/StringUtils.h"

using CONFIG_AttributeLanguage::AttributeLanguageCfg;

namespace
{
constexpr double Whole = 10000; // of a share

/// None for what is no number of the sheet.
const RecordField* FindAttribute(const std::string& name)
{
    const RecordField* field = RecordTypeOf<FightForce>().Find(name);
    return field && field->type->IsNumeric() ? field : nullptr;
}

void AddPoints(const RecordField& field, FightForce& sheet, double points)
{
    void* value = field.In(&sheet);
    if (field.type->Kind() == FieldKind::Float)
    {
        SetReal(*field.type, value, RealOf(*field.type, value) + points);
    }
    else
    {
        // What is cut off the points is the same when they are taken back.
        SetInteger(*field.type, value, IntegerOf(*field.type, value) + ToInt<int64_t>(points));
    }
}

void AddShare(const RecordField& field, FightForce& sheet, double share)
{
    void* value = field.In(&sheet);
    // 1000 with a share of 2000 becomes 1000 * 12000 / 10000 = 1200; taking the share back gives
    // 1200 * 8000 / 10000 = 960.
    SetReal(*field.type, value, RealOf(*field.type, value) * (Whole + share) / Whole);
}
} // namespace

void AttribBuff::OnEnable()
{
    ParseData();
    ExecuteAttribChange();
    applyAttrib();
}

void AttribBuff::OnDisable()
{
    // A buff that ended during its delay has parsed nothing: the lists are empty and no attribute
    // changes.
    RecoverAttrib();
    applyAttrib();
}

void AttribBuff::OnOverlappingChangeEvent()
{
    // The old amounts go first, while the lists still hold them; ParseData overwrites them by the
    // new stack count. From one stack to two, 600 points go off and 1200 come on.
    RecoverAttrib();
    ParseData();
    ExecuteAttribChange();
    applyAttrib();
}

void AttribBuff::ParseData()
{
    // Cleared first, so that a text with too few parts leaves a buff that changes nothing.
    m_attrData.clear();
    m_precentAttrData.clear();
    const std::vector<std::string> parts = StringUtils::Split(BuffValue(), '|');
    if (parts.size() < 2)
    {
        engine::Log::Error("[属性修改BUFF：buffValue参数错误， ID：{}]", m_BufferCfg->Id);
        return;
    }
    m_attrData = ParsePart(parts[0]);
    m_precentAttrData = ParsePart(parts[1]);
}

std::vector<AttribBuff::Change> AttribBuff::ParsePart(std::string_view text) const
{
    std::vector<Change> changes;
    for (const std::string& entry : StringUtils::Split(text, ';'))
    {
        const std::vector<std::string> pair = StringUtils::Split(entry, '_');
        // The text names attributes in Chinese; the table gives the id that is looked up in the
        // sheet. Entries without a value or with an unknown name are dropped.
        const auto row = pair.size() < 2 ? nullptr : AttributeLanguageCfg::GetCfgByChineseName(pair[0]);
        if (row)
        {
            changes.push_back({row->id, static_cast<double>(ParseFloat(pair[1])) * m_AddingOverlappingCount});
        }
    }
    return changes;
}

void AttribBuff::changeAbility(bool isUp, bool isShown)
{
    const double sign = isUp ? 1 : -1;
    FightForce& sheet = m_TargetUnit->Force();
    for (const Change& change : m_attrData)
    {
        if (isShown)
        {
            showTips(isUp, sign * change.value);
        }
        if (const RecordField* field = FindAttribute(change.attribute))
        {
            AddPoints(*field, sheet, sign * change.value);
        }
    }
    for (const Change& change : m_precentAttrData)
    {
        if (const RecordField* field = FindAttribute(change.attribute))
        {
            if (isShown)
            {
                showTips(isUp, sign * change.value / Whole);
            }
            AddShare(*field, sheet, sign * change.value);
        }
    }
}

void AttribBuff::showTips(bool isUp, double value) const
{
    const BattleHooks& hooks = BattleHooks::Instance();
    (isUp ? hooks.showUnitToneUp : hooks.showUnitToneDown)(*m_TargetUnit, ToInt(value), EffectName());
}

void AttribBuff::applyAttrib()
{
    FightForce& sheet = m_TargetUnit->Force();
    // Runs before the speed factor is read, so that the attack doesn't get one from before the
    // recalculation.
    sheet.CalcuPercent();
    const auto& skills = m_TargetUnit->skillControl;
    if (const auto attack = skills ? skills->GetSkillWithType(SkillType::NormalAttack) : nullptr)
    {
        attack->SetSkillSpeed(sheet.NormalAttackSpeedFactor);
    }
}
