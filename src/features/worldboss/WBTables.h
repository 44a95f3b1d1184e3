#pragma once

#include "playerdata/TagItemInfo.h"
#include "tables/ICfgHelper.h"
#include "util/GameTypes.h"

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

/// A world boss: where he is fought and how he is shown.
struct WBCfg
{
    int32_t id = 0;
    std::string startTimeStr;
    std::string endTimeStr;
    std::string finishTimeStr;
    // His model in the main window; the angle is in degrees.
    int32_t position = 0; // its height
    int32_t rotation = 0;
    float scale = 0;
    int32_t copyId = 0;
    // The same where players gather.
    std::string position2; // "x,y,z"
    int32_t rotation2 = 0;
    float scale2 = 0;
    std::string bossName; // a sprite
};
RECORD_FIELDS(WBCfg, id, startTimeStr, endTimeStr, finishTimeStr, position, rotation, scale, copyId, position2,
              rotation2, scale2, bossName)

class WBCfgHelper : public ICfgHelper<WBCfgHelper, WBCfg>
{
public:
    void ReLoad() override;
};

/// Only the row "1" counts.
struct WBSettingCfg
{
    int32_t id = 0;
    int32_t bossInitLevel = 0;
    int32_t quickKillTime = 0;
    int32_t quickKillMax = 0;
    int32_t survialMax = 0;
    int32_t cdInSecond = 30;
    std::string cdCost; // gold for each revival, "10;20;50"
    int32_t beforeBattleCountTime = 0;
    float countDownTime = 0; // of all that goes on by itself, in whole seconds
    int32_t buyBuffLimit = 0;

    /// After so many paid ones. All further ones cost what the last entry says.
    int32_t CdCost(int32_t boughtCount) const;
};
RECORD_FIELDS(WBSettingCfg, id, bossInitLevel, quickKillTime, quickKillMax, survialMax, cdInSecond, cdCost,
              beforeBattleCountTime, countDownTime, buyBuffLimit)

class WBSettingCfgHelper : public ICfgHelper<WBSettingCfgHelper, WBSettingCfg>
{
public:
    void ReLoad() override;
    /// The row that counts.
    static WBSettingCfg Settings();
};

/// An inspiration before the fight; there is one for each currency.
struct WBBuyBuffCfg
{
    std::string id;
    eSpecialItemId costType{};
    int32_t costCount = 0;
    std::string bgIcon;
    int32_t buffValue = 0; // added damage in hundredths of a per cent
};
RECORD_FIELDS(WBBuyBuffCfg, id, costType, costCount, bgIcon, buffValue)

class WBBuyBuffCfgHelper : public ICfgHelper<WBBuyBuffCfgHelper, WBBuyBuffCfg>
{
public:
    void ReLoad() override;
};

struct WBRankAwardCfg
{
    std::string id;
    int32_t offset = 0; // the rank from which on it counts, up to the next row's
    int32_t size = 0;   // how many ranks the rules name
    std::string award;  // "1~5000,801001~2"

    /// What a rank brings. The last row counts for its own rank alone; behind it there is nothing.
    static std::string AwardOf(const std::vector<std::shared_ptr<const WBRankAwardCfg>>& rows, int32_t rank);
};
RECORD_FIELDS(WBRankAwardCfg, id, offset, size, award)

class WBRankAwardCfgHelper : public ICfgHelper<WBRankAwardCfgHelper, WBRankAwardCfg>
{
public:
    void ReLoad() override;
    std::vector<TagItemInfo> GetCfg(int32_t rank) const;
};

/// What so much damage brings. Nothing asks for it yet, and it has no file of its own.
struct WBTaskCfg
{
    std::string id;
    int64_t totalHurt = 0;
    std::string awardId;
};
RECORD_FIELDS(WBTaskCfg, id, totalHurt, awardId)

class WBTaskCfgHelper : public ICfgHelper<WBTaskCfgHelper, WBTaskCfg>
{
public:
    void ReLoad() override;
};
