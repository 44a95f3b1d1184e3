/*
 * Answers whether a condition of the guide's table holds at this moment. The rows' texts are
 * collected by key when the Conditions of a table edition are built; IsMet looks the key up, and
 * Evaluate turns the text into a closure and runs it on the player's data. An exception on that
 * way ends in a warning and counts as not met.
 */
#include "guide/GuideConditions.h"

#include "core/GameDebug.h"
#include "guide/AllPlayData.h"
#include "guide/GuidanceMgr.h"
#include "tables/TableText.h"

#include <unordered_map>

using CONFIG_Guidance::Conditionals;

namespace
{

struct Condition
{
    std::string text;
    bool isCompiled = false;
    GuideExp::Closure closure; // none: it can't be compiled
};

/// The conditions of one edition of the tables.
struct Conditions
{
    Conditions()
    {
        for (const auto& row : Conditionals::Values())
        {
            byId[row->key].text = row->predDef;
            if (!row->predName.empty())
            {
                // Named rows are handed over while the map is built, so before Evaluate compiles a
                // text from it.
                GuidanceMgr::Instance().addDefinition(row->predName, row->predDef);
            }
        }
        for (const int32_t constant : {Conditionals::True, Conditionals::False})
        {
            byId[constant].text = Conditionals::GetByKey(constant)->predDef;
        }
    }

    std::unordered_map<int32_t, Condition> byId;
};

bool Evaluate(Condition& condition)
{
    if (!condition.isCompiled && !condition.text.empty())
    {
        // Set before the attempt: a text that makes interprete throw leaves the closure empty, so
        // later calls give false without compiling or warning again.
        condition.isCompiled = true;
        condition.closure = GuidanceMgr::Instance().interprete(condition.text);
    }
    return condition.closure && GuideExp::Given(condition.closure(&AllPlayData::Instance())).getBool();
}

} // namespace

bool GuideConditions::IsMet(int32_t conditional)
{
    auto& conditions = TableText::Made<Conditions>().byId;
    const auto found = conditions.find(conditional);
    if (found == conditions.end())
    {
        return false;
    }
    try
    {
        return Evaluate(found->second);
    }
    catch (const std::exception& error)
    {
        GameDebug::LogWithFormat(engine::LogKind::Warning, "condition {} of the guide: {}", conditional, error.what());
        return false;
    }
}
