/*
 * A battle unit in the Units frame group, which gives access to its fight force through a control
 * object. The calls for showing, hiding, labels, weapon, magic and fashion leave the unit as it
 * is. The hp queries give 0, while IsDie answers false.
 */
#include "battle/units/Character.h"

#include "battle/rules/ListenerControl.h"
#include "battle/rules/RoleStatusControl.h"
#include "battle/rules/StatusEventControl.h"
#include "battle/skills/SkillControl.h"
#include "battle/skills/TargetControl.h"
#include "battle/units/EmbattleControl.h"
#include "battle/units/FightForceControl.h"

COMPONENT_TYPE(Character)
{
    type.Group(engine::FrameGroup::Units);
}

Character::Character() = default;

// Placed after the includes of the control classes, since destroying an owned control needs its
// full type.
Character::~Character() = default;

FightForce& Character::Force() const
{
    // No null check: fightForceControl must be set before the first call. Although the method is
    // const, it hands out a mutable FightForce, so holders of a const Character can change the
    // unit's values.
    return fightForceControl->Data();
}

void Character::InitData(Battle&) {}

void Character::OnUpdate(float) {}

void Character::DestroyUnit() {}

void Character::Clean() {}

bool Character::IsDie() const
{
    return {};
}

void Character::PlayHurtAction(float) {}

int32_t Character::GetHpCount() const
{
    return {};
}

int32_t Character::GetCurrentHpCount() const
{
    return {};
}

void Character::SendEvent(CharacterEvent) {}

void Character::Show() {}

void Character::Hide() {}

void Character::ShowModel() {}

void Character::HideModel() {}

void Character::ShowBubbleLabel(const std::string&, const engine::Color&) {}

void Character::ShowHeartBeatLabel(const std::string&, const engine::Color&) {}

void Character::HideWeapon() {}

void Character::ShowWeapon() {}

void Character::DestroyMagicFX() {}

void Character::ShowMagicObj() {}

void Character::HideMagicObj() {}

void Character::DoMagicShowAnim() {}

void Character::DoMagicIdle() {}

void Character::DoMagicObjHideAnimation() {}

void Character::AddFashionItem(engine::SceneObject&) {}

void Character::PlayFashionRun() {}

void Character::PlayFashionIdle() {}

// The handler is not kept, and the returned RemovalAction is empty. Callers must check it before
// they run it.
RemovalAction Character::AddStatusEvent(StatusEventType, StatusEventHandler)
{
    return {};
}

void Character::RemoveStatusEvent(StatusEventType) {}

std::optional<float> Character::NotifyStatusEvent(StatusEventType, const StatusEventArgs&)
{
    // An empty optional, which is not the same as 0. For example, value_or(10) on it gives 10, so
    // the caller's own number stands.
    return {};
}
