#pragma once

#include "tables/ConfigMgr.h"
#include "tables/ICfgHelper.h"
#include "tables/TableText.h"
#include "util/RecordFields.h"

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

struct CopyCfg;
struct ItemVo;

/// A chapter of the campaign, normal or elite.
struct WorldMapCfg
{
    int32_t id = 0;
    std::string name;
    int32_t levelType = 0;    // the CopyType of its levels
    int32_t level = 0;        // of the main role, from which on it is open
    std::string description;  // the title of its map
    int32_t startLevelId = 0; // its levels have the ids from the first to the last
    int32_t endLevelId = 0;
    std::string levelPicture;
    std::string rewardGain;   // "1,2,3": the gifts of its star boxes
    int32_t group = 0;        // a normal chapter and the elite one of the same number belong together
    int32_t rewardNumber = 0; // of star boxes
    std::string rewardStar;   // "2,4,6": the stars that each of them takes
    int32_t godBoxID = 0;     // gift for the whole chapter; 0 for none
    int32_t chapterRewardCfgId = 0;
    std::string desc; // what the screen of that gift says
    std::string desc2;

    std::vector<std::shared_ptr<const CopyCfg>> list; // by their ids
    std::vector<std::string> listReward;              // the same as rewardGain
    std::vector<int32_t> rewardStarList;              // and as rewardStar
};
RECORD_FIELDS(WorldMapCfg, id, name, levelType, level, description, startLevelId, endLevelId, levelPicture, rewardGain,
              group, rewardNumber, rewardStar, godBoxID, chapterRewardCfgId, desc, desc2)

/// What a star box holds.
struct GiftCfg
{
    int32_t rewardID = 0;
    std::string reward; // "801001:2,1:500"
};
RECORD_FIELDS(GiftCfg, rewardID, reward)

class GiftCfgHelper : public ICfgHelper<GiftCfgHelper, GiftCfg>
{
public:
    void ReLoad() override { LoadByPath(ConfigMgr::Instance().m_GiftCfg); }
    Pointer GetCfg(int32_t giftId) const { return ICfgHelper::GetCfg(std::to_string(giftId)); }
};

/// The chapters, with their levels.
class WorldMapCfgHelper
{
public:
    using Pointer = std::shared_ptr<const WorldMapCfg>;

    static WorldMapCfgHelper& Instance() { return TableText::Made<WorldMapCfgHelper>(); }

    static constexpr char SPLIT = ',';

    WorldMapCfgHelper();

    // Each gives none when there is no such chapter.

    Pointer GetCfg(int32_t mapId) const;
    /// The neighbours among the chapters of the same type.
    Pointer GetNextMap(const WorldMapCfg& chapter) const { return GetCfg(GetNextOrPrevID(chapter, 1)); }
    Pointer GetPreMap(const WorldMapCfg& chapter) const { return GetCfg(GetNextOrPrevID(chapter, -1)); }
    /// 0 when there is none.
    int32_t GetNextOrPrevID(const WorldMapCfg& chapter, int32_t nextOrPrev) const;
    /// The first chapter of a type in the same group: from an elite one to its normal partner, and back.
    Pointer GetSameMap(const WorldMapCfg& chapter, int32_t levelType) const;
    /// The one with the smallest id.
    Pointer GetDefaultWorldMapCfg(int32_t levelType) const;

    /// In the order of the file.
    std::vector<Pointer> GetWorldMapList(int32_t levelType) const;
    const std::vector<Pointer>& GetAll() const { return m_chapters; }

    /// What a star box holds; the first one is 1.
    std::vector<ItemVo> GetGiftList(const WorldMapCfg& chapter, int32_t box) const;
    /// Unknown items are left out, and logged.
    static std::vector<ItemVo> DepartStringToItemInfoList(const std::string& gift);

private:
    std::vector<Pointer> m_chapters;
};
