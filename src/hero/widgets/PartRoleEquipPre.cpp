/*
 * Defines the component's type; the quality row passed in is ignored.
 */
#include "hero/widgets/PartRoleEquipPre.h"

COMPONENT_TYPE(PartRoleEquipPre) {}

void PartRoleEquipPre::SetRoleQualityCfg(const std::shared_ptr<const RoleQualityCfg>&) {}
