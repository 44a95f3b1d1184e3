#pragma once

#include "playerdata/HeroRecords.h"

#include <memory>
#include <string>
#include <vector>

/// Another player in short, as a JSON text tells of him: DataSynHelper::ToNoOptObj<UserSimpleInfo>(text).
struct UserSimpleInfo
{
    std::vector<std::shared_ptr<HeroSimple>> heroList;
    std::shared_ptr<HeroSimple> player; // his own role
    std::string playerName;
    std::string playerHeadImage;
    std::string guildName;
};
RECORD_FIELDS(UserSimpleInfo, heroList, player, playerName, playerHeadImage, guildName)
