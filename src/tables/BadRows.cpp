/*
 * Logs a table's total of unreadable items when its counter is destroyed.
 */
#include "tables/BadRows.h"

#include "engine/base/Log.h"

BadRows::~BadRows()
{
    // Exactly ten have all had their own line, so the sum appears from eleven on.
    if (m_count > Most)
    {
        engine::Log::Error("{}: {} {} can't be read", m_table, m_count, m_what);
    }
}
