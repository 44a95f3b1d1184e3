/*
 * Builds a summoned unit from its table row. Create finds the row by id and level, and the row's
 * type decides between a summon that attacks and one that runs. Both ways get model, camp, status
 * and fight force from CreateCharacter, then set the transform, add the skills and add the AI
 * last. The grantor supplies camp, status and angles, and the levels of its own skills can close
 * some of the summon's. The unit is returned without being added to the battle's units.
 */
#include "battle/units/SummonCreator.h"

#include "battle/ai/RunSummonAI.h"
#include "battle/ai/SummonAI.h"
#include "battle/skills/SkillBox.h"
#include "battle/skills/SkillCfgWraper.h"
#include "battle/skills/SkillControl.h"
#include "battle/skills/TargetControl.h"
#include "battle/units/BattlePositionHelper.h"
#include "battle/units/BattleRoleData.h"
#include "battle/units/BattleUtil.h"
#include "battle/units/Character.h"
#include "battle/units/FightForceControl.h"
#include "battle/units/FightForceFactory.h"
#include "battle/units/MonsterTables.h"
#include "battle/units/UnitCreatorUtil.h"
#include "battle/units/UnitModelLoader.h"
#include "core/GameDebug.h"
#include "tables/CellParsers.h"
#include "tables/role/SkillCfg.h"

#include <unordered_map>

using CONFIG_battle::Summon;
using engine::SceneObject;

namespace
{
/// 0 for one that is missing.
float Parameter(const SummonCreator::PositionParameters& position, size_t index)
{
    return index < position.size() ? BattleUtil::StrToFloat(position[index]) : 0;
}

void SetScaleAndAngles(Character& summon, const Character& grantor, const Summon& row)
{
    // A scale of 0 or less counts as 1, for a scale of 0 would leave nothing to see.
    summon.Owner()->SetLocalScale(engine::Vec3(row.Scale > 0 ? row.Scale : 1));
    summon.Owner()->SetAngles(grantor.Owner()->Angles());
}

/// Skills of the summon that depend on one of its grantor's.
std::unordered_map<std::string, std::string> OpeningConditions(const Summon& row)
{
    // Skill and grantor's skill alternate: "a|x|b|y" at level 3 gives a_3 -> x and b_3 -> y. The
    // level is appended because the row's skill columns are compared with these keys as they
    // stand. A last part without a partner is dropped, and of two equal keys the first stays.
    const std::vector<std::string_view> parts = SplitCell(row.skillOpenCondition, '|');
    std::unordered_map<std::string, std::string> conditions;
    for (size_t i = 0; i + 1 < parts.size(); i += 2)
    {
        conditions.emplace(std::string(parts[i]) + "_" + std::to_string(row.level), parts[i + 1]);
    }
    return conditions;
}

/// One that the grantor doesn't have at all closes nothing.
bool IsClosedBy(const std::string& grantorSkill, const Character& grantor)
{
    const SkillBox::Skill skill = grantor.skillControl->GetSkillBox()->GetSkillById(grantorSkill);
    // Level 0 closes the summon's skill, level 1 or more leaves it open.
    return skill && skill->SkillLevel < 1;
}

void ReportUnknownSkills(const std::vector<std::string>& ids)
{
    for (const std::string& id : ids)
    {
        // An empty id is just a skill column without a skill, so it isn't reported.
        if (!id.empty() && !SkillCfgHelper::Instance().GetCfg(id))
        {
            GameDebug::LogWithFormat(engine::LogKind::Error, "[SkillCfg不存在，请检查配置表，技能ID：{0}]", id);
        }
    }
}

void AddSkill(Character& summon, const SkillItem& item)
{
    const auto skill = SkillCfgHelper::Instance().GetCfg(item.skillId);
    // Checked before anything is added: CreateSkillWraper would drop such a skill without a word,
    // and the listeners below would still be attached for a skill that the unit lacks.
    if (!SkillEffectCfgMgr::GetById(skill->skillEffectId))
    {
        GameDebug::LogWithFormat(engine::LogKind::Error, "[SkillEffect不存在，请检查配置表，技能表现ID：{0}]",
                                 skill->skillEffectId);
        return;
    }
    UnitCreatorUtil::CreateSkillWraper(summon, &item, *skill, skill->skillEffectId);
    UnitCreatorUtil::CreateSkillListeners(summon, item.skillListeners, item.skillId, item.level);
}

SkillEffectRow EffectOf(int32_t id)
{
    // An id of 0 or less means no effect, and CreateEffectSkill then adds nothing.
    return id > 0 ? SkillEffectCfgMgr::GetById(std::to_string(id)) : nullptr;
}
} // namespace

