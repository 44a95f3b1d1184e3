#pragma once

#include "engine/base/Math.h"
#include "playerdata/TagItemInfo.h"
#include "tables/ICfgHelper.h"

#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

/// A chapter of the unending war. Its key is its id.
struct MagicChapterCfg
{
    std::string stageName;
    int32_t chapterId = 0;
    int32_t dungeonCount = 0; // stages; all chapters have as many as the first
    std::string icon;
    int32_t levelLimit = 0; // of the player; that of the first chapter is the whole war's
    std::string data;
    std::string passBonus; // for the first pass
};
RECORD_FIELDS(MagicChapterCfg, stageName, chapterId, dungeonCount, icon, levelLimit, data, passBonus)

class MagicChapterCfgCfgHelper : public ICfgHelper<MagicChapterCfgCfgHelper, MagicChapterCfg>
{
public:
    void ReLoad() override;
};

/// A stage of a chapter at one difficulty, 1 to 3. Its key is "203_2": chapter 2, stage 3, difficulty 2.
struct DungeonsDataCfg
{
    int32_t stageId = 0;
    int32_t levelId = 0;
    std::string coBox; // price of an ordinary chest
    std::string hiBox; // price of a senior one
    std::string enimy;
    int32_t score = 0;
    int32_t starReward = 0;
    int32_t copyId = 0; // the level that is fought
    std::string drop;
};
RECORD_FIELDS(DungeonsDataCfg, stageId, levelId, coBox, hiBox, enimy, score, starReward, copyId, drop)

class DungeonDataCfgHelper : public ICfgHelper<DungeonDataCfgHelper, DungeonsDataCfg>
{
public:
    void ReLoad() override;
};

/// A buff that stars buy. Its key is its id.
struct BuffBonusCfg
{
    std::string nameIcon; // a sprite with its name
    std::string desc;
    int32_t id = 0;
    std::string icon;
    std::string buffDec; // "攻击+10%"
    int32_t cost = 0;    // in stars
    int32_t buffId = 0;  // what it does in battle
};
RECORD_FIELDS(BuffBonusCfg, nameIcon, desc, id, icon, buffDec, cost, buffId)

class BuffBounsCfgHelper : public ICfgHelper<BuffBounsCfgHelper, BuffBonusCfg>
{
public:
    void ReLoad() override;
    /// The first one that does this in battle; none, and a line in the log, when there is none.
    Pointer getBuff(int32_t buffId) const;
    /// The rows of these ids, in the table's order; as often as they are named.
    std::vector<Pointer> getListBuff(const std::vector<int32_t>& ids) const;
};

/// What the magic weapon of those who hold a dungeon adds to them.
struct FabaoBuffCfg
{
    int32_t Id = 0;
    std::string desc;
    int32_t layerID = 0;
    int32_t rate = 0;
    std::string icon;
    int32_t buffId = 0;
};
RECORD_FIELDS(FabaoBuffCfg, Id, desc, layerID, rate, icon, buffId)

class FabaoBuffCfgHelper : public ICfgHelper<FabaoBuffCfgHelper, FabaoBuffCfg>
{
public:
    void ReLoad() override;
    /// None, and a line in the log, for a key that the table lacks.
    Pointer getMagicBuffInfo(int32_t key) const;
};

/// A reward for so much total integral.
struct DungeonScoreCfg
{
    int32_t bonusId = 0;
    int32_t score = 0;
    std::string reward;       // "801001_5,1_100"
    std::string frontBgColor; // of its card, "RRGGBB"

    engine::Color parsedFrontBgColor() const;
};
RECORD_FIELDS(DungeonScoreCfg, bonusId, score, reward, frontBgColor)

class DungeonScoreCfgHelper : public ICfgHelper<DungeonScoreCfgHelper, DungeonScoreCfg>
{
public:
    void ReLoad() override;
    std::vector<Pointer> getAllScoresInfo() const { return GetAllCfg(); }
    static std::vector<TagItemInfo> getRewardForScoreString(std::string_view reward);
    /// All that these rewards have brought together.
    std::vector<TagItemInfo> getScoreTotalReward(const std::vector<int32_t>& bonusIds) const;
};

/// What a rank brings; the rows follow each other by rank.
struct MagicScoreRankCfg
{
    int32_t stageId = 0;
    int32_t rankEnd = 0; // the last rank that it counts for
    std::string reward;  // "801001~5,1~100"
    int32_t emailId = 0;
};
RECORD_FIELDS(MagicScoreRankCfg, stageId, rankEnd, reward, emailId)

class MagicScoreRankCfgHelper : public ICfgHelper<MagicScoreRankCfgHelper, MagicScoreRankCfg>
{
public:
    void ReLoad() override;
    std::vector<Pointer> getTopTenInfos() const;
    /// A rank below 1 counts as the first.
    std::vector<TagItemInfo> getCurrentReward(int32_t rank) const;
};
