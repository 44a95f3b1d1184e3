#pragma once

#include "playerdata/TagItemInfo.h"
#include "tables/ICfgHelper.h"

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

/// A difficulty.
struct TeamBattleTeamCfg
{
    std::string id;
    std::string heroList; // the monsters that the server gives for it
    int32_t level = 0;    // that the main role needs
    int32_t times = 0;    // challenges a day
};
RECORD_FIELDS(TeamBattleTeamCfg, id, heroList, level, times)

class TeamBattleTeamCfgHelper : public ICfgHelper<TeamBattleTeamCfgHelper, TeamBattleTeamCfg>
{
public:
    void ReLoad() override;
};

/// A wave of a group of monsters. Its key is "309001_2": the group and the wave, from 1 on.
struct TBMonsterCombinationCfg
{
    std::string id; // the group's; also the model id of its boss
    std::string name;
    int32_t copyId = 0;       // the level in which it is fought
    std::string monsterTeam1; // its armies: rows of the battle table; empty without one
    std::string monsterTeam2;
    std::string monsterTeam3;
    int32_t scoreGain = 0;
    std::string reward; // "801001_5;2_100": item and count
    int32_t battleTime = 0;
    std::string mail;
    std::string mailReward; // for members who weren't there, like the reward
};
RECORD_FIELDS(TBMonsterCombinationCfg, id, name, copyId, monsterTeam1, monsterTeam2, monsterTeam3, scoreGain, reward,
              battleTime, mail, mailReward)

class TBMonsterCombinationCfgHelper : public ICfgHelper<TBMonsterCombinationCfgHelper, TBMonsterCombinationCfg>
{
public:
    void ReLoad() override;
    /// 0 for a group that isn't there.
    int32_t GetTotalWave(std::string_view monsterId) const;
    /// The group's first row, or none.
    Pointer GetCfgByMonsterID(std::string_view monsterId) const;
};

/// More challenges for a day. Its key is "3_2": the difficulty, and how many times the player buys with this one.
struct TeamBattleCostCfg
{
    int32_t id = 0;
    int32_t numbers = 0; // challenges
    std::string cost;    // "2_50": item and count
};
RECORD_FIELDS(TeamBattleCostCfg, id, numbers, cost)

class TeamBattleCostCfgHelper : public ICfgHelper<TeamBattleCostCfgHelper, TeamBattleCostCfg>
{
public:
    void ReLoad() override;
    /// A difficulty's challenges on a day with so many purchases; `times` of its row, or 0, are without them.
    int32_t GetTotalChallengeTimes(const std::string& hardId, int32_t buyTimes, int32_t* times = nullptr) const;

    struct Price
    {
        TagItemInfo cost;
        std::string name; // of the item
    };
    /// Of the purchase with this number, from 1 on; nothing when it can't be made.
    std::optional<Price> GetCostInfo(const std::string& hardId, int32_t purchase) const;
};

/// What the exchange store sells for score.
struct TeamStoreCfg
{
    int32_t id = 0;
    int32_t goodsId = 0;
    int32_t goodsNumber = 0; // pieces for the price
    std::string name;
    int32_t score = 0;
};
RECORD_FIELDS(TeamStoreCfg, id, goodsId, goodsNumber, name, score)

class TeamStoreCfgHelper : public ICfgHelper<TeamStoreCfgHelper, TeamStoreCfg>
{
public:
    void ReLoad() override;
};
