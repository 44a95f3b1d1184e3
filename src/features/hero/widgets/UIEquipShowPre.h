#pragma once

#include "engine/scene/Component.h"

#include <memory>
#include <string>
#include <vector>

struct RoleQualityCfg;

/// An older form of PartRoleEquipPre: its icons come from an atlas, and the side of the next quality always stays. Each
/// side, "ScrollView/CurrentEquip" and "ScrollView/NextEquip", has the label "EquipIntro" and the frames "EquipIcon1"
/// to "EquipIcon6", each with the icon "Sprite" in it.
class UIEquipShowPre : public engine::Component
{
    COMPONENT(UIEquipShowPre, engine::Component)

public:
    /// Without a row nothing changes.
    void SetHeroQualityCfg(const std::shared_ptr<const RoleQualityCfg>& quality);

private:
    void ShowSide(const std::string& side, const std::string& title, const std::vector<int32_t>& equips) const;
};
