/*
 * Keeps the chosen battle speed as text in the device's preferences and turns it into a time scale
 * through the rate table. The choice and the speed are separate: saving alone changes nothing in a
 * running fight, and ChangeRate works from what is stored. Whether a rate may be used is decided
 * by the player's privilege or by the open level, and a refusal brings a text with it.
 */
#include "battle/flow/BattleRateControlLogic.h"

#include "campaign/CopyCfg.h"
#include "core/TimeScale.h"
#include "engine/base/Preferences.h"
#include "playerdata/GameData.h"
#include "playerdata/OpenLevelLimitHelper.h"
#include "playerdata/PrivilegeDataMgr.h"
#include "playerdata/tagPlayerData.h"
#include "protocol/Privilege/Privilege.pb.h"
#include "tables/battleRateCfg/battleRateCfg.h"
#include "tables/chineseString/ChineseString.h"
#include "util/Format.h"
#include "vip/VipTables.h"

#include <algorithm>

namespace
{
constexpr int32_t MaxRate = 3;

/// Of a cell that may be mistyped: a fight goes on, and at a speed that the device can follow.
float SensibleSpeed(float speed)
{
    constexpr float Slowest = 0.1f;
    constexpr float Fastest = 10;
    // 0 or 0.05 becomes 1, and 25 becomes 10. A NaN fails the comparison and becomes 1 too.
    return speed >= Slowest ? std::min(speed, Fastest) : 1;
}

std::string SettingKey(int32_t levelType)
{
    const std::string player = GameData::MainRole()->UUID();
    // Normal levels borrow the key of elite ones, which is how the two share a setting. Changing
    // this mapping would lose sight of choices already stored.
    const int32_t type = levelType == CopyType::COPY_TYPE_NORMAL ? CopyType::COPY_TYPE_ELITE : levelType;
    return fmt::format("{}_{}_RateControl", player.empty() ? "test" : player, type);
}

eOpenLevelType FeatureOf(int32_t rate)
{
    switch (rate)
    {
    case 2:
        return eOpenLevelType::BATTLE_RATE_X2;
    case 3:
        return eOpenLevelType::BATTLE_RATE_X3;
    default:
        return eOpenLevelType::BATTLE_RATE_X1;
    }
}

std::string TipOfClosed(int32_t rate)
{
    const auto& texts = ChineseCfgHelper::Instance();
    const int32_t level = OpenLevelLimitHelper::GetMinOpenLevel(FeatureOf(rate));
    const int32_t vip = VipCfgHelper::Instance().GetVipOfBattleRate(rate);
    return vip > 0 ? FormatText(texts.GetString("BATTLE_RATE_TIP_2"), {level, vip, rate})
                   : FormatText(texts.GetString("BATTLE_RATE_TIP_1"), {level, rate});
}
} // namespace

namespace BattleRateControlLogic
{

int32_t GetCurrentRate(int32_t levelType)
{
    const std::string rate = RecoverRateSetting(levelType);
    // Any other stored text counts as 1.
    return rate == "2" ? 2 : rate == "3" ? 3 : 1;
}

bool CurrentRateIsOpen(int32_t levelType, std::string& tip)
{
    tip.clear();
    // Without a player id there is nobody to check, so the rate counts as open.
    return GameData::MainRole()->UUID().empty() || IsOpenWithRate(GetCurrentRate(levelType), tip);
}

bool IsOpenWithRate(int32_t rate, std::string& tip)
{
    bool isGranted = false;
    // One of the two is enough: a privilege whose number reaches the rate, or the opened feature.
    const bool isOpen = PrivilegeDataMgr::GetIntVal(Privilege::battleSpeed, isGranted, 1) >= rate ||
                        OpenLevelLimitHelper::CheckOpenIsTips(FeatureOf(rate), false);
    tip = isOpen ? "" : TipOfClosed(rate);
    return isOpen;
}

int32_t GetNextRate(int32_t levelType, std::string& tip)
{
    tip.clear();
    int32_t rate = GetCurrentRate(levelType);
    // Goes round 1, 2, 3, 1. From 1 with 2 and 3 closed it tries 2, 3 and 1, so three tries end at
    // the start at the latest, and the tip tells why 2 was refused.
    for (int32_t tries = 0; tries < MaxRate; ++tries)
    {
        rate = rate % MaxRate + 1;
        // Needs its own text, because IsOpenWithRate empties the one it gets when the rate is
        // open, and that would wipe the first refusal.
        std::string reason;
        if (IsOpenWithRate(rate, reason))
        {
            break;
        }
        if (tip.empty())
        {
            tip = reason; // why it isn't the very next one
        }
    }
    return rate;
}

void Apply(int32_t levelType, const std::string& rate)
{
    // Must come first: ChangeRate reads the rate back from the preferences.
    SaveRateSetting(levelType, rate);
    ChangeRate(levelType);
}

void Apply(int32_t levelType)
{
    ChangeRate(levelType);
}

void Clean()
{
    TimeScale::EndSpeeds();
}

void SaveRateSetting(int32_t levelType, const std::string& rate)
{
    engine::Preferences::SetText(SettingKey(levelType), rate);
}

std::string RecoverRateSetting(int32_t levelType)
{
    return engine::Preferences::GetText(SettingKey(levelType), "1");
}

void ChangeRate(int32_t levelType)
{
    // The stored text itself is the key of the row. Without such a row the speed stays as it is.
    if (const auto row = CONFIG_battleRateCfg::battleRateCfg::GetByKey(RecoverRateSetting(levelType)))
    {
        TimeScale::SetSpeed(SensibleSpeed(row->realRate));
    }
}

std::pair<int32_t, std::string> GetNextRateNoOut(int32_t levelType)
{
    std::string tip;
    const int32_t rate = GetNextRate(levelType, tip);
    return {rate, tip};
}

std::pair<bool, std::string> CurrentRateIsOpenNoOut(int32_t levelType)
{
    std::string tip;
    const bool isOpen = CurrentRateIsOpen(levelType, tip);
    return {isOpen, tip};
}

std::pair<bool, std::string> IsOpenWithRateNoOut(int32_t rate)
{
    std::string tip;
    const bool isOpen = IsOpenWithRate(rate, tip);
    return {isOpen, tip};
}

} // namespace BattleRateControlLogic
