#pragma once

#include "tables/TaoistMagic/SeqPlanHelper.h"

#include <cstdint>
#include <memory>
#include <vector>

/// Results that look like chance, but are the same for client and server: both walk through the same plans from the
/// seed that the server has sent.
class RandomSeqGenerator
{
public:
    /// The seed counts in the remainder by the range.
    RandomSeqGenerator(int32_t seed, std::vector<int32_t> planIds, std::shared_ptr<const ISeqPlanHelper> plans,
                       int32_t seedRange);

    /// -1 at the end of the sequence: it only ends where the seed is below 0 or a plan is missing or empty.
    int32_t nextNum();
    /// Goes on in the plan that has the present one's place in another list. An empty list changes nothing.
    void ChangeSeqPlanIdList(std::vector<int32_t> planIds);

    /// One step of the seed.
    static int32_t GeneratePsudoRandomSeq(int32_t seed, int32_t ctl, int32_t range);

private:
    /// False when there is none.
    bool findNextGroup();
    /// Takes the plan that the seed names in the list.
    void TakePlan();

    std::vector<int32_t> m_planIds;
    std::shared_ptr<const ISeqPlanHelper> m_plans;
    int32_t m_seed;
    int32_t m_seedRange;
    std::vector<int32_t> m_currentPlan;
    size_t m_index = 0; // of the next number
};
