#pragma once

#include "battle/rules/BuffCalculateControl.h"
#include "battle/rules/BuffTypes.h"
#include "engine/base/Object.h"

#include <cstdint>
#include <memory>
#include <string>

namespace CONFIG_battle
{
struct BufferCfg;
struct BufferEffect;
} // namespace CONFIG_battle
namespace engine
{
class SceneObject;
}
class Character;

/// Something that a unit has for a while: after a delay it comes up (PRE), holds (LOOP) and fades (END), each step with
/// its effect. Kinds of buffs derive from it.
///
/// What a kind does to the unit in OnEnable it takes back in OnDisable, which comes at most once. A buff that ends
/// during its delay gets that call alone.
class BaseBuff
{
public:
    enum class eBuffStep : int32_t
    {
        NONE = -1,
        DELAY = 0,
        PRE = 1,
        LOOP = 2,
        END = 3,
    };

    virtual ~BaseBuff();

    /// Starts it; without a delay it takes hold at once. The target owns it.
    void Init(Character* grantor, Character& target, std::shared_ptr<const CONFIG_battle::BufferCfg> cfg,
              std::shared_ptr<const CONFIG_battle::BufferEffect> effect, int32_t level, eBuffType type);
    /// Once a frame.
    void OnUpdate();
    /// The manager drops it: its effects go.
    void OnDestroy();

    /// To its last step at once.
    void DisableBuffer();
    void ClearBuffer();
    /// It holds as long again, also when it was fading.
    void ResetTime();
    /// One stack more, or only as long again.
    void AddingOverlapping(bool isMax);
    void RemoveOverlapping();

    bool IsInvalid() const { return m_IsInvalid; }
    eBuffType GetBuffType() const { return m_BufferType; }
    const CONFIG_battle::BufferCfg& GetBufferCfg() const { return *m_BufferCfg; }
    int32_t GetAddingOverlappingCount() const { return m_AddingOverlappingCount; }

protected:
    virtual void OnLoopStart() {}
    // Every frame of a step, and every frame after them.
    virtual void UpdatePreBuff() {}
    virtual void UpdateLoopBuff() {}
    virtual void UpdateEndBuff() {}
    virtual void UpdatePerFrame() {}
    /// When it begins to hold, then at every tick; without an end in every frame.
    virtual void OnTriggerInLoop() {}
    virtual bool CanTurnToNextState() const { return m_Duration < m_Count; }
    /// It takes hold.
    virtual void OnEnable() {}
    /// It has held for its time; not when it was ended before.
    virtual void OnLoopEnd() {}
    /// It lets go.
    virtual void OnDisable() {}
    /// It has more or fewer stacks, from when it takes hold until it lets go.
    virtual void OnOverlappingChangeEvent() {}
    /// A newer one of the transforming kind takes its place.
    virtual void BeenClear() {}

    /// The text of its strength.
    const std::string& BuffValue() const;
    /// A piece of a strength like "1|0.5"; empty when it lacks the piece.
    std::string ValuePart(size_t index) const;
    /// What its effect is called.
    const std::string& EffectName() const;
    /// Answers those who ask the unit's buffs of this type.
    [[nodiscard]] RemovalAction AddCalculation(eBuffType type, BuffCalculateControl::Function function) const;

    engine::Ref<Character> m_Grantor; // may be the target
    Character* m_TargetUnit = nullptr;
    int32_t m_Level = 0;
    std::shared_ptr<const CONFIG_battle::BufferCfg> m_BufferCfg;
    std::shared_ptr<const CONFIG_battle::BufferEffect> m_BuffEffect;
    eBuffType m_BufferType = eBuffType::DEFAULT;
    int32_t m_AddingOverlappingCount = 1; // its stacks
    eBuffStep m_BuffStep = eBuffStep::NONE;
    float m_Duration = 0; // of the step
    float m_Count = 0;    // since it began

private:
    void ChangeStacks(int32_t change);
    void OnStart();
    void TakeHold();
    void PlayPreBuffer();
    void PlayLoopBuffer();
    void PlayEndBuffer();
    engine::SceneObject* PlayEffect(const std::string& id, const std::string& bindPoint) const;
    void BindBuff(engine::SceneObject& effect, const std::string& bindPoint) const;
    void CheckNextStep();
    void UpdateStep();
    void RunForTrigger();

    engine::Ref<engine::SceneObject> m_PreBuffer;
    engine::Ref<engine::SceneObject> m_LoopBuffer;
    engine::Ref<engine::SceneObject> m_EndBuffer;
    float m_LoopTickCount = 0;
    bool m_IsInvalid = false;
    bool m_IsAutoExpire = true; // false while it holds without end
};
