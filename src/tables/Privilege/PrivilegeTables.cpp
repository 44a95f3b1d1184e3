/*
 * Supplies the names of the privilege enumerations, the look-up by charge type and the log line
 * for a privilege of the wrong category. The full enumerations come from the protocol header,
 * which PrivilegeTables.h spares its users by merely declaring them.
 */
#include "tables/Privilege/PrivilegeTables.h"

#include "engine/base/Log.h"
#include "protocol/MessageEnum.h"
#include "protocol/Privilege/Privilege.pb.h"
#include "tables/Privilege/PrivilegeHelpers.h"

#include <boost/algorithm/string/case_conv.hpp>
#include <filesystem>

MESSAGE_ENUM_NAMES(Privilege, ArenaPrivilegeNames)
MESSAGE_ENUM_NAMES(Privilege, PeakArenaPrivilegeNames)
MESSAGE_ENUM_NAMES(Privilege, PvePrivilegeNames)
MESSAGE_ENUM_NAMES(Privilege, GroupPrivilegeNames)
MESSAGE_ENUM_NAMES(Privilege, StorePrivilegeNames)
MESSAGE_ENUM_NAMES(Privilege, CopyPrivilegeNames)
MESSAGE_ENUM_NAMES(Privilege, HeroPrivilegeNames)
MESSAGE_ENUM_NAMES(Privilege, LoginPrivilegeNames)
MESSAGE_ENUM_NAMES(Privilege, GeneralPrivilegeNames)

namespace CONFIG_Privilege
{

privilegeCommonTips::Pointer privilegeCommonTips::GetByKeyStr(const std::string& key)
{
    const std::string lower = boost::to_lower_copy(key);
    // "SVIP1" becomes "svip1", contains "vip" and so ends at "vip*". Other keys are looked up in
    // lower case.
    return GetByKey(lower.find("vip") != std::string::npos ? "vip*" : lower);
}

void IPriProHelper::ReportForeign(std::string_view table, const std::string& privilege)
{
    engine::Log::Error("can not get {} by key:{}", std::filesystem::path(table).stem().string(), privilege);
}

} // namespace CONFIG_Privilege
