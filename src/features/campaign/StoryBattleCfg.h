#pragma once

#include "tables/ConfigMgr.h"
#include "tables/ICfgHelper.h"

#include <cstdint>
#include <memory>
#include <string>

/// Who fights a battle of the story on the player's side, by its level. Roles are keys of the role table.
struct StoryBattleCfg
{
    std::string id;
    std::string animationID;
    std::string maleID; // the player himself
    std::string femaleID;
    std::string hero1ID;
    std::string hero2ID;
    std::string hero3ID;
    std::string hero4ID;
    std::string levelID;
    int32_t magicID = 0; // everybody's magic weapon
    int32_t magicLevel = 0;
};
RECORD_FIELDS(StoryBattleCfg, id, animationID, maleID, femaleID, hero1ID, hero2ID, hero3ID, hero4ID, levelID, magicID,
              magicLevel)

class StoryBattleCfgHelper : public ICfgHelper<StoryBattleCfgHelper, StoryBattleCfg>
{
public:
    void ReLoad() override { LoadByPath(ConfigMgr::Instance().m_StoryBattleCfg); }
    Pointer GetStoryBattleCfg(const std::string& levelId) const { return GetCfg(levelId); }
};
