#pragma once

#include "battle/skills/MoveEvent.h"
#include "battle/units/UnitList.h"
#include "engine/base/Math.h"
#include "util/EnumNames.h"

#include <cstdint>

enum class FlashState : int32_t
{
    FlashInto = 1,
    StartGoBack,
    GoingBack,
    Finish,
};
ENUM_NAMES(FlashState, FlashInto, StartGoBack, GoingBack, Finish)

/// Puts its unit before the target, or among the targets, and back again if it is told to.
class TargetMoveFlashInto : public MoveEvent
{
    COMPONENT(TargetMoveFlashInto, MoveEvent)

public:
    float FlashIntoDelay = 0;
    bool NeedGoBackStartPosition = false;
    float GoBackDelay = 0;
    float GoBackDuration = 0;

    void SetTarget(const UnitList& targets, std::weak_ptr<const BaseEffect> effect);

protected:
    void OnResume() override;
    void OnUpdate(float deltaTime) override;
    void OnPause() override;

private:
    /// The origin when there is no place to go to.
    engine::Vec3 FindPlace() const;
    void Enter(FlashState state);

    engine::Ref<Character> m_owner;
    UnitRefs m_target;
    float m_delayTimeCount = 0;
    engine::Vec3 m_targetPos{0};
    engine::Vec3 m_originalPos{0};
    engine::Vec3 m_velocity{0};
    FlashState m_flashState = FlashState::Finish;
};
