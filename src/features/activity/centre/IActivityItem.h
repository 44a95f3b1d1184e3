#pragma once

#include "util/EnumNames.h"

#include <cstdint>
#include <string>
#include <vector>

/// The kinds of activities.
enum class ActivityMainType : int32_t
{
    NONE = 0,
    COUNT_TYPE = 1,
    TIME_CARD = 2,
    RATE_TYPE = 3,
    TIME_COUNT_TYPE = 4,
    DAILY_TYPE = 5,
    VITALITY_TYPE = 6,
    EXCHANGE_TYPE = 7,
    RANK_TYPE = 8,
    DAILY_DISCOUNT = 9,
    RED_ENVELOPE = 10,
    DAILYRECHARGE = 11,
    FORTUNE_CAT = 12,
    LIMIT_HERO = 13,
    RETRIEVE_REWARD = 14,
    GROWTHFUND_GIFT = 15,
    GROWTHFUND_REWARD = 16,
    CHARGE_REBATE = 17,
    SHENGONGBAO_TYPE = 18,
    CHARGE_RANK = 19,
};
ENUM_NAMES(ActivityMainType, NONE, COUNT_TYPE, TIME_CARD, RATE_TYPE, TIME_COUNT_TYPE, DAILY_TYPE, VITALITY_TYPE,
           EXCHANGE_TYPE, RANK_TYPE, DAILY_DISCOUNT, RED_ENVELOPE, DAILYRECHARGE, FORTUNE_CAT, LIMIT_HERO,
           RETRIEVE_REWARD, GROWTHFUND_GIFT, GROWTHFUND_REWARD, CHARGE_REBATE, SHENGONGBAO_TYPE, CHARGE_RANK)

/// What the server counts in an activity; the client only carries it.
enum class ActivityType : int32_t
{
    NONE = 0,
    COUNT_LOGIN = 1,
    GOUNT_CONSUME = 2,
    COUNT_COPY = 3,
    COUNT_ELITE_COPY = 4,
    COUNT_TOWER = 5,
    COUNT_GAMBLE = 6,
    COUNT_RECHARGE = 7,
    COUNT_GAMBEL_GOLD = 8,
    TIME_CARD_ALL = 9,
};
ENUM_NAMES(ActivityType, NONE, COUNT_LOGIN, GOUNT_CONSUME, COUNT_COPY, COUNT_ELITE_COPY, COUNT_TOWER, COUNT_GAMBLE,
           COUNT_RECHARGE, COUNT_GAMBEL_GOLD, TIME_CARD_ALL)

/// An activity, whatever its kind: what the activity centre has a tab for.
class IActivityItem
{
public:
    virtual ~IActivityItem() = default;

    virtual std::string Title() const = 0;
    virtual ActivityMainType MainType() const = 0;
    /// Its row in the kind's table. The order of the tabs, the server's changes and the red points know it by this id.
    virtual std::string CfgId() const = 0;
    /// It is running now, and the player's level is high enough.
    virtual bool Open() const = 0;
    /// Further activities on its tab.
    virtual std::vector<std::string> GroupItems() const { return {}; }
    /// Sprites: the tab's icon, and the mark in its corner.
    virtual std::string Icon() const = 0;
    virtual std::string Icon2() const = 0;
};
