#pragma once

#include "util/GameTypes.h"
#include "util/RecordFields.h"

#include <cstdint>
#include <string>
#include <vector>

// What the server tells of the player himself. The fields are called as in its records, and times are its own.

/// Who he is.
struct UserData
{
    std::string userId; // the main role's id too
    int32_t zoneId = 0;
    int32_t mapId = 0;
    int32_t vip = 0;
    eSex sex = eSex::women;
    int64_t exp = 0;
    int32_t level = 0;
    std::string account;
    std::string userName;
    std::string headImage;
    int64_t openTime = 0;
};
RECORD_FIELDS(UserData, userId, zoneId, mapId, vip, sex, exp, level, account, userName, headImage, openTime)

/// The last chapter map of each kind that was shown with an animation.
struct MapAnimationState
{
    int32_t normalMapId = 0;
    int32_t normalAnimState = 0;
    int32_t eliteMapId = 0;
    int32_t eliteAnimState = 0;
};
RECORD_FIELDS(MapAnimationState, normalMapId, normalAnimState, eliteMapId, eliteAnimState)

/// What he owns and how often he did what. Coin and gold of this record are out of date: MajorData has them.
struct UserGameData
{
    std::string userId;
    int64_t id = 0;
    int64_t coin = 0;
    int32_t gold = 0;
    int32_t power = 0;
    int32_t maxPower = 0;
    int64_t upgradeExp = 0;
    int32_t buyPowerTimes = 0;
    int32_t buyCoinTimes = 0;
    int32_t buySkillTimes = 0;
    int64_t lastLoginTime = 0;
    int32_t rookieFlag = 0;
    int32_t freeChat = 0;
    int64_t lastAddPowerTime = 0;
    int64_t lastResetTime = 0;
    int64_t lastResetTime5Clock = 0;
    int64_t lastChangeInfoTime = 0;
    std::string attackId;
    int32_t taskNum = 0;
    int32_t recharge = 0;
    std::string headFrame;
    int32_t skillPointCount = 0;
    int64_t lastRecoverSkillPointTime = 0;
    int32_t unendingWarCoin = 0;
    int32_t towerCoin = 0;
    int32_t guildCoin = 0;
    std::string guildId;
    std::string guildName;
    int32_t guildPoint = 0;
    int32_t expCoin = 0;
    int32_t strenCoin = 0;
    int32_t peakArenaCoin = 0;
    int32_t arenaCoin = 0;
    int32_t wakenPiece = 0;
    int32_t wakenKey = 0;
    int32_t peakArenaScore = 0;
    MapAnimationState mapAnimationState;
};
RECORD_FIELDS(UserGameData, userId, id, coin, gold, power, maxPower, upgradeExp, buyPowerTimes, buyCoinTimes,
              buySkillTimes, lastLoginTime, rookieFlag, freeChat, lastAddPowerTime, lastResetTime, lastResetTime5Clock,
              lastChangeInfoTime, attackId, taskNum, recharge, headFrame, skillPointCount, lastRecoverSkillPointTime,
              unendingWarCoin, towerCoin, guildCoin, guildId, guildName, guildPoint, expCoin, strenCoin, peakArenaCoin,
              arenaCoin, wakenPiece, wakenKey, peakArenaScore, mapAnimationState)

/// The two main currencies.
struct MajorData
{
    std::string id;
    int64_t coin = 0;
    int32_t gold = 0;
};
RECORD_FIELDS(MajorData, id, coin, gold)

/// The ids of his roles, the main role's too.
struct UserHerosData
{
    std::string userId;
    std::vector<std::string> heroIds;
};
RECORD_FIELDS(UserHerosData, userId, heroIds)
