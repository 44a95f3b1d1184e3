/*
 * Binds a flight to its effect object. Updating the flight moves nothing.
 */
#include "battle/skills/EffectFlyWings.h"

#include "battle/skills/BaseFlyController.h"

EffectFlyWings::EffectFlyWings(Character&, Character&, EffectObjectWraper& object, std::shared_ptr<SkillCfgWraper>,
                               int32_t)
    : m_object(object)
{
}

// Defined here because the unique_ptr must see the whole BaseFlyController to delete it, and the
// header only forward-declares that class.
EffectFlyWings::~EffectFlyWings() = default;

void EffectFlyWings::OnUpdate() {}
