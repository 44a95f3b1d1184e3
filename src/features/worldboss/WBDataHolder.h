#pragma once

#include "core/PSingleton.h"
#include "net/SynDataSingleHolder.h"
#include "util/EnumNames.h"

#include <cstdint>
#include <functional>
#include <memory>
#include <string>
#include <vector>

enum class WBState : int32_t
{
    NewBoss,    // the ranking is still that of the one before
    PreStart,   // he is announced, and players gather
    FightStart, // he can be fought
    FightEnd,   // he is dead, or his time is over
    SendAward,
    Finish,
};
ENUM_NAMES(WBState, NewBoss, PreStart, FightStart, FightEnd, SendAward, Finish)

/// Who killed the boss. All times are the server's, in milliseconds.
struct LastFightInfo
{
    std::string userId;
    std::string userName;
    int64_t time = 0;
};
RECORD_FIELDS(LastFightInfo, userId, userName, time)

/// The boss that all players of a zone fight.
struct WBData
{
    std::string id;
    std::string wbcfgId;    // his row in WBCfg
    int64_t rankBossHP = 0; // life of the boss that the ranking tells of, while no fight has begun
    int64_t preStartTime = 0;
    int64_t startTime = 0;
    int64_t endTime = 0;
    int64_t finishTime = 0;
    int64_t curLife = 0;
    int64_t maxLife = 0;
    WBState state = WBState::Finish;
    std::string monsterCfgId;
    int32_t bossLevel = 0;
    int32_t survivalCount = 0;
    int32_t quickKillCount = 0;
    int32_t version = 0;                          // another one for each boss
    std::shared_ptr<LastFightInfo> lastFightInfo; // none while nobody has killed him
    bool open = false;

    float HpRate() const { return static_cast<float>(curLife) / static_cast<float>(maxLife); }
    /// There is something to see on the main screen.
    bool IsThere() const { return open && (state == WBState::PreStart || state == WBState::FightStart); }
};
RECORD_FIELDS(WBData, id, wbcfgId, rankBossHP, preStartTime, startTime, endTime, finishTime, curLife, maxLife, state,
              monsterCfgId, bossLevel, survivalCount, quickKillCount, version, lastFightInfo, open)

/// What the player has done to him.
struct WBUserData
{
    std::string userId;
    int32_t bossVersion = 0; // the boss that this tells of
    int64_t lastFightTime = 0;
    int64_t fightCdTime = 0; // until then he can't fight
    int64_t lastHurt = 0;
    int32_t lastAwardCoin = 0;
    int64_t totalHurt = 0;
    std::vector<std::string> buffCfgIdList; // inspirations, one for each purchase
    int32_t cdBuyCount = 0;                 // paid revivals

    int32_t GetBuyCount() const { return static_cast<int32_t>(buffCfgIdList.size()); }
    /// What they add to his blows, in per cent.
    float GetBuffValue() const;
};
RECORD_FIELDS(WBUserData, userId, bossVersion, lastFightTime, fightCdTime, lastHurt, lastAwardCoin, totalHurt,
              buffCfgIdList, cdBuyCount)

struct WBHurtItem
{
    std::string userId;
    std::string userName;
    int64_t totalHurt = 0;
};
RECORD_FIELDS(WBHurtItem, userId, userName, totalHurt)

struct WBRankInfo
{
    std::string id;
    int32_t userRank = 0; // the player's own; -1 when he has none
    std::vector<WBHurtItem> rankList;
};
RECORD_FIELDS(WBRankInfo, id, userRank, rankList)

/// The end of a fight, as all who are in it hear of it.
struct WBBroatCastData
{
    std::string killBossRole; // who dealt the last blow; empty when nobody did
    std::string killBossRoleName;
    bool bossLeave = false; // his time is over
};
RECORD_FIELDS(WBBroatCastData, killBossRole, killBossRoleName, bossLeave)

enum class WBEvtEnum : int32_t
{
    HideWall, // the fight has begun
    ShowIcon, // the main screen's button may come or go
};
ENUM_NAMES(WBEvtEnum, HideWall, ShowIcon)

/// Tells of each change by Data_Update.
class WBDataHolder : public PSingleton<WBDataHolder>
{
public:
    enum class eWorldBossDataholder : int32_t
    {
        Data_Update,
    };

    bool Syn(const DataSyn::MsgDataSyn& record);
    /// None before the server has told of him.
    std::shared_ptr<const WBData> Get() const { return m_holder.get(); }
    int32_t GetVersion() const { return m_holder.getVersion(); }
    bool isFightState() const { return m_curState == WBState::FightStart; }

private:
    SynDataSingleHolder<WBData> m_holder;
    WBState m_curState = WBState::NewBoss; // as it was last seen
};
ENUM_NAMES(WBDataHolder::eWorldBossDataholder, Data_Update)

class WBUserDataHolder : public PSingleton<WBUserDataHolder>
{
public:
    bool Syn(const DataSyn::MsgDataSyn& record) { return m_holder.Syn(record); }
    std::shared_ptr<const WBUserData> Get() const { return m_holder.get(); }
    int32_t GetVersion() const { return m_holder.getVersion(); }

private:
    SynDataSingleHolder<WBUserData> m_holder;
};

class WBRankInfoHolder : public PSingleton<WBRankInfoHolder>
{
public:
    bool Syn(const DataSyn::MsgDataSyn& record) { return m_holder.Syn(record); }
    std::shared_ptr<const WBRankInfo> Get() const { return m_holder.get(); }

private:
    SynDataSingleHolder<WBRankInfo> m_holder;
};

class WBBroatCastDataHolder : public PSingleton<WBBroatCastDataHolder>
{
public:
    bool Syn(const DataSyn::MsgDataSyn& record);
    /// In place of the one before.
    void RegisterBC(std::function<void(const WBBroatCastData&)> action) { m_bcAction = std::move(action); }

private:
    SynDataSingleHolder<WBBroatCastData> m_holder;
    std::function<void(const WBBroatCastData&)> m_bcAction;
};
