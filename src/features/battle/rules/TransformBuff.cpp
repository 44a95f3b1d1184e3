/*
 * Grows the unit, swaps in a creature's model, bones, shader, animation control and skills, and
 * later puts the originals back. Enabling starts the growth and a countdown; when that runs out,
 * createModel saves the originals in m_originInfo and then replaces them. The way back goes
 * through Restore, either from OnDisable or earlier from BeenClear, and m_beenClear keeps it from
 * running twice. A unit that is finally dead keeps its creature form.
 */
#include "battle/rules/TransformBuff.h"

#include "battle/Battle.h"
#include "battle/BattleHooks.h"
#include "battle/actions/AnimatorControl.h"
#include "battle/actions/CharacterStatusPool.h"
#include "battle/ai/BaseAI.h"
#include "battle/rules/BuffTables.h"
#include "battle/skills/SkillControl.h"
#include "battle/units/Character.h"
#include "battle/units/CharacterUtil.h"
#include "battle/units/FightForce.h"
#include "battle/units/MonsterTables.h"
#include "battle/units/ShaderControl.h"
#include "battle/units/SummonCreator.h"
#include "battle/units/UnitInfo.h"
#include "battle/units/UnitModelLoader.h"
#include "core/Pools.h"
#include "engine/anim/Animator.h"
#include "engine/base/Log.h"
#include "engine/time/Clock.h"
#include "util/Numbers.h"

using engine::Animator;
using engine::SceneObject;

TransformBuff::~TransformBuff()
{
    // Restore empties this reference on both its paths, so a model is still held here only if the
    // buff goes without it.
    Pools::DeleteFromBattlePool(m_transformModelObject.Get());
}

// --- its steps

void TransformBuff::OnEnable()
{
    if (m_beenClear)
    {
        // BeenClear has already restored the unit; growing now would start a change that OnDisable
        // no longer undoes.
        return; // before it took hold
    }
    BattleHooks::Instance().showUnitControled(*m_TargetUnit, EffectName());
    initScaleInfo();
}

void TransformBuff::initScaleInfo()
{
    m_size.Start(m_TargetUnit->Owner(), ParseFloat(ValuePart(1)), m_BuffEffect->PreDuration);
    // A factor of 1, or one not above 0, starts no change of size, so there is nothing to wait for
    // and the creature comes at once.
    if (m_size.IsRunning())
    {
        m_timeToTransform = m_BuffEffect->PreDuration;
    }
    else
    {
        createModel();
    }
}

// The countdown runs apart from the growth: the model is swapped after PreDuration, though the
// size may still be on its last stretch.
void TransformBuff::UpdatePerFrame()
{
    if (!m_timeToTransform)
    {
        return;
    }
    *m_timeToTransform -= engine::Clock::FrameTime();
    if (*m_timeToTransform <= 0)
    {
        m_timeToTransform.reset();
        createModel();
    }
}

void TransformBuff::UpdateEndBuff()
{
    if (!m_beenClear && !m_TargetUnit->IsDie())
    {
        m_size.Update();
        // Asked for again in each frame of the shrinking; Restore resumes the AI.
        m_TargetUnit->GetBattle().statusPool.PauseAI(*m_TargetUnit);
    }
}

bool TransformBuff::CanTurnToNextState() const
{
    // PRE lasts until both the growth and the countdown are done, or the loop could begin before
    // the creature is there.
    const bool isChanging = m_BuffStep == eBuffStep::PRE && (m_size.IsRunning() || m_timeToTransform);
    // A fallen creature that may still be revived holds the END step. Once it is alive again or
    // finally dead the wait is over, and Restore takes the matching path.
    const bool isWaiting = m_BuffStep == eBuffStep::END && m_originInfo && m_TargetUnit->IsDie() &&
                           !CharacterUtil::IsDieWithOutRivival(*m_TargetUnit); // he rises as he fell
    return !isChanging && !isWaiting && BaseBuff::CanTurnToNextState();
}

void TransformBuff::OnLoopEnd()
{
    // Without an EndDuration there is no shrinking; Restore then sets the size back in one go.
    if (!m_beenClear && m_BuffEffect->EndDuration > 0)
    {
        m_size.Start(m_TargetUnit->Owner(), 1, m_BuffEffect->EndDuration);
    }
}

void TransformBuff::OnDisable()
{
    // After BeenClear the unit may already belong to a newer transformation, which a second
    // Restore would disturb.
    if (!m_beenClear)
    {
        Restore();
    }
}

void TransformBuff::BeenClear()
{
    if (!m_beenClear)
    {
        m_beenClear = true;
        Restore();
    }
}

void TransformBuff::Restore()
{
    // Stops a pending countdown, so that no creature appears after the buff has been undone.
    m_timeToTransform.reset();
    if (m_originInfo && CharacterUtil::IsDieWithOutRivival(*m_TargetUnit))
    {
        // Letting go of the reference keeps the destructor from deleting the model of the body
        // that lies there.
        m_transformModelObject = nullptr; // it goes with the unit
        return;
    }
    m_size.End();
    // The unit gets its own parts back before the creature's model is given up, so it isn't left
    // using parts of a model that is gone.
    recoverUnit();
    Pools::DeleteFromBattlePool(std::exchange(m_transformModelObject, nullptr).Get());
    m_TargetUnit->GetBattle().statusPool.ResumeAI(*m_TargetUnit);
}

