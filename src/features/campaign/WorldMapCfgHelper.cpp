/*
 * Loads the chapters of the world map once, in the constructor, and answers questions about them
 * by searching that list. For each row it reports level ids that have no row, collects the levels
 * of the chapter's own type and splits the reward texts. Mismatches found on the way are logged
 * and loading goes on. Chapters and gift boxes that can't be found give null, 0 or an empty list.
 */
#include "campaign/WorldMapCfgHelper.h"

#include "campaign/CopyCfgHelper.h"
#include "engine/base/Log.h"
#include "tables/items/ItemCfg.h"
#include "tables/items/ItemCfgHelper.h"
#include "util/MathUtils.h"
#include "util/Numbers.h"
#include "util/StringUtils.h"

#include <algorithm>

namespace
{

/// A mistyped first or last id lacks millions: only the first few have a box and a line each.
void TellOfMissingLevels(const WorldMapCfg& chapter)
{
    constexpr int32_t MostBoxes = 10;
    const CopyCfgHelper& rows = CopyCfgHelper::Instance();
    // 64 bits, so that ++id can step past an endLevelId at the top of the int32_t range and end
    // the loop.
    int64_t id = chapter.startLevelId;
    for (int32_t boxes = 0; id <= chapter.endLevelId && boxes < MostBoxes; ++id)
    {
        if (!rows.GetCopyCfg(static_cast<int32_t>(id)))
        {
            engine::Log::Error("配置表错误!不存在副本id: {}", id);
            ++boxes;
        }
    }
    // True only when the boxes ran out before the range did. If id is then 1011 and the chapter
    // ends at 2000, 990 ids remain; with 40 rows among them, 950 are missing and share one line.
    if (id <= chapter.endLevelId)
    {
        const auto others = rows.GetCopyCfgs(static_cast<int32_t>(id), chapter.endLevelId);
        const int64_t missing = chapter.endLevelId - id + 1 - std::ssize(others);
        if (missing > 0)
        {
            engine::Log::Error("配置表错误!不存在副本id: {} - {} ({}个)", id, chapter.endLevelId, missing);
        }
    }
}

std::vector<std::shared_ptr<const CopyCfg>> LevelsOf(const WorldMapCfg& chapter)
{
    auto levels = CopyCfgHelper::Instance().GetCopyCfgs(chapter.startLevelId, chapter.endLevelId);
    std::erase_if(levels,
                  [&](const auto& level)
                  {
                      // A level of another type is logged and dropped, so the chapter's list holds
                      // only its own type.
                      const bool isOther = level->levelType != chapter.levelType;
                      if (isOther)
                      {
                          engine::Log::Error("配置表错误!副本类型和地图类型不符: {}", level->levelID);
                      }
                      return isOther;
                  });
    return levels;
}

std::vector<int32_t> NumbersIn(const std::string& text)
{
    std::vector<int32_t> numbers;
    for (const std::string& number : StringUtils::Split(text, WorldMapCfgHelper::SPLIT))
    {
        numbers.push_back(ParseInt(number));
    }
    return numbers;
}

} // namespace

WorldMapCfgHelper::WorldMapCfgHelper()
{
    for (const auto& row : CfgCsvHelper::loadList<WorldMapCfg>(ConfigMgr::Instance().m_map))
    {
        // The lists are filled in a copy, while the loaded row stays as it was read.
        const auto chapter = std::make_shared<WorldMapCfg>(*row);
        TellOfMissingLevels(*row);
        chapter->list = LevelsOf(*row);
        chapter->listReward = StringUtils::Split(row->rewardGain, SPLIT);
        chapter->rewardStarList = NumbersIn(row->rewardStar);
        m_chapters.push_back(chapter);
    }
}

WorldMapCfgHelper::Pointer WorldMapCfgHelper::GetCfg(int32_t mapId) const
{
    const auto found = std::ranges::find(m_chapters, mapId, [](const Pointer& chapter) { return chapter->id; });
    return found == m_chapters.end() ? nullptr : *found;
}

int32_t WorldMapCfgHelper::GetNextOrPrevID(const WorldMapCfg& chapter, int32_t nextOrPrev) const
{
    std::vector<int32_t> ids;
    for (const Pointer& other : GetWorldMapList(chapter.levelType))
    {
        ids.push_back(other->id);
    }
    MathUtil::BubbleSort(ids);
    const auto own = std::ranges::find(ids, chapter.id);
    // nextOrPrev is a step along the sorted ids. With 3, 7, 9 and chapter 7, 1 gives 9 and -1
    // gives 3; a step of 1 from 9 leaves the list and gives 0. A chapter that isn't listed counts
    // as index -1, so a step of 1 gives the first id.
    const auto wanted = (own == ids.end() ? -1 : own - ids.begin()) + nextOrPrev;
    return wanted >= 0 && wanted < std::ssize(ids) ? ids[wanted] : 0;
}

WorldMapCfgHelper::Pointer WorldMapCfgHelper::GetSameMap(const WorldMapCfg& chapter, int32_t levelType) const
{
    // Chapters of one group are the same map in different level types; asking for the chapter's
    // own type can return the chapter itself.
    const auto found = std::ranges::find_if(m_chapters, [&](const Pointer& other)
                                            { return other->group == chapter.group && other->levelType == levelType; });
    return found == m_chapters.end() ? nullptr : *found;
}

WorldMapCfgHelper::Pointer WorldMapCfgHelper::GetDefaultWorldMapCfg(int32_t levelType) const
{
    const std::vector<Pointer> chapters = GetWorldMapList(levelType);
    // The lowest id is the default; a type without chapters gives null.
    const auto first = std::ranges::min_element(chapters, {}, [](const Pointer& chapter) { return chapter->id; });
    return first == chapters.end() ? nullptr : *first;
}

std::vector<WorldMapCfgHelper::Pointer> WorldMapCfgHelper::GetWorldMapList(int32_t levelType) const
{
    std::vector<Pointer> chapters;
    std::ranges::copy_if(m_chapters, std::back_inserter(chapters),
                         [&](const Pointer& chapter) { return chapter->levelType == levelType; });
    return chapters;
}

std::vector<ItemVo> WorldMapCfgHelper::GetGiftList(const WorldMapCfg& chapter, int32_t box) const
{
    // Boxes count from 1: box 2 reads listReward[1], which holds the id of a gift and not the
    // items themselves.
    const bool isThere = box >= 1 && box <= std::ssize(chapter.listReward);
    const auto gift = isThere ? GiftCfgHelper::Instance().GetCfg(ParseInt(chapter.listReward[box - 1])) : nullptr;
    return gift ? DepartStringToItemInfoList(gift->reward) : std::vector<ItemVo>();
}

std::vector<ItemVo> WorldMapCfgHelper::DepartStringToItemInfoList(const std::string& gift)
{
    std::vector<ItemVo> items;
    for (const std::string& entry : StringUtils::Split(gift, SPLIT))
    {
        const std::vector<std::string> parts = StringUtils::Split(entry, ':');
        const int32_t id = ParseInt(parts[0]);
        if (const std::shared_ptr<const BaseItemCfg> row = ItemCfgHelper::GetConfig(id))
        {
            // An entry "1001:5" gives item 1001 with a count of 5, and a bare "1001" a count of 0.
            // An id without a row is logged and left out, and the other entries still count.
            items.push_back({row, {.itemID = id, .itemNum = parts.size() > 1 ? ParseInt(parts[1]) : 0}});
        }
        else
        {
            engine::Log::Error("物品出错 ID : {}", id);
        }
    }
    return items;
}
