#include "tables/Privilege/PrivilegeTables.h"

#include "protocol/MessageEnum.h"
#include "protocol/Privilege/Privilege.pb.h"

#include <boost/algorithm/string/case_conv.hpp>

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
    return GetByKey(lower.find("vip") != std::string::npos ? "vip*" : lower);
}

} // namespace CONFIG_Privilege
