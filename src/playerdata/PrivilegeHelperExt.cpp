/*
 * Looks up a privilege's entry in a category's record by its name, and opens the box that sends
 * the player on to where a limit can be raised. A charge type is the key of a privilegeCommonTips
 * row, which supplies both the label of the box's right button and the view behind it.
 */
#include "playerdata/PrivilegeHelperExt.h"

#include "core/GameDebug.h"
#include "playerdata/PlayerHooks.h"
#include "protocol/Privilege/Privilege.pb.h"
#include "ui/UIMsgBox.h"
#include "ui/UIMsgTips.h"

#include <algorithm>

using CONFIG_Privilege::privilegeCommonTips;

const Privilege::PrivilegeValue*
PrivilegeHelperExt::GetPrivilegeValue(const Privilege::PrivilegeProperty* privilege,
                                      const CONFIG_Privilege::PrivilegeName& privilegeNum)
{
    // names is followed before any test, so it must be set. A null record or a number without a
    // name gives null.
    const std::string* name = privilegeNum.names->Name(privilegeNum.number);
    if (!privilege || !name)
    {
        return nullptr;
    }
    const auto found = std::ranges::find(privilege->kv(), *name, &Privilege::PrivilegeValue::name);
    // Points into the record, so it holds only as long as the caller keeps the record.
    return found != privilege->kv().end() ? &*found : nullptr;
}

std::optional<std::string> PrivilegeHelperExt::TransEnumToStr(const CONFIG_Privilege::PrivilegeName& privilegeNum)
{
    const std::string* name = privilegeNum.names->Name(privilegeNum.number);
    return name ? std::optional(*name) : std::nullopt;
}

void PrivilegeHelperExt::ShowReachLimitPrivilegeTip(const std::string& str)
{
    UIMsgTips::Show(str);
}

void PrivilegeHelperExt::ShowEnableorImprovePrivilegeTip(const std::string& tipStr, const std::string& chargeType)
{
    // For an unknown chargeType the label is empty, and the button logs an error and leads
    // nowhere.
    if (UIMsgBox* box = UIMsgBox::Ask(tipStr, [chargeType] { Show(GetViewID(chargeType)); }))
    {
        const auto row = privilegeCommonTips::GetByKeyStr(chargeType);
        box->SetRightText(row ? row->btnlabel : std::string());
    }
}

ViewID PrivilegeHelperExt::GetViewID(const std::string& chargeTypeStr)
{
    const auto row = privilegeCommonTips::GetByKeyStr(chargeTypeStr);
    if (!row)
    {
        GameDebug::LogError("unable to parse chargeType:" + chargeTypeStr);
    }
    return row ? row->viewID : ViewID::Invaild;
}

void PrivilegeHelperExt::Show(ViewID viewID)
{
    if (viewID == ViewID::Vip)
    {
        PlayerHooks::Instance().showVip();
    }
}
