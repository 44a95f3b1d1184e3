/*
 * Hands out numbers from plans in an order that depends only on the seed, the range, the ids and
 * the plans. findNextGroup moves the seed on and takes the plan it points to; nextNum reads that
 * plan to its end and then asks for another.
 */
#include "growth/taoist/RandomSeqGenerator.h"

#include <utility>

namespace
{

constexpr int32_t SeqCtl1 = 19; // from group to group
constexpr int32_t SeqCtl2 = 23; // to the start in the first plan
constexpr int32_t deltaCtl = 31;

} // namespace

RandomSeqGenerator::RandomSeqGenerator(int32_t seed, std::vector<int32_t> planIds,
                                       std::shared_ptr<const ISeqPlanHelper> plans, int32_t seedRange)
    : m_planIds(std::move(planIds)), m_plans(std::move(plans)), m_seed(seed), m_seedRange(seedRange)
{
    if (findNextGroup())
    {
        // Counts from the seed as passed in, since findNextGroup has already moved m_seed. Seed 5
        // and ten numbers give (5 * 23 + 31) % 10 = 6.
        m_index = GeneratePsudoRandomSeq(seed, SeqCtl2, static_cast<int32_t>(m_currentPlan.size()));
    }
}

int32_t RandomSeqGenerator::GeneratePsudoRandomSeq(int32_t seed, int32_t ctl, int32_t range)
{
    // 64 bits keep a large seed from overflowing. The range must be above 0.
    return static_cast<int32_t>((int64_t{seed} * ctl + deltaCtl) % range);
}

bool RandomSeqGenerator::findNextGroup()
{
    if (m_seed < 0 || m_seedRange < 1 || m_planIds.empty())
    {
        return false;
    }
    // Seed 5 and range 101 give (5 * 19 + 31) % 101 = 25; among three plans that is 25 % 3 = 1,
    // the second.
    m_seed = GeneratePsudoRandomSeq(m_seed, SeqCtl1, m_seedRange);
    TakePlan();
    return !m_currentPlan.empty();
}

void RandomSeqGenerator::TakePlan()
{
    m_currentPlan = m_plans->getPlan(m_planIds[m_seed % m_planIds.size()]);
}

int32_t RandomSeqGenerator::nextNum()
{
    if (m_index >= m_currentPlan.size())
    {
        return -1;
    }
    const int32_t number = m_currentPlan[m_index++];
    if (m_index < m_currentPlan.size())
    {
        return number;
    }
    m_index = 0;
    // The next plan is fetched along with the last number of this one. If there is none, -1 takes
    // that number's place.
    return findNextGroup() ? number : -1;
}

void RandomSeqGenerator::ChangeSeqPlanIdList(std::vector<int32_t> planIds)
{
    if (m_seed < 0 || planIds.empty())
    {
        return;
    }
    m_planIds = std::move(planIds);
    TakePlan();
    if (!m_currentPlan.empty())
    {
        // Keeps the place inside a shorter plan: index 7 in a plan of five becomes 2.
        m_index %= m_currentPlan.size();
    }
}
