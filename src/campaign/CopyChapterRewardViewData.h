#pragma once

#include "campaign/CopyChapterRewardCfg.h"
#include "ui/ViewDataMonitor.h"
#include "vip/ComGiftCfg.h"

#include <cstdint>
#include <functional>
#include <memory>
#include <optional>
#include <string>

struct WorldMapCfg;

enum class GeneralBoxStatus : int32_t
{
    Gained,
    CanGain,
    CanNotGain,
};

/// What the letter and the pop-up of a chapter's reward show: all of it follows from the chapter on the map.
class CopyChapterRewardViewData
{
public:
    bool firstTimeFinish = false;
    bool fromPlot = false;

    /// In place of the one before.
    void Register(std::function<void()> onChanged);
    void Fire() const { monitor.fireUpdate(); }
    void RevertStatus();

    static std::shared_ptr<const WorldMapCfg> CurChapter();
    /// An empty row for a chapter without one.
    static std::shared_ptr<const CopyChapterRewardCfg> ChapterRewardCfg();
    static int32_t TotalNum() { return ChapterRewardCfg()->totalNum; }
    /// What the chests that the player has opened have added to the bar.
    static int32_t CurNum();
    /// CurNum as a share of TotalNum, at most 1.
    static float Progress();
    static bool HeroCanSummon() { return CurNum() >= TotalNum(); }
    static int32_t TargetHeroModelId() { return ChapterRewardCfg()->modelId; }
    static bool OwnsTargetHero();
    /// True when there is no hero to gain.
    static bool TargetHeroGained() { return TargetHeroModelId() == 0 || OwnsTargetHero(); }
    /// What the chapter's chest adds.
    static std::optional<GiftCount> TargetItemInfo();
    /// Name of the hero or item.
    static std::string IconName();
    static GeneralBoxStatus ChestStatus();

private:
    ViewDataMonitor monitor;
};
