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

/// What the letter and the pop-up of a chapter's reward show. All of it follows from the chapter.
class CopyChapterRewardViewData
{
public:
    explicit CopyChapterRewardViewData(std::shared_ptr<const WorldMapCfg> chapter);

    const WorldMapCfg& CurChapter() const { return *m_chapter; }
    /// An empty row for a chapter without one.
    const CopyChapterRewardCfg& ChapterRewardCfg() const { return m_row; }

    /// How much the chests that the player has opened have added to the bar.
    int32_t CurNum() const;
    bool HeroCanSummon() const { return CurNum() >= m_row.totalNum; }
    /// True as well when there is no hero to gain.
    bool TargetHeroGained() const { return m_row.modelId == 0 || OwnsTargetHero(); }
    /// Whether he has the hero, if there is one.
    bool OwnsTargetHero() const;
    /// What the chapter's chest adds.
    std::optional<GiftCount> TargetItemInfo() const;
    /// Name of the hero or item.
    std::string IconName() const;
    GeneralBoxStatus ChestStatus() const;

private:
    std::shared_ptr<const WorldMapCfg> m_chapter;
    CopyChapterRewardCfg m_row;
};
