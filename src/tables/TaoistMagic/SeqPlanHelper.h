#pragma once

#include <cstdint>
#include <vector>

/// Where a generator of scripted results gets its sequences.
class ISeqPlanHelper
{
public:
    virtual ~ISeqPlanHelper() = default;
    /// The numbers of a plan; none when there is no such plan.
    virtual std::vector<int32_t> getPlan(int32_t planId) const = 0;
};

namespace CONFIG_TaoistMagic
{

/// Those of the Taoist arts.
class SeqPlanHelper : public ISeqPlanHelper
{
public:
    std::vector<int32_t> getPlan(int32_t planId) const override;
};

} // namespace CONFIG_TaoistMagic
