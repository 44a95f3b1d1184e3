/*
 * Writes the versions of the guild's base, member and application records, as their holders report
 * them, into one JSON object.
 */
#include "guild/GroupDataVersion.h"

#include "guild/GroupBaseDataHolder.h"
#include "guild/GroupMemberDataHolder.h"
#include "util/Json.h"

std::string GroupDataVersion::getVersionAsJson()
{
    return Json::Write({{"groupBaseData", GroupBaseDataHolder::Instance().GetVersion()},
                        {"groupMemberData", GroupMemberDataHolder::Instance().getVersion()},
                        {"applyMemberData", GroupApplyDataHolder::Instance().getVersion()}});
}
