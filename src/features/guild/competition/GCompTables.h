#pragma once

#include "guild/competition/GCompUtil.h"
#include "tables/ICfgHelper.h"

#include <cstdint>
#include <string>
#include <vector>

/// A season's timetable.
struct GCompTimeCfg
{
    int32_t firstOpen = 0;
    int32_t nextOpen = 0;
    std::string auditionPeriod;
    int32_t auditionFlush = 0; // seconds between two rankings of the audition
    int32_t competitorNum = 0;
    std::string competitionPeriod;
    std::string competitionBegin;
    int32_t halfTime = 0;
    int32_t firstHalfType = 0;
    int32_t secondHalfType = 0;
    std::string preparationSceneBegin;
    int32_t rest = 0;
};
RECORD_FIELDS(GCompTimeCfg, firstOpen, nextOpen, auditionPeriod, auditionFlush, competitorNum, competitionPeriod,
              competitionBegin, halfTime, firstHalfType, secondHalfType, preparationSceneBegin, rest)

class GCompTimeCfgHelper : public ICfgHelper<GCompTimeCfgHelper, GCompTimeCfg>
{
public:
    void ReLoad() override;
    /// The one that is in force, or none.
    Pointer GetTimeCfg() const { return GetCfg("101"); }
};

struct GCompGeneralCfg
{
    std::string betAmount; // "100,500"
    int32_t betOriginal = 0;
    int32_t maxReconnectTime = 0;
    int32_t maxMatchTime = 0;
    float minBetRate = 0;
    int32_t playbackNum = 0;
    std::string rule; // the texts of the window of rules
    std::string ruleAudition;
    std::string ruleGuess;

    /// How much a player can bet.
    std::vector<std::string> BetAmountList() const;
};
RECORD_FIELDS(GCompGeneralCfg, betAmount, betOriginal, maxReconnectTime, maxMatchTime, minBetRate, playbackNum, rule,
              ruleAudition, ruleGuess)

class GCompGeneralCfgHelper : public ICfgHelper<GCompGeneralCfgHelper, GCompGeneralCfg>
{
public:
    void ReLoad() override;
    /// Never none: empty when the table has no row.
    Pointer GetGeneralCfg() const;
};

/// A row of the window of rewards.
class IGCompRewardItem
{
public:
    virtual ~IGCompRewardItem() = default;
    /// Whom it is for, where ranks don't say so.
    virtual std::optional<std::string> Desc() const = 0;
    /// The sprite of its rank, or empty.
    virtual std::string IconName() const = 0;
    virtual std::vector<ActivityCfgGoods> RewardList() const = 0;
    virtual std::optional<RankFromTo> Ranking() const = 0;
};

/// Rewards for ranks.
struct GCompRankReward : IGCompRewardItem
{
    std::string rank; // "4-10"
    std::string icon;
    std::string giftId; // "2_100;1001_3"

    std::optional<std::string> Desc() const override { return std::nullopt; }
    std::string IconName() const override { return icon; }
    std::vector<ActivityCfgGoods> RewardList() const override;
    std::optional<RankFromTo> Ranking() const override { return GCompUtil::ConvertRanking(rank); }
};

/// For guilds.
struct GCompGroupRewardCfg : GCompRankReward
{
};
RECORD_FIELDS(GCompGroupRewardCfg, rank, icon, giftId)

/// For players; only rows of match type 1 are shown.
struct GCompScoreRewardCfg : GCompRankReward
{
    int32_t matchType = 0;
};
RECORD_FIELDS(GCompScoreRewardCfg, rank, icon, giftId, matchType)

struct PersonalContinueWinRankRewardCfg : GCompScoreRewardCfg
{
};
RECORD_FIELDS(PersonalContinueWinRankRewardCfg, rank, icon, giftId, matchType)

struct PersonalKillRankRewardCfg : GCompScoreRewardCfg
{
};
RECORD_FIELDS(PersonalKillRankRewardCfg, rank, icon, giftId, matchType)

/// For the members of the guild that has won the season.
struct GCompChampionRewardCfg : IGCompRewardItem
{
    int32_t position = 0; // in the guild
    std::string rewardId; // as giftId

    std::optional<std::string> Desc() const override { return GCompUtil::GetGroupPositionName(position); }
    std::string IconName() const override { return {}; }
    std::vector<ActivityCfgGoods> RewardList() const override;
    std::optional<RankFromTo> Ranking() const override { return std::nullopt; }
};
RECORD_FIELDS(GCompChampionRewardCfg, position, rewardId)

class GCompChampionRewardCfgHelper : public ICfgHelper<GCompChampionRewardCfgHelper, GCompChampionRewardCfg>
{
public:
    void ReLoad() override;
};

class GCompGroupRewardCfgHelper : public ICfgHelper<GCompGroupRewardCfgHelper, GCompGroupRewardCfg>
{
public:
    void ReLoad() override;
};

class GCompScoreRewardCfgHelper : public ICfgHelper<GCompScoreRewardCfgHelper, GCompScoreRewardCfg>
{
public:
    void ReLoad() override;
    std::vector<Pointer> GetOneTypeCfgs() const;
};

class GCompWinRewardCfgHelper : public ICfgHelper<GCompWinRewardCfgHelper, PersonalContinueWinRankRewardCfg>
{
public:
    void ReLoad() override;
    std::vector<Pointer> GetOneTypeCfgs() const;
};

class GCompKillRewardCfgHelper : public ICfgHelper<GCompKillRewardCfgHelper, PersonalKillRankRewardCfg>
{
public:
    void ReLoad() override;
    std::vector<Pointer> GetOneTypeCfgs() const;
};

/// What a win brings, by how many came before it. The server counts.
struct GCompGroupScoreCfg
{
    int32_t continueWin = 0;
    int32_t personalScore = 0;
    int32_t groupScore = 0;
};
RECORD_FIELDS(GCompGroupScoreCfg, continueWin, personalScore, groupScore)

/// The same for personal fights.
struct GCompPersonalScoreCfg : GCompGroupScoreCfg
{
};
RECORD_FIELDS(GCompPersonalScoreCfg, continueWin, personalScore, groupScore)

class GCompGroupScoreCfgHelper : public ICfgHelper<GCompGroupScoreCfgHelper, GCompGroupScoreCfg>
{
public:
    void ReLoad() override;
};

class GCompPersonalScoreCfgHelper : public ICfgHelper<GCompPersonalScoreCfgHelper, GCompPersonalScoreCfg>
{
public:
    void ReLoad() override;
};

/// How enemies are found. No file has it.
struct GCompMatchFactorCfg
{
    int32_t lvExtend = 0;
    float lvFactor = 0;
    float timeFactor = 0;
    float alreadyMatchFactor = 0;
};
RECORD_FIELDS(GCompMatchFactorCfg, lvExtend, lvFactor, timeFactor, alreadyMatchFactor)