// --- into the creature

void TransformBuff::createModel()
{
    if (m_TargetUnit->IsDie() || !m_TargetUnit->skillControl)
    {
        return; // invisible units have nothing to turn into another
    }
    // Save first: bornUnit overwrites all that is saved here, and FindOrMakeModel compares with
    // the saved model.
    saveOrginalInfo();
    bornUnit();
    if (m_originInfo->model)
    {
        m_originInfo->model->SetActive(false);
    }
}

void TransformBuff::saveOrginalInfo()
{
    const Character& unit = *m_TargetUnit;
    // Shared pointers keep the original parts alive while the unit uses the creature's.
    m_originInfo = {.model = unit.ModelObject(),
                    .modelId = unit.ModelId,
                    .bones = unit.m_UnitInfo,
                    .skills = unit.skillControl->GetSkillBox(),
                    .actions = unit.animatorControl,
                    .shader = unit.m_ShaderControl};
}

void TransformBuff::bornUnit()
{
    // The table key joins the id and the unit's level: "501001|1.5" at level 3 looks up
    // "501001_3".
    const auto row = SummonHelper::Instance().GetCfg(ValuePart(0) + "_" + ToText(m_TargetUnit->Force().level));
    if (!row)
    {
        engine::Log::Error("[变形BUFF获取Summon表为空！，BuffValue填写ID错误]");
        return;
    }
    m_TargetUnit->ModelId = row->modeId;
    m_transformModelObject = FindOrMakeModel(row->modeId);
    reInitData();
    replaceSkillBox(*row);
}

SceneObject* TransformBuff::FindOrMakeModel(int32_t modelId) const
{
    SceneObject* unit = m_TargetUnit->Owner();
    SceneObject* model = unit->FindChild(ToText(modelId));
    // A creature may have the same model id as the unit. The unit's own model won't do then,
    // because createModel hides it; a separate one is taken from the pool.
    if (!model || model == m_originInfo->model)
    {
        model = UnitModelLoader::CreateModelFromPool(modelId);
        if (model)
        {
            model->SetParent(unit, engine::Attach::Reset);
        }
    }
    return model;
}

void TransformBuff::reInitData()
{
    Character& unit = *m_TargetUnit;
    auto* animator = unit.Owner()->Get<Animator>();
    auto* creature = m_transformModelObject ? m_transformModelObject->Get<Animator>() : nullptr;
    if (animator && creature)
    {
        UnitModelLoader::CopyAnimatorProperty(animator, creature, false);
        // The new control is built on the unit's own animator, not the creature's, and takes over
        // from the former control.
        const auto actions = std::make_shared<AnimatorControl>(*animator, unit);
        if (m_originInfo->actions)
        {
            actions->TakeOver(*m_originInfo->actions);
        }
        unit.animatorControl = actions;
    }
    unit.m_UnitInfo = std::make_shared<UnitInfo>(unit);
    unit.m_ShaderControl = std::make_shared<ShaderControl>(unit.Owner());
}

void TransformBuff::replaceSkillBox(const CONFIG_battle::Summon& row)
{
    // A new box, so the creature's skills don't get into the original one, which waits in
    // m_originInfo. The unit is passed twice below: it receives the skills itself.
    m_TargetUnit->skillControl->SetSkillBox(std::make_shared<SkillBox>());
    SummonCreator::AddSkills(*m_TargetUnit, *m_TargetUnit, row);
    ResetAI();
}

// --- and back

void TransformBuff::recoverUnit()
{
    if (!m_originInfo)
    {
        return;
    }
    // Moves the originals out and leaves m_originInfo empty, so a further call does nothing and
    // the unit no longer counts as transformed. If createModel never got to save them, the check
    // above has already returned.
    const OriginInfo origin = *std::exchange(m_originInfo, std::nullopt);
    Character& unit = *m_TargetUnit;
    unit.ModelId = origin.modelId;
    unit.m_UnitInfo = origin.bones;
    unit.m_ShaderControl = origin.shader;
    if (origin.actions && unit.animatorControl)
    {
        // The handover goes the other way now, and must come before the creature's control is
        // replaced in the next step.
        origin.actions->TakeOver(*unit.animatorControl);
    }
    unit.animatorControl = origin.actions;
    unit.skillControl->SetSkillBox(origin.skills);
    ResetAI();
    if (origin.model)
    {
        origin.model->SetActive(true);
        UnitModelLoader::CopyAnimatorProperty(unit.Owner()->Get<Animator>(), origin.model->Get<Animator>(), false);
    }
    if (auto* animator = origin.actions ? origin.actions->GetAnimator() : nullptr)
    {
        animator->SetEnabled(true);
    }
}

void TransformBuff::ResetAI() const
{
    if (auto* ai = m_TargetUnit->Owner()->Get<BaseAI>())
    {
        ai->Reset();
    }
}
