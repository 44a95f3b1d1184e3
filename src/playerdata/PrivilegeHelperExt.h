#pragma once

#include "tables/Privilege/PrivilegeHelpers.h"

#include <optional>
#include <string>
#include <string_view>

namespace Privilege
{
class PrivilegeProperty;
class PrivilegeValue;
} // namespace Privilege

/// What is common to the privileges of all categories: their names, and what tells the player of a limit.
class PrivilegeHelperExt
{
public:
    /// The first entry of that name; nothing when the record has none.
    static const Privilege::PrivilegeValue* GetPrivilegeValue(const Privilege::PrivilegeProperty* privilege,
                                                              const CONFIG_Privilege::PrivilegeName& privilegeNum);
    /// Nothing for a number that no privilege has.
    static std::optional<std::string> TransEnumToStr(const CONFIG_Privilege::PrivilegeName& privilegeNum);
    /// Throws for a name that the category lacks.
    template <NamedEnum T>
    static T GetEnum(std::string_view nameStr)
    {
        return static_cast<T>(EnumNamesOf<T>().Find(nameStr).value());
    }

    static void ShowReachLimitPrivilegeTip(const std::string& str);
    /// Says what is missing; the right button leads to where this kind of charge raises the privilege.
    static void ShowEnableorImprovePrivilegeTip(const std::string& tipStr, const std::string& chargeType);
    /// The view that a kind of charge leads to; Invaild for an unknown kind.
    static ViewID GetViewID(const std::string& chargeTypeStr);
    /// Leads to the VIP window, and nowhere for any other view.
    static void Show(ViewID viewID);
};
