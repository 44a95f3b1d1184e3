#pragma once

#include "tables/GeneratedTable.h"
#include "tables/TaoistMagic/TaoistMagicFormula.h"
#include "util/GameTypes.h"

#include <map>

// Taoist arts: the player practises them level by level for coins, now and then several levels at once.

namespace CONFIG_TaoistMagic
{

/// What a practice costs at a level of a plan, and which critical plans apply there.
struct TaoistConsumeCfg : GeneratedTable<TaoistConsumeCfg, int32_t>
{
    static constexpr TableInfo Info{.path = "Assets/Config/TaoistMagic/TaoistConsumeCfg.csv", .capacity = 184};
    int32_t key = 0;
    int32_t consumeId = 0; // the plan
    int32_t skillLevel = 0;
    int32_t coinCount = 0;
    std::string criticalPlans; // "1|3"

    static constexpr int32_t initLevel = 1; // of every art

    const std::vector<int32_t>& getSeqList() const { return m_seqList; }
    /// The highest level of a plan; 0 for an unknown one.
    static int32_t getMaxLevel(int32_t consumeId);
    static Pointer getCfg(int32_t consumeId, int32_t level);
    /// -1 where a plan has no such level.
    static int32_t getConsumeCoin(int32_t consumeId, int32_t level);
    /// Empty where a plan has no such level.
    static std::vector<int32_t> getCriticalPlanIdList(int32_t consumeId, int32_t level);

    void WhenConstructed();
    struct Index
    {
        explicit Index(const Rows& rows);
        std::map<std::pair<int32_t, int32_t>, Pointer> byPlanAndLevel;
        std::map<int32_t, int32_t> maxLevels;
    };

private:
    std::vector<int32_t> m_seqList;
};
RECORD_FIELDS(TaoistConsumeCfg, key, consumeId, skillLevel, coinCount, criticalPlans)

/// An art. The pages stand in the file in the order in which they open.
struct TaoistMagicCfg : GeneratedTable<TaoistMagicCfg, int32_t>
{
    static constexpr TableInfo Info{
        .path = "Assets/Config/TaoistMagic/TaoistMagicCfg.csv", .capacity = 19, .remarks = "remarks"};
    int32_t key = 0;
    std::string skillName;
    int32_t tagNum = 0;    // its page, from 1
    int32_t openLevel = 0; // of the player's character; that of a page's first art opens the page
    int32_t order = 0;     // on its page
    std::string skillIcon;
    std::string attribute;
    std::string formulaParam; // "攻击_10|5|2|1;生命_100|20|0|0"
    std::string formulaPrecentParam;
    AttrValueType attrValueType{};
    int32_t consumeId = 0;
    eSpecialItemId coinType{};

    /// The formulas by attribute, in the order of the cell.
    using FormulaMap = std::vector<std::pair<std::string, TaoistMagicFormula>>;
    const FormulaMap& getFormulaMap() const { return m_attrFormulaMap; }

    // The look-ups below answer 0 or nothing for an unknown art or page.

    static int32_t getMaxCfgLevel(int32_t skillId);
    /// -1 for a level that the art can't reach.
    static int32_t getConsumeCoin(int32_t skillId, int32_t level);
    /// What the art gives at a level: attributes and their values, in the order of the cell.
    static std::vector<std::pair<std::string, int32_t>> GetAttrString(int32_t skillId, int32_t level);
    static std::vector<int32_t> findSeqPlanIdList(int32_t skillId, int32_t level);
    /// The same, with a line in the log for an unknown art.
    static std::vector<int32_t> getCriticalPlanIdList(int32_t taoistID, int32_t level);
    static int32_t getTotalPage();
    /// A page's arts by their order.
    static std::vector<Pointer> getCfgByPage(int32_t pageNum);
    static int32_t getOpenLevel(int32_t pageNum);
    /// The last page that the player's character has reached.
    static int32_t GetOpenPange();

    void WhenConstructed();
    struct Index
    {
        explicit Index(const Rows& rows);

        struct Page
        {
            int32_t number = 0;
            int32_t openLevel = 0;
            std::map<int32_t, Pointer> arts; // by order
        };
        std::vector<Page> pages;
        const Page* Find(int32_t number) const;
    };

private:
    FormulaMap m_attrFormulaMap;
};
RECORD_FIELDS(TaoistMagicCfg, key, skillName, tagNum, openLevel, order, skillIcon, attribute, formulaParam,
              formulaPrecentParam, attrValueType, consumeId, coinType)

/// The outcomes of practices, one after the other: levels gained.
struct TaoistCriticalPlanCfg : GeneratedTable<TaoistCriticalPlanCfg, int32_t>
{
    static constexpr TableInfo Info{
        .path = "Assets/Config/TaoistMagic/TaoistCriticalPlanCfg.csv", .capacity = 10, .remarks = "remarks"};
    int32_t key = 0;
    std::string sequence; // "0,0,2,0,3"

    const std::vector<int32_t>& getPlans() const { return m_plans; }
    void WhenConstructed();

private:
    std::vector<int32_t> m_plans;
};
RECORD_FIELDS(TaoistCriticalPlanCfg, key, sequence)

/// The sprite that shows an outcome.
struct TaoistCriticalCfg : GeneratedTable<TaoistCriticalCfg, int32_t>
{
    static constexpr TableInfo Info{
        .path = "Assets/Config/TaoistMagic/TaoistCriticalCfg.csv", .capacity = 8, .remarks = "remarks"};
    int32_t key = 0;
    std::string spriteName;
};
RECORD_FIELDS(TaoistCriticalCfg, key, spriteName)

} // namespace CONFIG_TaoistMagic
