/*
 * Base of the battle units: puts them in the Units frame group and tells their position and model
 * collider. Joining, updating and destroying change nothing at this level.
 */
#include "battle/units/BaseCharacter.h"

#include "engine/scene/Collider.h"
COMPONENT_TYPE(BaseCharacter)
{
    type.Group(engine::FrameGroup::Units);
}

BaseCharacter::~BaseCharacter() = default;

engine::BoxCollider* BaseCharacter::ModelBoxCollider() const
{
    return m_modelBoxCollider.Get();
}

engine::Vec3 BaseCharacter::Position() const
{
    // Read from the owning object on each call and not cached, so it cannot lag behind a move.
    return Owner()->Position();
}

void BaseCharacter::InitData(Battle&) {}

void BaseCharacter::OnUpdate(float) {}

void BaseCharacter::DestroyUnit() {}

void BaseCharacter::OnFrame() {}

void BaseCharacter::OnDestroyed() {}

BaseCharacter::BaseCharacter() = default;

void BaseCharacter::Join(Battle&) {}
