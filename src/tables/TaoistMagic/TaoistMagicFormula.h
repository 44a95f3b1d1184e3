#pragma once

#include <cstdint>
#include <string>

/// How much of an attribute a Taoist art gives at each level: valueInit at the first; each further level adds
/// deltaInit, and accDelta more for every levelDelta levels before it.
class TaoistMagicFormula
{
public:
    /// Throws when one of them is below 0.
    static TaoistMagicFormula Create(int32_t valueInit, int32_t deltaInit, int32_t accDelta, int32_t levelDelta);

    /// The value at a level; 0 below the first.
    int32_t getValue(int32_t level) const;
    std::string ToString() const;

private:
    TaoistMagicFormula() = default;

    int32_t m_valueInit = 0;
    int32_t m_deltaInit = 0;
    int32_t m_accDelta = 0;
    int32_t m_levelDelta = 0;
};
