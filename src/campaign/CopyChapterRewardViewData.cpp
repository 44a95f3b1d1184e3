/*
 * Works out the state of the chapter reward from the tables and the player's progress, and stores
 * nothing of its own. Every query starts from the chapter that the map shows now, so answers
 * change when the player turns to another one. The count adds up chests already taken, and the
 * summon and hero checks build on it and on the reward's row.
 */
#include "campaign/CopyChapterRewardViewData.h"

#include "campaign/CopyDataMgr.h"
#include "campaign/MainCopyLogic.h"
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

// Only the first item of a chest counts towards the reward. Without a gift row, or with an empty
// one, there is no value.
std::optional<GiftCount> FirstInChestOf(const WorldMapCfg& chapter)
{
    const auto gift = ComGiftCfgHelper::Instance().GetCfg(std::to_string(chapter.godBoxID));
    const std::vector<GiftCount> items = gift ? gift->GiftList() : std::vector<GiftCount>();
    return items.empty() ? std::nullopt : std::optional(items.front());
}

} // namespace

std::shared_ptr<const WorldMapCfg> CopyChapterRewardViewData::CurChapter()
{
    return MainCopyLogic::GetCurWorldMapCfg();
}

CopyChapterRewardCfg CopyChapterRewardViewData::ChapterRewardCfg()
{
    const auto chapter = CurChapter();
    const auto row =
        chapter ? CopyChapterRewardCfgHelper::Instance().GetCfg(std::to_string(chapter->chapterRewardCfgId)) : nullptr;
    // Gives a copy, or a default row when the chapter or its row is missing, so callers need no
    // null check.
    return row ? *row : CopyChapterRewardCfg();
}

int32_t CopyChapterRewardViewData::CurNum()
{
    int32_t sum = 0;
    for (const int32_t mapId : ChapterRewardCfg().MapIds())
    {
        // Chests not yet taken add nothing: with 10 and 20 in taken chests and 30 in one still
        // closed, the sum is 30.
        const bool isTaken = CopyDataMgr::Instance().GetMapRecord(mapId)->receiveChapterReward;
        const auto chapter = isTaken ? WorldMapCfgHelper::Instance().GetCfg(mapId) : nullptr;
        const auto item = chapter ? FirstInChestOf(*chapter) : std::nullopt;
        sum += item ? item->count : 0;
    }
    return sum;
}

bool CopyChapterRewardViewData::HeroCanSummon()
{
    return CurNum() >= ChapterRewardCfg().totalNum;
}

bool CopyChapterRewardViewData::TargetHeroGained()
{
    // A reward without a hero counts as gained, which keeps OnChestClick from offering a summon.
    return ChapterRewardCfg().modelId == 0 || OwnsTargetHero();
}

bool CopyChapterRewardViewData::OwnsTargetHero()
{
    const int32_t model = ChapterRewardCfg().modelId;
    return model != 0 && GameData::Instance().GetHeroByModelID(model) != nullptr;
}

std::optional<GiftCount> CopyChapterRewardViewData::TargetItemInfo()
{
    const auto chapter = CurChapter();
    return chapter ? FirstInChestOf(*chapter) : std::nullopt;
}

std::string CopyChapterRewardViewData::IconName()
{
    // The hero's name goes before the item's. If his model has no config the name is empty; it
    // does not fall back to the item.
    if (const int32_t model = ChapterRewardCfg().modelId)
    {
        const auto hero = RoleCfgHelper::GetByModelId(model);
        return hero ? hero->name : "";
    }
    const auto target = TargetItemInfo();
    // The gift id is text and the item table is searched by number, hence the parsing.
    const auto item = target ? ItemCfgHelper::GetConfig(ParseInt(target->giftId)) : nullptr;
    return item ? item->name : "";
}

GeneralBoxStatus CopyChapterRewardViewData::ChestStatus()
{
    const auto chapter = CurChapter();
    CopyDataMgr& progress = CopyDataMgr::Instance();
    // No chapter counts as Gained, so a tap cannot lead to a request without a map id. Taken is
    // tested before finished, since a finished chapter would otherwise offer its chest again.
    if (!chapter || progress.GetMapRecord(chapter->id)->receiveChapterReward)
    {
        return GeneralBoxStatus::Gained;
    }
    return progress.IsFinishMap(chapter->id) ? GeneralBoxStatus::CanGain : GeneralBoxStatus::CanNotGain;
}
