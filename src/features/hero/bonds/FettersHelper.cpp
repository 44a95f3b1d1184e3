/*
 * Gathers look-ups and text helpers that the bond classes and their screens share. They keep no
 * state and read the tables or the player's data at each call.
 */
#include "hero/bonds/FettersHelper.h"

#include "engine/ui/Label.h"
#include "playerdata/GameData.h"
#include "playerdata/tagItemData.h"
#include "playerdata/tagPlayerData.h"
#include "tables/CellParsers.h"
#include "util/CodeText.h"
#include "util/Numbers.h"

#include <fmt/format.h>

using CONFIG_HeroFetters::FettersBaseCfg;
using CONFIG_HeroFetters::FettersConditionCfg;

FettersConditionCfg::Pointer FettersHelper::GetFettersConditionCfgByIdAndLevel(int32_t id, int32_t level)
{
    // Goes through all rows and returns the first match; callers take null to mean that the level
    // doesn't exist.
    for (const auto& step : FettersConditionCfg::Values())
    {
        if (step->conditionId == id && step->conditionLevel == level)
        {
            return step;
        }
    }
    return nullptr;
}

std::vector<FettersBaseCfg::Pointer> FettersHelper::GetFettersBaseCfgListByHeroModelId(int32_t heroModelId)
{
    // The list is a copy, so erasing from it leaves the table whole.
    std::vector<FettersBaseCfg::Pointer> bonds = FettersBaseCfg::Values().ToList();
    std::erase_if(bonds, [heroModelId](const auto& bond) { return bond->heroModelId != heroModelId; });
    return bonds;
}

std::vector<int32_t> FettersHelper::ParseStr2List(const std::string& text)
{
    std::vector<int32_t> numbers;
    for (const std::string_view part : SplitCell(text, ','))
    {
        // "201001,0,202001" gives two numbers. As 0 never gets into the list, callers can use it
        // for "none".
        if (const int32_t number = ParseInt(part); number > 0)
        {
            numbers.push_back(number);
        }
    }
    return numbers;
}

std::shared_ptr<tagItemData> FettersHelper::GetMagicItemByModelId(int32_t modelId)
{
    // The carried weapon comes before those in the bag, so a player with several of one model sees
    // the one in use.
    const auto& carried = GameData::MainRole()->GetMagic();
    if (carried && carried->modelId == modelId)
    {
        return carried;
    }
    const auto owned = GameData::Instance().GetItemDataList(modelId);
    if (!owned.empty())
    {
        return owned.front();
    }
    // This item is only made for the caller and isn't added to the player's data here.
    const auto item = std::make_shared<tagItemData>();
    item->init(modelId);
    return item;
}

std::string FettersHelper::ChineseFetterFullLv()
{
    return Text(TextKey::BondLevelIsHighest);
}

std::string FettersHelper::Paint(std::string_view text, std::string_view color)
{
    // Marks inside the text are removed first, or they could change or end the colour midway. "攻击"
    // in `GrayColor` becomes "[898989]攻击[-]".
    return fmt::format("{}{}[-]", color, engine::Label::WithoutMarks(text));
}
