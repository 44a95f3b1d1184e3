#pragma once

#include "engine/scene/Component.h"

#include <memory>
#include <string>

struct RoleQualityCfg;

/// The six pieces that a role's quality asks for, beside those of the next one. Its template is a
/// <hero:EquipPreview/>.
class PartRoleEquipPre : public engine::Component
{
    COMPONENT(PartRoleEquipPre, engine::Component)

public:
    /// Without a row nothing changes.
    void SetRoleQualityCfg(const std::shared_ptr<const RoleQualityCfg>& quality);

private:
    void ShowSide(const std::string& side, const RoleQualityCfg& quality) const;
};
