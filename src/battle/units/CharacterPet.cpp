/*
 * Registers the pet component in the Units frame group. Its set-up, run, death and update methods
 * have empty bodies, so calling them changes nothing.
 */
#include "battle/units/CharacterPet.h"

#include "battle/units/CharacterDieEvent.h"

COMPONENT_TYPE(CharacterPet)
{
    type.Group(engine::FrameGroup::Units);
}

// Defaulted here, where CharacterDieEvent is a complete type.
CharacterPet::~CharacterPet() = default;

void CharacterPet::InitData(Battle&) {}

void CharacterPet::Init(const CONFIG_fashion::PetPosition&) {}

void CharacterPet::DoRun() {}

void CharacterPet::DoDie() {}

void CharacterPet::OnUpdate(float) {}

void CharacterPet::DestroyUnit() {}
