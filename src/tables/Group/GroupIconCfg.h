#pragma once

#include "tables/ICfgHelper.h"

#include <cstdint>
#include <memory>
#include <string>

/// A guild's picture: directory and name together are its path.
struct GroupIconCfg
{
    int32_t id = 0;
    std::string pathDir;
    std::string pathName;
};
RECORD_FIELDS(GroupIconCfg, id, pathDir, pathName)

class GroupIconCfgHelper : public ICfgHelper<GroupIconCfgHelper, GroupIconCfg>
{
public:
    void ReLoad() override;
    /// None for an unknown icon.
    static std::shared_ptr<const GroupIconCfg> GetCfgByIconId(int32_t iconId);
};
