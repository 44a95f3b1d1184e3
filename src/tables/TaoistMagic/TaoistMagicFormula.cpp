#include "tables/TaoistMagic/TaoistMagicFormula.h"

#include "util/Format.h"

#include <algorithm>
#include <stdexcept>

TaoistMagicFormula TaoistMagicFormula::Create(int32_t valueInit, int32_t deltaInit, int32_t accDelta,
                                              int32_t levelDelta)
{
    TaoistMagicFormula formula;
    formula.m_valueInit = valueInit;
    formula.m_deltaInit = deltaInit;
    formula.m_accDelta = accDelta;
    formula.m_levelDelta = levelDelta;
    if (std::min({valueInit, deltaInit, accDelta, levelDelta}) < 0)
    {
        throw std::invalid_argument("无效公式参数:" + formula.ToString());
    }
    return formula;
}

int32_t TaoistMagicFormula::getValue(int32_t level) const
{
    if (level < 1)
    {
        return 0;
    }
    // Level n + 1 has n increases; the k-th of them grows by accDelta for each full step in k.
    const int64_t n = level - 1;
    int64_t accelerations = 0;
    if (m_levelDelta > 0)
    {
        const int64_t steps = n / m_levelDelta;
        accelerations = m_levelDelta * (steps * (steps - 1) / 2) + steps * (n % m_levelDelta + 1);
    }
    // Unsigned, so that a table's nonsense wraps instead of being undefined.
    return static_cast<int32_t>(static_cast<uint32_t>(m_valueInit) + static_cast<uint32_t>(m_deltaInit) * n +
                                static_cast<uint32_t>(m_accDelta) * static_cast<uint32_t>(accelerations));
}

std::string TaoistMagicFormula::ToString() const
{
    return FormatText("[TaoistMagicFormula: valueInit={0}, deltaInit={1}, accDelta={2}, levelDelta={3}]", m_valueInit,
                      m_deltaInit, m_accDelta, m_levelDelta);
}
