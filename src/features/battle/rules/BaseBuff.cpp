/*
 * Runs a buff through its steps: Init starts it, OnUpdate counts time and moves it on, and the
 * steps borrow effects that go back to the pool when they end. m_Count measures the time in a step
 * against m_Duration, which the Play methods set as their step begins. The hooks of the derived
 * kinds are called in between and may themselves end the buff, so m_BuffStep is set before a hook
 * and looked at again before the PRE and LOOP effects start.
 */
#include "battle/rules/BaseBuff.h"

#include "battle/rules/BuffMgr.h"
#include "battle/rules/BuffTables.h"
#include "battle/rules/BuffUtil.h"
#include "battle/units/Character.h"
#include "battle/units/FxBindInfo.h"
#include "battle/units/UnitInfo.h"
#include "core/Pools.h"
#include "engine/time/Clock.h"
#include "util/StringUtils.h"

using engine::SceneObject;

static void GiveBack(engine::Ref<SceneObject>& effect)
{
    // The reference is emptied before the object goes back, so a second call for the same effect
    // passes on null instead of the object.
    Pools::DeleteFromBattlePool(std::exchange(effect, nullptr).Get());
}

BaseBuff::~BaseBuff() = default;

void BaseBuff::Init(Character* grantor, Character& target, std::shared_ptr<const CONFIG_battle::BufferCfg> cfg,
                    std::shared_ptr<const CONFIG_battle::BufferEffect> effect, int32_t level, eBuffType type)
{
    m_Grantor = grantor;
    m_TargetUnit = &target;
    m_Level = level;
    m_BufferCfg = std::move(cfg);
    m_BuffEffect = std::move(effect);
    m_BufferType = type;
    // Comes last: without a delay it calls OnEnable at once, and a kind may read all the fields
    // above there.
    OnStart();
}

void BaseBuff::OnStart()
{
    if (m_BufferCfg->DelayTime > 0)
    {
        m_BuffStep = eBuffStep::DELAY;
        m_Duration = m_BufferCfg->DelayTime;
    }
    else
    {
        TakeHold();
    }
}

const std::string& BaseBuff::BuffValue() const
{
    return m_BufferCfg->BuffValue;
}

std::string BaseBuff::ValuePart(size_t index) const
{
    const std::vector<std::string> parts = StringUtils::Split(BuffValue(), '|');
    return index < parts.size() ? parts[index] : std::string();
}

const std::string& BaseBuff::EffectName() const
{
    return m_BuffEffect->Name;
}

RemovalAction BaseBuff::AddCalculation(eBuffType type, BuffCalculateControl::Function function) const
{
    const auto buffs = m_TargetUnit->m_BuffMgr;
    return buffs ? buffs->CalculateControl().Add(type, std::move(function)) : RemovalAction();
}

// --- its steps. A kind may end the buff in any of its calls; then the step's effect has no place any more.

void BaseBuff::OnUpdate()
{
    // The step moves on first, so a step that has just begun gets its own update in the same
    // frame, while m_Count is still 0. RunForTrigger relies on that for the first trigger.
    CheckNextStep();
    UpdateStep();
    UpdatePerFrame();
}

void BaseBuff::CheckNextStep()
{
    if (m_BuffStep == eBuffStep::NONE || !m_IsAutoExpire)
    {
        return;
    }
    m_Count += engine::Clock::FrameTime();
    if (!CanTurnToNextState())
    {
        return;
    }
    // What ran over is dropped, so time moves the buff on by one step a frame at most, even where
    // a duration is 0.
    m_Count = 0;
    switch (m_BuffStep)
    {
    case eBuffStep::DELAY:
        TakeHold();
        break;
    case eBuffStep::PRE:
        GiveBack(m_PreBuffer);
        m_BuffStep = eBuffStep::LOOP;
        OnLoopStart();
        if (m_BuffStep == eBuffStep::LOOP)
        {
            PlayLoopBuffer();
        }
        break;
    case eBuffStep::LOOP:
        GiveBack(m_LoopBuffer);
        m_BuffStep = eBuffStep::END;
        OnLoopEnd();
        PlayEndBuffer();
        break;
    case eBuffStep::END:
        GiveBack(m_EndBuffer);
        // Step and flag are set before OnDisable, so that DisableBuffer or ResetTime called from
        // there does nothing and the buff can't start to fade again.
        m_BuffStep = eBuffStep::NONE;
        m_IsInvalid = true;
        OnDisable();
        break;
    case eBuffStep::NONE:
        break;
    }
}

void BaseBuff::TakeHold()
{
    m_BuffStep = eBuffStep::PRE;
    OnEnable();
    if (m_BuffStep == eBuffStep::PRE)
    {
        PlayPreBuffer();
    }
}

