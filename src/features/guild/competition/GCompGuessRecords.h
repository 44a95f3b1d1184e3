#pragma once

#include "core/PSingleton.h"
#include "net/SynDataListHolder.h"

#include <cstdint>
#include <memory>
#include <string>

/// A guild that players bet on.
struct GCompGuessGroupInfo
{
    std::string groupId;
    std::string groupName;
    std::string groupIcon;
    float rate = 0; // what a coin brings
    int64_t totalCoin = 0;
    int32_t totalPlayer = 0;
};
RECORD_FIELDS(GCompGuessGroupInfo, groupId, groupName, groupIcon, rate, totalCoin, totalPlayer)

/// A match that players bet on.
struct GCompGuessBaseInfoSyn
{
    std::string id;
    int32_t matchId = 0;
    GCompGuessGroupInfo groupA;
    GCompGuessGroupInfo groupB;
    int32_t baseCoin = 0;
    std::string winGroupId; // empty until it is decided
    int32_t sessionId = 0;
    int32_t fightNum = 0;
    std::string eventsType;
    double minRate = 1.1;

    std::string Id() const { return std::to_string(matchId); }
    // With two decimals, as the player sees them; a half goes to the even one.
    double BetRateA() const;
    double BetRateB() const;
};
RECORD_FIELDS(GCompGuessBaseInfoSyn, id, matchId, groupA, groupB, baseCoin, winGroupId, sessionId, fightNum, eventsType,
              minRate)

enum class GCompMatchGuessResult : int32_t
{
    NotFinish,
    Win,
    Lose,
};

/// A bet of the player.
struct GCompGuessTotalInfoSyn
{
    std::string id;
    std::string userID;
    int32_t matchId = 0;
    int32_t coinCount = 0;
    std::string groupId;
    bool isGetReward = false;
    int32_t sessionId = 0;

    const std::string& Id() const { return id; }
    /// Its match, or none.
    std::shared_ptr<GCompGuessBaseInfoSyn> GetBaseInfo() const;
    GCompMatchGuessResult GetGuessResult() const;
    /// 0 when the guild isn't in the match.
    double MyBetRate() const;
    double MyGuessMayGetCoin() const { return coinCount * MyBetRate(); }
};
RECORD_FIELDS(GCompGuessTotalInfoSyn, id, userID, matchId, coinCount, groupId, isGetReward, sessionId)

/// The matches on which the player can bet.
class GCompCanGuessItemHoder : public PSingleton<GCompCanGuessItemHoder>
{
public:
    using List = SynDataListHolder<GCompGuessBaseInfoSyn>::List;

    bool Syn(const DataSyn::MsgDataSyn& record) { return m_matches.Syn(record); }
    const List& GetCurrentGuessList() { return m_matches.getItemList(); }
    std::shared_ptr<GCompGuessBaseInfoSyn> GetGurrentGuessByMatchId(int32_t matchId) const;

private:
    SynDataListHolder<GCompGuessBaseInfoSyn> m_matches;
};

/// The matches on which he has bet.
class GCompSelfGuessItemHolder : public PSingleton<GCompSelfGuessItemHolder>
{
public:
    bool Syn(const DataSyn::MsgDataSyn& record) { return m_matches.Syn(record); }
    std::shared_ptr<GCompGuessBaseInfoSyn> GetMyGuessBaseInfo(int32_t matchId) const;

private:
    SynDataListHolder<GCompGuessBaseInfoSyn> m_matches;
};

/// His bets.
class GCompSelfGuessTotalInfoHolder : public PSingleton<GCompSelfGuessTotalInfoHolder>
{
public:
    using List = SynDataListHolder<GCompGuessTotalInfoSyn>::List;

    bool Syn(const DataSyn::MsgDataSyn& record) { return m_bets.Syn(record); }
    const List& GetMyselftGuessList() { return m_bets.getItemList(); }

private:
    SynDataListHolder<GCompGuessTotalInfoSyn> m_bets;
};
