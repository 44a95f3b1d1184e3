/*
 * Registers the pet follower without any fields. Its frame hooks do nothing, and FollowPoint
 * returns a value-initialised vector whatever Init was given.
 */
#include "battle/units/PetFollowingMgr.h"

COMPONENT_TYPE(PetFollowingMgr) {}

void PetFollowingMgr::Init(Character*, int32_t, bool) {}

void PetFollowingMgr::ShowPet() {}

void PetFollowingMgr::OnFirstFrame() {}

void PetFollowingMgr::OnFrame() {}

void PetFollowingMgr::OnDestroyed() {}

engine::Vec3 PetFollowingMgr::FollowPoint() const
{
    return {};
}

void PetFollowingMgr::TakePlace() {}

void PetFollowingMgr::Glide() {}
