#pragma once

#include "campaign/CopyChapterRewardCfg.h"
#include "vip/ComGiftCfg.h"

#include <cstdint>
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

/// What the letter and the pop-up of a chapter's reward show. All of it follows from the chapter on the map.
namespace CopyChapterRewardViewData
{
/// None before the player has been at the map.
std::shared_ptr<const WorldMapCfg> CurChapter();
/// An empty row for a chapter without one.
CopyChapterRewardCfg ChapterRewardCfg();

/// How much the chests that the player has opened have added to the bar.
int32_t CurNum();
bool HeroCanSummon();
/// True as well when there is no hero to gain.
bool TargetHeroGained();
/// Whether he has the hero, if there is one.
bool OwnsTargetHero();
/// What the chapter's chest adds.
std::optional<GiftCount> TargetItemInfo();
/// Name of the hero or item.
std::string IconName();
GeneralBoxStatus ChestStatus();
} // namespace CopyChapterRewardViewData
