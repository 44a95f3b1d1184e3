/*
 * Keeps a shown effect object together with its row, duration and speed, which the constructor
 * stores. The update, pause and destroy calls leave the object and the idle flag as they are.
 */
#include "battle/skills/EffectObjectWraper.h"

#include "battle/skills/EffectFlyWings.h"
#include "engine/scene/SceneObject.h"

// Neither unit is kept. The given speed replaces the member's default of 1, and the elapsed time
// starts at 0.
EffectObjectWraper::EffectObjectWraper(Character&, Character&, engine::SceneObject& object, float seconds,
                                       SkillEffectRow row, float speed)
    : m_effectObject(&object), m_row(std::move(row)), m_duration(seconds), m_speed(speed)
{
}

// Must stay in the .cpp: deleting the EffectFlyWings member needs its full type, which only the
// include above brings in.
EffectObjectWraper::~EffectObjectWraper() = default;

void EffectObjectWraper::OnUpdate() {}

void EffectObjectWraper::Pause() {}

void EffectObjectWraper::Resume() {}

void EffectObjectWraper::Destroy() {}

engine::SceneObject* EffectObjectWraper::Object() const
{
    return m_effectObject.Get();
}

void EffectObjectWraper::SetFlight(std::unique_ptr<EffectFlyWings>) {}

void EffectObjectWraper::InitEffectSpeed() {}
