/*
 * Prepares the tables of the Taoist arts for lookup and answers questions about them.
 * WhenConstructed parses the list columns of a single row; the Index constructors then group the
 * finished rows, by plan and level or by page. Questions about an art find its row first and pass
 * its consumeId on to TaoistConsumeCfg, where costs, highest levels and critical plans are kept
 * per level.
 */
#include "tables/TaoistMagic/TaoistTables.h"

#include "engine/base/Log.h"
#include "tables/CellParsers.h"
#include "tables/TableHooks.h"
#include "tables/TaoistMagic/SeqPlanHelper.h"
#include "util/StringUtils.h"

#include <algorithm>
#include <stdexcept>

namespace CONFIG_TaoistMagic
{

void TaoistConsumeCfg::WhenConstructed()
{
    m_seqList = ParserExtesion::ParseIntList(criticalPlans, '|');
}

TaoistConsumeCfg::Index::Index(const Rows& rows)
{
    for (const Pointer& row : rows)
    {
        // The first row of a plan and level stays; a repeat is only logged, and can't change the
        // maximum below, since its level has been counted already.
        if (!byPlanAndLevel.try_emplace({row->consumeId, row->skillLevel}, row).second)
        {
            engine::Log::Error("{}: row {} repeats level {} of plan {}", Info.path, row->key, row->skillLevel,
                               row->consumeId);
        }
        // A plan's first row enters its own level, and later ones can only raise it: levels 3, 1,
        // 5 leave 3, 3, 5. Rows may therefore come in any order.
        int32_t& maxLevel = maxLevels.try_emplace(row->consumeId, row->skillLevel).first->second;
        maxLevel = std::max(maxLevel, row->skillLevel);
    }
}

int32_t TaoistConsumeCfg::getMaxLevel(int32_t consumeId)
{
    const auto index = LoadedIndex();
    const auto found = index->maxLevels.find(consumeId);
    return found != index->maxLevels.end() ? found->second : 0;
}

TaoistConsumeCfg::Pointer TaoistConsumeCfg::getCfg(int32_t consumeId, int32_t level)
{
    const auto index = LoadedIndex();
    const auto found = index->byPlanAndLevel.find({consumeId, level});
    return found != index->byPlanAndLevel.end() ? found->second : nullptr;
}

int32_t TaoistConsumeCfg::getConsumeCoin(int32_t consumeId, int32_t level)
{
    const Pointer row = getCfg(consumeId, level);
    // -1 marks a missing row, so that it differs from a cost of 0.
    return row ? row->coinCount : -1;
}

std::vector<int32_t> TaoistConsumeCfg::getCriticalPlanIdList(int32_t consumeId, int32_t level)
{
    const Pointer row = getCfg(consumeId, level);
    return row ? row->getSeqList() : std::vector<int32_t>();
}

void TaoistMagicCfg::WhenConstructed()
{
    // Entries are parted by ';', name and numbers by '_', the numbers by '|'. "a_100|10|5|2" gives
    // a 100 at level 1, then 110, 125, 140 and 160 at level 5.
    for (const auto& entry : StringExtension::SplitToTupleArr(formulaParam, ';', '_'))
    {
        const auto& [attribute, parameters] = entry.value();
        const std::vector<int32_t> numbers = ParserExtesion::ParseIntList(parameters, '|');
        // Fewer than four numbers make at() throw, and Create throws for a negative one; numbers
        // after the fourth are ignored.
        const auto formula = TaoistMagicFormula::Create(numbers.at(0), numbers.at(1), numbers.at(2), numbers.at(3));
        // The first formula of an attribute wins. The list keeps the order of the column, which
        // GetAttrString passes on.
        if (std::none_of(m_attrFormulaMap.begin(), m_attrFormulaMap.end(),
                         [&](const auto& known) { return known.first == attribute; }))
        {
            m_attrFormulaMap.emplace_back(attribute, formula);
        }
    }
}

TaoistMagicCfg::Index::Index(const Rows& rows)
{
    for (const Pointer& row : rows)
    {
        // Pages stand in the order in which their first arts appear in the file, not by number;
        // GetOpenPange depends on this order.
        auto page =
            std::find_if(pages.begin(), pages.end(), [&](const Page& each) { return each.number == row->tagNum; });
        if (page == pages.end())
        {
            page = pages.insert(pages.end(), Page{row->tagNum, row->openLevel, {}});
        }
        // The page keeps the level of its first art; one that differs is logged but still placed
        // on the page.
        if (page->openLevel != row->openLevel)
        {
            engine::Log::Error("{}: page {} opens at level {}, its art {} at {}", Info.path, page->number,
                               page->openLevel, row->key, row->openLevel);
        }
        // Two arts of a page can't share an order: the later one is logged and left out, so
        // getCfgByPage won't return it, though GetByKey still finds it.
        if (!page->arts.try_emplace(row->order, row).second)
        {
            engine::Log::Error("{}: art {} has the place of another on page {}", Info.path, row->key, page->number);
        }
    }
}

const TaoistMagicCfg::Index::Page* TaoistMagicCfg::Index::Find(int32_t number) const
{
    const auto page = std::find_if(pages.begin(), pages.end(), [&](const Page& each) { return each.number == number; });
    // Points into pages, so callers must hold the index for as long as they use the result.
    return page != pages.end() ? &*page : nullptr;
}

int32_t TaoistMagicCfg::getMaxCfgLevel(int32_t skillId)
{
    const Pointer art = GetByKey(skillId);
    return art ? TaoistConsumeCfg::getMaxLevel(art->consumeId) : 0;
}

int32_t TaoistMagicCfg::getConsumeCoin(int32_t skillId, int32_t level)
{
    const Pointer art = GetByKey(skillId);
    // An unknown art costs 0, but a known one without a row for this level passes on the -1 of
    // TaoistConsumeCfg.
    return art ? TaoistConsumeCfg::getConsumeCoin(art->consumeId, level) : 0;
}

std::vector<std::pair<std::string, int32_t>> TaoistMagicCfg::GetAttrString(int32_t skillId, int32_t level)
{
    std::vector<std::pair<std::string, int32_t>> values;
    if (const Pointer art = GetByKey(skillId))
    {
        for (const auto& [attribute, formula] : art->m_attrFormulaMap)
        {
            values.emplace_back(attribute, formula.getValue(level));
        }
    }
    return values;
}

std::vector<int32_t> TaoistMagicCfg::findSeqPlanIdList(int32_t skillId, int32_t level)
{
    const Pointer art = GetByKey(skillId);
    return art ? TaoistConsumeCfg::getCriticalPlanIdList(art->consumeId, level) : std::vector<int32_t>();
}

std::vector<int32_t> TaoistMagicCfg::getCriticalPlanIdList(int32_t taoistID, int32_t level)
{
    // Only adds a log entry; findSeqPlanIdList then returns an empty list for the unknown art.
    if (!GetByKey(taoistID))
    {
        engine::Log::Error("cannot parse TaoistMagicCfg by taoistID:{}", taoistID);
    }
    return findSeqPlanIdList(taoistID, level);
}

int32_t TaoistMagicCfg::getTotalPage()
{
    return static_cast<int32_t>(LoadedIndex()->pages.size());
}

std::vector<TaoistMagicCfg::Pointer> TaoistMagicCfg::getCfgByPage(int32_t pageNum)
{
    const auto index = LoadedIndex();
    std::vector<Pointer> arts;
    if (const Index::Page* page = index->Find(pageNum))
    {
        for (const auto& [order, art] : page->arts)
        {
            arts.push_back(art);
        }
    }
    return arts;
}

int32_t TaoistMagicCfg::getOpenLevel(int32_t pageNum)
{
    const auto index = LoadedIndex();
    const Index::Page* page = index->Find(pageNum);
    return page ? page->openLevel : 0;
}

int32_t TaoistMagicCfg::GetOpenPange()
{
    const auto index = LoadedIndex();
    const auto role = TableHooks::Instance().mainRole();
    int32_t open = 0;
    for (const Index::Page& page : index->pages)
    {
        // Stops at the first page that is still closed, so a later page with a lower level isn't
        // reached. With pages 1, 2, 3 opening at 10, 20, 30, a role of level 25 gets 2. Without a
        // role the result stays 0.
        if (!role || role->level < page.openLevel)
        {
            break;
        }
        open = page.number;
    }
    return open;
}

void TaoistCriticalPlanCfg::WhenConstructed()
{
    // Parted by commas here, while criticalPlans in TaoistConsumeCfg uses '|'.
    m_plans = ParserExtesion::ParseIntList(sequence, ',');
}

std::vector<int32_t> SeqPlanHelper::getPlan(int32_t planId) const
{
    const auto plan = TaoistCriticalPlanCfg::GetByKey(planId);
    return plan ? plan->getPlans() : std::vector<int32_t>();
}

} // namespace CONFIG_TaoistMagic
