#include "battle/units/BaseCharacter.h"

COMPONENT_TYPE(BaseCharacter)
{
    type.Group(engine::FrameGroup::Units);
}

BaseCharacter::~BaseCharacter() = default;

engine::BoxCollider* BaseCharacter::ModelBoxCollider() const
{
    return {};
}

engine::Vec3 BaseCharacter::Position() const
{
    return {};
}

void BaseCharacter::InitData(Battle&) {}

void BaseCharacter::OnUpdate(float) {}

void BaseCharacter::DestroyUnit() {}

void BaseCharacter::OnFrame() {}

void BaseCharacter::OnDestroyed() {}

BaseCharacter::BaseCharacter() = default;

void BaseCharacter::Join(Battle&) {}
