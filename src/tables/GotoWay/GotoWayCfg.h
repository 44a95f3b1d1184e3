#pragma once

#include "tables/GeneratedTable.h"
#include "tables/GotoWay/GoToType.h"

namespace CONFIG_GotoWay
{

/// Icon and names under which a jump target is offered as a way to gain power.
struct GotoWayCfg : GeneratedTable<GotoWayCfg, GoToType>
{
    static constexpr TableInfo Info{
        .path = "Assets/Config/GotoWay/GotoWayCfg.csv", .capacity = 33, .remarks = "comment", .lenient = "key"};
    GoToType key{};
    int32_t typdId = 0;
    std::string icon;
    std::string showName;
    std::string getName;
};
RECORD_FIELDS(GotoWayCfg, key, typdId, icon, showName, getName)

} // namespace CONFIG_GotoWay
