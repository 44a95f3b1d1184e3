/*
 * Splits the cost text of a chest into coins, gold and other items when WhenConstructed runs; the
 * getters then answer from those fields.
 */
#include "tables/ItemUseEffect/ItemUseEffectCfg.h"

#include "tables/TableHooks.h"
#include "util/StringUtils.h"

#include <stdexcept>

namespace CONFIG_ItemUseEffect
{

void ItemUseEffectCfg::WhenConstructed()
{
    if (combineUse.empty())
    {
        return;
    }
    for (const auto& entry : StringExtension::SplitToTupleArr(combineUse, ';', '_'))
    {
        const int32_t id = ParseInt(entry.value().p1);
        const int32_t count = ParseInt(entry.value().p2);
        // An entry such as "803001_0" is passed over without an error.
        if (id <= 0 || count <= 0)
        {
            continue;
        }
        // Coins and gold keep the last amount given, while another item that is listed twice makes
        // the row throw.
        if (id == static_cast<int32_t>(eSpecialItemId::Coin))
        {
            m_needCoin = count;
        }
        else if (id == static_cast<int32_t>(eSpecialItemId::Gold))
        {
            m_needGold = count;
        }
        else if (!m_needItems.emplace(id, count).second)
        {
            throw std::invalid_argument("an item twice: " + combineUse);
        }
    }
}

std::map<int32_t, int32_t> ItemUseEffectCfg::NeedItemMap() const
{
    // Looked up only now: this table may load on a worker thread, the item tables can't.
    std::map<int32_t, int32_t> known = m_needItems;
    // Erases from the copy, so m_needItems stays complete and each call asks the item tables anew.
    std::erase_if(known, [](const auto& need) { return !TableHooks::Instance().hasItem(need.first); });
    return known;
}

} // namespace CONFIG_ItemUseEffect
