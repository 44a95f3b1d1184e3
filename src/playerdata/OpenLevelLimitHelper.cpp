/*
 * Decides whether a feature is open from its gate row, the main role's level and the checkpoint
 * that the row names. CheckOpenNotOpenTip takes the decision and gives it as a reason or none;
 * CheckOpenIsTips makes a bool and, if wanted, a toast of that, and the ByInt forms parse the
 * number first. Nothing is cached here, so an answer holds only for the moment of the call.
 */
#include "playerdata/OpenLevelLimitHelper.h"

#include "core/Main.h"
#include "playerdata/GameData.h"
#include "playerdata/PlayerHooks.h"
#include "playerdata/tagPlayerData.h"
#include "tables/chineseString/ChineseString.h"
#include "tables/openLevelLimit/OpenLevelTables.h"
#include "ui/UIMsgTips.h"
#include "util/CodeText.h"
#include "util/Format.h"
#include "util/Numbers.h"

using CONFIG_chineseString::ChineseString;
using CONFIG_openLevelLimit::openLevelLimit;

namespace
{

eOpenLevelType Parse(const std::string& feature)
{
    return static_cast<eOpenLevelType>(ParseInt(feature));
}

bool IsCheckpointComplete(const openLevelLimit& gate)
{
    // An id below 1 means that the row asks for no checkpoint, and the hook isn't called.
    return gate.checkPointID < 1 || PlayerHooks::Instance().isCheckpointComplete(std::to_string(gate.checkPointID));
}

/// Names the checkpoint too when that is what the player lacks.
std::string WhatIsNeeded(const openLevelLimit& gate)
{
    // A checkpoint that is missing but has no known name falls back to the text about the level
    // alone.
    const auto checkpoint =
        IsCheckpointComplete(gate) ? std::nullopt : PlayerHooks::Instance().checkpointName(gate.checkPointID);
    if (!checkpoint || checkpoint->empty())
    {
        return FormatText(ChineseString::GetWithDefault("NotOpenAtLevel", Text(TextKey::FeatureOpensAtLevel)),
                          gate.minLevel, gate.des);
    }
    // The last two digits are the place within the chapter and the two before them the chapter:
    // 10312 gives 10312 / 100 % 100 = 3 and 10312 % 100 = 12.
    const int32_t chapter = gate.checkPointID / 100 % 100;
    const int32_t order = gate.checkPointID % 100;
    return FormatText(ChineseString::GetWithDefault("NotOpenAtLevelAtCopy", Text(TextKey::FeatureOpensAfterStage)),
                      gate.minLevel, gate.des, chapter, order, *checkpoint);
}

} // namespace

std::optional<std::string> OpenLevelLimitHelper::CheckOpenNotOpenTip(eOpenLevelType feature)
{
    if (!Main::Instance())
    {
        return std::nullopt; // a scene that runs by itself, without a player
    }
    const auto gate = GetOpenLevelLimitCfg(feature);
    const int32_t level = GameData::MainRole()->Level();
    // These cases get the general text, as there is no level to name that the player could still
    // reach to open the feature.
    if (!gate || gate->maxLevel < 1 || level > gate->maxLevel)
    {
        return ChineseCfgHelper::Instance().GetString("FUNCTION_NOT_OPEN");
    }
    // Both ends of the range count: with minLevel 10 and maxLevel 60, levels 10 and 60 pass and 61
    // has already been turned away above. A level below 1 is closed even if minLevel is 0.
    const bool isOpen = level >= 1 && level >= gate->minLevel && IsCheckpointComplete(*gate);
    return isOpen ? std::nullopt : std::optional(WhatIsNeeded(*gate));
}

bool OpenLevelLimitHelper::CheckOpenIsTips(eOpenLevelType feature, bool isTips)
{
    const std::optional<std::string> tip = CheckOpenNotOpenTip(feature);
    if (tip && isTips)
    {
        UIMsgTips::Show(*tip);
    }
    return !tip;
}

bool OpenLevelLimitHelper::CheckOpenByInt(const std::string& feature, bool isTips)
{
    return CheckOpenIsTips(Parse(feature), isTips);
}

int32_t OpenLevelLimitHelper::GetMinOpenLevel(eOpenLevelType feature)
{
    const auto gate = GetOpenLevelLimitCfg(feature);
    return gate ? gate->minLevel : 1;
}

int32_t OpenLevelLimitHelper::GetMinOpenLevelByInt(const std::string& feature)
{
    return GetMinOpenLevel(Parse(feature));
}

std::shared_ptr<const openLevelLimit> OpenLevelLimitHelper::GetOpenLevelLimitCfg(eOpenLevelType feature)
{
    return openLevelLimit::GetByKey(std::to_string(static_cast<int32_t>(feature)));
}