void BaseBuff::UpdateStep()
{
    switch (m_BuffStep)
    {
    case eBuffStep::PRE:
        UpdatePreBuff();
        break;
    case eBuffStep::LOOP:
        UpdateLoopBuff();
        RunForTrigger();
        break;
    case eBuffStep::END:
        UpdateEndBuff();
        break;
    case eBuffStep::DELAY:
    case eBuffStep::NONE:
        break;
    }
}

void BaseBuff::RunForTrigger()
{
    const float frameTime = engine::Clock::FrameTime();
    if (frameTime <= 0)
    {
        return; // the game is paused
    }
    // True in the frame in which the loop begins. A buff without end is no longer counted in
    // CheckNextStep, stays at 0 and so triggers here in every frame.
    if (m_Count == 0)
    {
        OnTriggerInLoop();
    }
    if (m_BufferCfg->LoopTick <= 0)
    {
        return;
    }
    m_LoopTickCount += frameTime;
    if (m_LoopTickCount > m_BufferCfg->LoopTick)
    {
        m_LoopTickCount = 0;
        OnTriggerInLoop();
    }
}

void BaseBuff::DisableBuffer()
{
    if (m_BuffStep == eBuffStep::END || m_IsInvalid)
    {
        return;
    }
    // Its time runs on, so that a buff that has held for long is gone at once.
    m_BuffStep = eBuffStep::END;
    // A buff that holds without end has this off, and CheckNextStep would then never take it out
    // of END.
    m_IsAutoExpire = true;
    GiveBack(m_PreBuffer);
    GiveBack(m_LoopBuffer);
    PlayEndBuffer();
}

void BaseBuff::ClearBuffer()
{
    if (m_BuffStep != eBuffStep::END && !m_IsInvalid)
    {
        BeenClear();
    }
}

void BaseBuff::OnDestroy()
{
    m_BuffStep = eBuffStep::NONE;
    GiveBack(m_EndBuffer);
    GiveBack(m_LoopBuffer);
    GiveBack(m_PreBuffer);
}

// --- refreshing and stacks

void BaseBuff::ResetTime()
{
    // In DELAY and PRE nothing is reset: the full time to hold is still to come.
    if (m_BuffStep == eBuffStep::END)
    {
        GiveBack(m_EndBuffer);
        m_BuffStep = eBuffStep::LOOP;
        m_Duration = m_BufferCfg->LoopDuration;
        m_Count = 0;
    }
    else if (m_BuffStep == eBuffStep::LOOP)
    {
        m_Count = 0;
    }
}

void BaseBuff::AddingOverlapping(bool isMax)
{
    if (!isMax)
    {
        ChangeStacks(1);
    }
    ResetTime();
}

void BaseBuff::RemoveOverlapping()
{
    if (m_AddingOverlappingCount > 1)
    {
        ChangeStacks(-1);
    }
}

void BaseBuff::ChangeStacks(int32_t change)
{
    m_AddingOverlappingCount += change;
    // During the delay only the count changes: the kind has done nothing to the unit yet, and
    // OnEnable will find the new count.
    if (m_BuffStep >= eBuffStep::PRE)
    {
        OnOverlappingChangeEvent();
    }
}

// --- effects

void BaseBuff::PlayPreBuffer()
{
    m_Duration = m_BuffEffect->PreDuration;
    m_PreBuffer = PlayEffect(m_BuffEffect->PreEffectId, m_BuffEffect->PreBindPoint);
}

void BaseBuff::PlayLoopBuffer()
{
    m_Duration = m_BufferCfg->LoopDuration;
    // A negative duration means to hold until something else ends the buff.
    m_IsAutoExpire = m_Duration >= 0;
    m_LoopBuffer = PlayEffect(m_BuffEffect->LoopEffectId, m_BuffEffect->LoopBindPoint);
}

void BaseBuff::PlayEndBuffer()
{
    m_Duration = m_BuffEffect->EndDuration;
    m_EndBuffer = PlayEffect(m_BuffEffect->EndEffectId, m_BuffEffect->EndBindPoint);
}

SceneObject* BaseBuff::PlayEffect(const std::string& id, const std::string& bindPoint) const
{
    SceneObject* effect = BuffUtil::LoadBuffer(id);
    if (effect)
    {
        BindBuff(*effect, bindPoint);
    }
    return effect;
}

void BaseBuff::BindBuff(SceneObject& effect, const std::string& bindPoint) const
{
    const auto bones = m_TargetUnit->m_UnitInfo;
    SceneObject* unit = m_TargetUnit->Owner();
    auto* info = effect.Get<FxBindInfo>();
    // A bind point on the effect itself goes before the one from the table.
    SceneObject* bone = bones ? bones->FindBoneByName(info ? info->bindpoint : bindPoint) : nullptr;
    if (info)
    {
        info->Init(unit, bone, false);
    }
    else
    {
        // A bone that isn't found leaves the effect on the unit itself.
        effect.SetParent(bone ? bone : unit, engine::Attach::Reset);
    }
}
