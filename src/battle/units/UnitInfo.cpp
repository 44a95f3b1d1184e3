/*
 * Takes the model id from the unit at construction. Bone lookups give null, and Clean leaves the
 * id in place.
 */
#include "battle/units/UnitInfo.h"

#include "battle/units/BaseCharacter.h"

UnitInfo::UnitInfo(const BaseCharacter& unit) : m_modelId(unit.ModelId) {}

engine::SceneObject* UnitInfo::FindBoneByName(const std::string&) const
{
    return {};
}

void UnitInfo::Clean() {}
