#pragma once

#include "engine/scene/Component.h"
#include "hero/roster/RoleListItemContainerData.h"

#include <memory>
#include <string>
#include <string_view>

class PartRoleHeadIcon;
class tagRoleData;
struct EquipIconData;
namespace CONFIG_role
{
struct RoleCfg;
}

/// A hero in the roster: one of the player's with what he wears, any other with his soul stones.
class PartRoleListItem : public engine::Component
{
    COMPONENT(PartRoleListItem, engine::Component)

public:
    static constexpr const char* PATH = "Assets/Prefab/UI/MainCity/RoleInfo/Role/List/UI_RoleListItem.prefab";

    /// Hidden when it is nobody.
    void SetData(const RoleListItemData& data);
    const std::string& TemplateId() const { return m_data.templateId; }

private:
    void OnWake() override;

    void ShowOwned(const tagRoleData& role) const;
    void ShowEquip(const EquipIconData& slot) const;
    void ShowMissing() const;
    void ShowStars(int32_t star) const;
    void SetHotActive() const;
    void Show(std::string_view part, bool isShown) const;

    RoleListItemData m_data;
    std::shared_ptr<const CONFIG_role::RoleCfg> m_cfg; // never none once it shows somebody
    engine::Ref<PartRoleHeadIcon> m_head;
};
