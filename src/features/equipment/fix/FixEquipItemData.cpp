/*
 * Turns a server record and a place into what the screens show. Both update methods copy the
 * record and set the kind before Update looks up the row and works out the caps and the
 * attributes, since the kind picks the tables. These results are stored and stay as they are until
 * the next update, while lists for another level, quality or star are computed on each call.
 */
#include "equipment/fix/FixEquipItemData.h"

#include "playerdata/GameData.h"
#include "playerdata/tagPlayerData.h"
#include "tables/CellParsers.h"
#include "tables/items/ItemCfg.h"
#include "util/Numbers.h"

#include <algorithm>
#include <fmt/format.h>

void FixEquipItemData::UpdateByNormData(const FixNormEquipDataItem& item, int32_t index)
{
    // Assigns only the part that both kinds of record share; the exp in m_item keeps its former
    // value.
    static_cast<FixNormEquipDataItem&>(m_item) = item;
    m_kind = FixEquipType::Normal;
    Update(index);
}

void FixEquipItemData::UpdateByExpData(const FixExpEquipDataItem& item, int32_t index)
{
    m_item = item;
    m_kind = FixEquipType::Exp;
    // The record brings its own exp, and what was chosen before would otherwise be counted on top
    // of it.
    m_AddExp = 0;
    Update(index);
}

void FixEquipItemData::Update(int32_t index)
{
    const auto row = FixEquipCfgHelper::Instance().GetCfg(m_item.cfgId);
    // An empty row stands in for a missing one, so m_EquipCfg can be dereferenced without a check.
    m_EquipCfg = row ? row : std::make_shared<FixEquipCfg>();
    m_Index = index;
    const int32_t highest = FixEquipPlans::GetUpgradeNeedLv(m_kind, m_EquipCfg->qualityPlanId, Quality());
    const int32_t ownLevel = GameData::MainRole()->Level();
    // If the quality allows 40 and the main role is at 35, the cap is 35 and the quality is not
    // what holds the piece. With the main role at 40 the cap is 40 and the next quality is what it
    // needs.
    m_MaxLevel = std::min(highest, ownLevel);
    m_CanActiveQualityUpgrade = ownLevel >= highest;
    m_PropertyList = PropertyListAt(CurrentLevel(), Quality(), Star());
}

bool FixEquipItemData::HasNextLevel() const
{
    return IsNormEquip() ? FixNormEquipCostData::HasNextLevel(m_EquipCfg->levelCostPlanId, CurrentLevel())
                         : FixExpEquipCostData::HasNextLevel(m_EquipCfg->levelCostPlanId, CurrentLevel());
}

std::shared_ptr<const FixEquipQualityCfg> FixEquipItemData::QualityCfg() const
{
    return FixEquipPlans::GetQualityCfg(m_kind, m_EquipCfg->qualityPlanId, Quality());
}

int32_t FixEquipItemData::GetStarLvCost() const
{
    return FixEquipPlans::GetStarLvDownCost(m_kind, m_EquipCfg->starPlanId, Star());
}

std::string FixEquipItemData::GetConsumeItemDataForStar() const
{
    return FixEquipPlans::GetConsumeItemData(m_kind, m_EquipCfg->starPlanId, Star());
}

int32_t FixEquipItemData::ConsumeItemType() const
{
    constexpr int32_t LeftPlace = 4;
    // The place alone decides, not the piece's row, so the index must count all pieces of the
    // hero.
    return static_cast<int32_t>(m_Index == LeftPlace ? ConsumeType::CONSUME_TYPE_FORGE_STONE
                                                     : ConsumeType::CONSUME_TYPE_FORGE_SOUL);
}

// --- attributes

FixEquipItemData::PropertyList FixEquipItemData::PropertyListAt(int32_t level, int32_t quality, int32_t star) const
{
    PropertyList list;
    // The order matters, as the first two names take all the room: if the level gives A and B, a C
    // from the star is dropped. A missing row adds nothing.
    AddLvPropertyList(level, list);
    if (const auto row = FixEquipPlans::GetQualityCfg(m_kind, m_EquipCfg->qualityPlanId, quality))
    {
        UpdatePropertyList(FixEquipPlans::AttributesOf(m_kind, *row), list);
    }
    if (const auto row = FixEquipPlans::GetStarCfg(m_kind, m_EquipCfg->starPlanId, star))
    {
        UpdatePropertyList(FixEquipPlans::AttributesOf(m_kind, *row), list);
    }
    return list;
}

void FixEquipItemData::AddLvPropertyList(int32_t level, PropertyList& list) const
{
    if (const auto row = FixEquipPlans::GetLevelCfg(m_kind, m_EquipCfg->levelPlanId, level))
    {
        UpdatePropertyList(FixEquipPlans::AttributesOf(m_kind, *row), list);
    }
}

// Adds to what the list holds: "生命_120;暴击_5" on a list with 生命 100 gives 生命 220 and 暴击 5.
void FixEquipItemData::UpdatePropertyList(std::string_view text, PropertyList& list)
{
    constexpr size_t Most = 2;
    std::vector<std::string_view> entries = SplitCell(text, ';');
    // Cut before parsing, so a malformed entry among the first two still uses up its place and a
    // third does not move up.
    entries.resize(std::min(entries.size(), Most));
    for (const std::string_view entry : entries)
    {
        const std::vector<std::string_view> parts = SplitCell(entry, '_');
        if (parts.size() != 2)
        {
            continue;
        }
        const auto known = std::ranges::find(list, parts[0], &PropertyList::value_type::first);
        if (known != list.end())
        {
            // A known name is summed up even when the list is full; only new names need room.
            known->second += ParseInt(parts[1]);
        }
        else if (list.size() < Most)
        {
            list.emplace_back(parts[0], ParseInt(parts[1]));
        }
    }
}

std::string FixEquipItemData::LineOf(const PropertyList::value_type& property, FixEquipType kind)
{
    const auto& [name, value] = property;
    // Dividing as float keeps the fraction: 150 becomes 1.5%, where whole numbers would give 1.
    return kind == FixEquipType::Normal ? fmt::format("{}:+{}", name, value)
                                        : fmt::format("{}:+{}%", name, ToText(static_cast<float>(value) / 100));
}
