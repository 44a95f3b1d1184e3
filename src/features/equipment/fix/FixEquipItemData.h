#pragma once

#include "equipment/FixNormEquipDataItemHolder.h"
#include "equipment/fix/FixEquipTables.h"

#include <cstdint>
#include <memory>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

/// A fix-equip as its screen shows it: the record of when it was filled last, and what follows from the tables. So the
/// screens of a success still know what it was like before.
class FixEquipItemData
{
public:
    static constexpr int32_t MAX_STAR = 5;

    /// Attributes by their names for players, two at most: amounts, or hundredths of a percent.
    using PropertyList = std::vector<std::pair<std::string, int32_t>>;

    /// The index is its place among all pieces of the hero, those of the normal kind first.
    void UpdateByNormData(const FixNormEquipDataItem& item, int32_t index);
    void UpdateByExpData(const FixExpEquipDataItem& item, int32_t index);

    const std::string& ID() const { return m_item.id; }
    const std::string& CfgId() const { return m_item.cfgId; }
    const std::string& OwnerId() const { return m_item.ownerId; }
    int32_t Index() const { return m_Index; }
    int32_t CurrentLevel() const { return m_item.level; }
    int32_t Quality() const { return m_item.quality; }
    int32_t Star() const { return m_item.star; }
    bool IsNormEquip() const { return m_kind == FixEquipType::Normal; }
    FixEquipType Kind() const { return m_kind; }

    /// As its quality allows, but not above the main role's level.
    int32_t MaxLevel() const { return m_MaxLevel; }
    /// It is the quality that holds it there, not the main role's level.
    bool CanActiveQualityUpgrade() const { return m_CanActiveQualityUpgrade; }
    bool IsReachMaxLv() const { return CurrentLevel() == m_MaxLevel; }
    bool IsReachMaxStar() const { return Star() == MAX_STAR; }
    bool HasNextLevel() const;

    /// Its row; an empty one, whose id is 0, for a piece that the table lacks.
    const FixEquipCfg& EquipCfg() const { return *m_EquipCfg; }
    const std::string& IconPath() const { return Star() > 0 ? m_EquipCfg->awakenIconId : m_EquipCfg->iconId; }
    const std::string& Name() const { return Star() > 0 ? m_EquipCfg->awakenName : m_EquipCfg->name; }
    std::shared_ptr<const FixEquipQualityCfg> QualityCfg() const;
    /// Gold for giving up a star.
    int32_t GetStarLvCost() const;
    /// Items for the next star, "805301:10;805001:5".
    std::string GetConsumeItemDataForStar() const;

    const PropertyList& GetPropertyList() const { return m_PropertyList; }
    /// What it would have at another level, quality or star.
    PropertyList PropertyListAt(int32_t level, int32_t quality, int32_t star) const;
    PropertyList PlusNextStarPropertyList() const { return PropertyListAt(CurrentLevel(), Quality(), Star() + 1); }
    PropertyList PlusNextQualityPropertyList() const { return PropertyListAt(CurrentLevel(), Quality() + 1, Star()); }
    /// Adds what a level gives by itself.
    void AddLvPropertyList(int32_t level, PropertyList& list) const;
    /// Adds a row's text, "生命_120;暴击_5", of which two entries count. A third attribute finds no room.
    static void UpdatePropertyList(std::string_view text, PropertyList& list);
    /// "生命:+120", or "生命:+1.5%" for the kind that adds shares.
    static std::string LineOf(const PropertyList::value_type& property, FixEquipType kind);

    // --- of the kind that eats

    /// Whose items it takes.
    int32_t ConsumeItemType() const;
    /// Within its level, with what is chosen and not sent yet.
    int64_t Exp() const { return m_item.exp + m_AddExp; }
    int64_t AddExp() const { return m_AddExp; }
    void CleanAddExp() { m_AddExp = 0; }
    void PlusExp(int64_t value) { m_AddExp += value; }

private:
    void Update(int32_t index);

    FixExpEquipDataItem m_item;
    FixEquipType m_kind = FixEquipType::Normal;
    int32_t m_Index = 0;
    int32_t m_MaxLevel = 0;
    bool m_CanActiveQualityUpgrade = false;
    int64_t m_AddExp = 0;
    PropertyList m_PropertyList;
    std::shared_ptr<const FixEquipCfg> m_EquipCfg = std::make_shared<FixEquipCfg>();
};
