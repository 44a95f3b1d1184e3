/*
 * Connects the red points to script types, login and network.
 */
#include "navigation/NavigationWiring.h"

#include "core/CoreHooks.h"
#include "navigation/RedPointDataSync.h"
#include "navigation/RedPointTypes.h"
#include "net/NetworkHooks.h"
#include "script/ScriptType.h"

void WireNavigation()
{
    ScriptTypes::Describe({DescribeRedPoints});
    CoreHooks::Instance().loginRegistrations.push_back({"RedPointDataSync", RedPointDataSync::initNetMessageMonitor});
    // The version is read at each call, so requests carry the latest one, not that of the wiring.
    NetworkHooks::Instance().redPointVersion = [] { return RedPointDataSync::Instance().Version; };
}
