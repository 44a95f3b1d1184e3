#pragma once

#include "core/PSingleton.h"

#include <optional>
#include <string>

/// Attaching materials to the equipment that a role wears, which makes it stronger. EquipAttachView shows it.
class EquipAttachLogic : public PSingleton<EquipAttachLogic>
{
public:
    /// By database id.
    static void Show(const std::string& hero);
    /// Another role; or the same one, after something was attached to what is selected.
    static void UpdateData(bool isRealClick, const std::optional<std::string>& hero = {});

    const std::string& RoleUuid() const { return roleuuid; }

private:
    std::string roleuuid;
};
