/*
 * Works out what the letter and the pop-up show from a chapter, its reward row and the player's
 * records. The constructor looks up the row once, while the other answers are computed anew at
 * each call, so they follow records that change meanwhile. Of each chest only the first item
 * counts, both for the bar and for the icon.
 */
#include "campaign/CopyChapterRewardViewData.h"

#include "campaign/CopyDataMgr.h"
#include "campaign/WorldMapCfgHelper.h"
#include "hero/RoleCfgHelper.h"
#include "playerdata/GameData.h"
#include "playerdata/tagRoleData.h"
#include "tables/items/ItemCfg.h"
#include "tables/items/ItemCfgHelper.h"
#include "tables/role/RoleCfg.h"
#include "util/Numbers.h"

namespace
{

// None if the gift row is missing or lists no items.
std::optional<GiftCount> FirstInChestOf(const WorldMapCfg& chapter)
{
    const auto gift = ComGiftCfgHelper::Instance().GetCfg(std::to_string(chapter.godBoxID));
    const std::vector<GiftCount> items = gift ? gift->GiftList() : std::vector<GiftCount>();
    return items.empty() ? std::nullopt : std::optional(items.front());
}

} // namespace

CopyChapterRewardViewData::CopyChapterRewardViewData(std::shared_ptr<const WorldMapCfg> chapter)
    : m_chapter(std::move(chapter))
{
    // The chapter is read at once and by nearly every method later, so it must not be null.
    if (const auto row = CopyChapterRewardCfgHelper::Instance().GetCfg(std::to_string(m_chapter->chapterRewardCfgId)))
    {
        m_row = *row;
    }
}

int32_t CopyChapterRewardViewData::CurNum() const
{
    int32_t sum = 0;
    for (const int32_t mapId : m_row.MapIds())
    {
        // A chest that is ready but not taken adds nothing: of three chapters with 10 each, two of
        // them taken, the sum is 20.
        const bool isTaken = CopyDataMgr::Instance().GetMapRecord(mapId)->receiveChapterReward;
        const auto chapter = isTaken ? WorldMapCfgHelper::Instance().GetCfg(mapId) : nullptr;
        const auto item = chapter ? FirstInChestOf(*chapter) : std::nullopt;
        sum += item ? item->count : 0;
    }
    return sum;
}

bool CopyChapterRewardViewData::OwnsTargetHero() const
{
    // False without a hero, where TargetHeroGained says true.
    return m_row.modelId != 0 && GameData::Instance().GetHeroByModelID(m_row.modelId) != nullptr;
}

std::optional<GiftCount> CopyChapterRewardViewData::TargetItemInfo() const
{
    return FirstInChestOf(*m_chapter);
}

std::string CopyChapterRewardViewData::IconName() const
{
    if (m_row.modelId != 0)
    {
        const auto hero = RoleCfgHelper::GetByModelId(m_row.modelId);
        return hero ? hero->name : "";
    }
    const auto target = TargetItemInfo();
    const auto item = target ? ItemCfgHelper::GetConfig(ParseInt(target->giftId)) : nullptr;
    return item ? item->name : "";
}

GeneralBoxStatus CopyChapterRewardViewData::ChestStatus() const
{
    CopyDataMgr& progress = CopyDataMgr::Instance();
    // Asked first, because a finished chapter whose chest is taken would otherwise come out as
    // CanGain.
    if (progress.GetMapRecord(m_chapter->id)->receiveChapterReward)
    {
        return GeneralBoxStatus::Gained;
    }
    return progress.IsFinishMap(m_chapter->id) ? GeneralBoxStatus::CanGain : GeneralBoxStatus::CanNotGain;
}