namespace SummonCreator
{

Character* Create(Character& grantor, Character& target, const std::string& summonId, int32_t level,
                  const PositionParameters& position)
{
    // The key joins both: id "wolf" at level 2 looks up "wolf_2".
    const auto row = SummonHelper::Instance().GetCfg(summonId + "_" + std::to_string(level));
    if (row && row->Type == 0)
    {
        return CreateAttackSummon(grantor, target, *row, position);
    }
    return row && row->Type == 1 ? CreateRunSummon(grantor, target, *row, position) : nullptr;
}

Character* CreateAttackSummon(Character& grantor, Character& target, const Summon& row,
                              const PositionParameters& position)
{
    Character* summon = CreateCharacter(grantor, target, row, grantor.m_playerCamp, true);
    if (!summon)
    {
        return nullptr;
    }
    summon->m_playerType = ePlayerType::SUMMON_NORMAL;
    summon->m_status = BattleEnums::eUnitBattleStatus::Inbattle; // with that of a grantor who waits it would never act
    SetTransformInfo(*summon, grantor, row, target, position);
    // Comes after the transform, so that the unit already has its final place and angles.
    summon->targetControl->SetOriginForward(*summon);
    AddSkills(grantor, *summon, row);
    AddAttackAI(*summon, row);
    return summon;
}

Character* CreateRunSummon(Character& grantor, Character& target, const Summon& row, const PositionParameters& position)
{
    Character* summon = CreateCharacter(grantor, target, row, grantor.m_playerCamp, false);
    if (!summon)
    {
        return nullptr;
    }
    // Unlike a summon that attacks, a runner keeps the status that CreateCharacter copied from the
    // grantor.
    summon->m_playerType = ePlayerType::SUMMON_ANIMAL;
    SetRunTransformInfo(*summon, grantor, row, position);
    summon->targetControl->SetOriginForward(*summon);
    AddSkills(grantor, *summon, row);
    // The list {"foot", "-30", "30", "2", "4"} starts the runner at the grantor's child "foot",
    // turns it by -30 to 30 degrees and passes 2 and 4 as its speeds. If the list stops after the
    // third entry, both speeds are 0.
    AddRunAI(*summon, grantor, Parameter(position, 3), Parameter(position, 4));
    return summon;
}

Character* CreateCharacter(Character& grantor, Character& target, const Summon& row, ePlayerCamp camp,
                           bool isWithShadow)
{
    SceneObject* object = UnitModelLoader::CreateSummonModel(row.modeId, isWithShadow);
    if (!object)
    {
        return nullptr;
    }
    // Only a first place: the two transform functions set the final one afterwards.
    object->SetLocalPosition(target.Owner()->LocalPosition());
    auto& summon = *object->Add<Character>();
    // Set before InitData, so that the id is there for whatever reads it from then on; UnitInfo,
    // for one, finds the model by it.
    summon.ModelId = row.modeId;
    summon.InitData(grantor.GetBattle());
    summon.m_playerCamp = camp;
    summon.m_status = grantor.m_status;
    summon.fightForceControl->SetData(FightForceFactory::CreateSummonFightForce(grantor, row));
    return &summon;
}

void SetTransformInfo(Character& summon, const Character& grantor, const Summon& row, const Character& target,
                      const PositionParameters& position)
{
    SetScaleAndAngles(summon, grantor, row);
    // An empty list and "0" are different cases: the first takes the target's own position, the
    // second still goes through the helper with an offset of 0.
    summon.Owner()->SetPosition(
        position.empty() ? target.Position()
                         : BattlePositionHelper::GetXOffsetPositionWithRadius(target, Parameter(position, 0)));
}

void SetRunTransformInfo(Character& summon, const Character& grantor, const Summon& row,
                         const PositionParameters& position)
{
    SetScaleAndAngles(summon, grantor, row);
    // A child that can't be found is no failure; the runner then starts at the grantor's own
    // position.
    const SceneObject* start = position.empty() ? nullptr : grantor.Owner()->FindChild(position.front());
    summon.Owner()->SetPosition(start ? start->Position() : grantor.Position());
    // Replaces the angles that SetScaleAndAngles has just taken from the grantor; of that call
    // only the scale remains.
    summon.Owner()->SetLocalAngles({0, BattleUtil::Random(Parameter(position, 1), Parameter(position, 2)), 0});
}

void AddSkills(Character& grantor, Character& summon, const Summon& row)
{
    // The entrance and the death come from effect ids in the row and have no entry in the skill
    // table, so they pass by the conditions and checks below.
    UnitCreatorUtil::CreateEffectSkill(summon, SkillType::EnterSkill, EffectOf(row.Enter));
    UnitCreatorUtil::CreateEffectSkill(summon, SkillType::DieSkill, EffectOf(row.Die));

    std::vector<std::string> ids = {row.Normal, row.Skill01, row.Skill02, row.Skill03, row.Skill04, row.Skill05};
    const auto conditions = OpeningConditions(row);
    // With the condition "s2|g7" at level 3, the skill "s2_3" goes when the grantor has g7 at
    // level 0. Skills without a condition stay.
    std::erase_if(ids,
                  [&](const std::string& id)
                  {
                      const auto condition = conditions.find(id);
                      return condition != conditions.end() && IsClosedBy(condition->second, grantor);
                  });
    // Comes after the closed skills are gone, so that the log names only ids which the summon
    // would really use.
    ReportUnknownSkills(ids);
    for (const auto& item : BattleRoleData::CreateSkillItems(ids))
    {
        AddSkill(summon, *item);
    }
}

void AddAttackAI(Character& summon, const Summon& row)
{
    auto* ai = summon.Owner()->Add<SummonAI>();
    ai->setAttackDelay(0.01f);
    // Group and delay are set before Init, so that Init already finds them.
    ai->aIGroupId = row.AIGroupId;
    ai->Init(summon, row.Hide != 0);
}

void AddRunAI(Character& summon, Character& parent, float minSpeed, float maxSpeed)
{
    summon.Owner()->Add<RunSummonAI>()->Init(summon, parent, minSpeed, maxSpeed);
}

} // namespace SummonCreator
