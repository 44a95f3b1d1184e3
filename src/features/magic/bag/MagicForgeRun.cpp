/*
 * Replays the strengthening bonuses that a material's plan prescribes for a seed, one item per
 * NextForge call. TakeSequence derives the next group seed, picks a sequence key from the plan
 * with it, and NextForge then reads that sequence entry by entry.
 */
#include "magic/bag/MagicForgeRun.h"

#include "core/GameDebug.h"
#include "growth/taoist/RandomSeqGenerator.h"
#include "tables/MagicWeapon/CriticalTables.h"

#include <algorithm>
#include <utility>

using CONFIG_MagicWeapon::CriticalSeq;

namespace
{

constexpr int32_t SeqCtl1 = 19; // from group to group
constexpr int32_t SeqCtl2 = 23; // to the start in the first sequence
constexpr int32_t SeedRange = 101;

} // namespace

MagicForgeRun::MagicForgeRun(Plan plan, int32_t seed, int32_t itemCount)
    : m_plan(std::move(plan)), m_seed(std::max(seed, 0)), m_groupSeed(m_seed), m_itemsLeft(itemCount)
{
}

std::optional<int32_t> MagicForgeRun::NextForge()
{
    if (m_itemsLeft < 1)
    {
        return std::nullopt;
    }
    if ((!m_sequence || m_next >= m_sequence->SeqListCount()) && !TakeSequence())
    {
        return 0;
    }
    --m_itemsLeft;
    // An entry is the whole factor and the answer only the surplus: 3 gives 2, while 1 and 0 both
    // give 0.
    return std::max((*m_sequence)[m_next++] - 1, 0);
}

bool MagicForgeRun::TakeSequence()
{
    m_groupSeed = RandomSeqGenerator::GeneratePsudoRandomSeq(m_groupSeed, SeqCtl1, SeedRange);
    // The plan must have at least one group, or this divides by zero; MagicWeaponForgeLogic checks
    // that before it makes a run.
    const int32_t key = (*m_plan)[m_groupSeed % m_plan->PlanGroupCount()];
    m_sequence = CriticalSeq::GetByKey(key);
    const int32_t length = m_sequence ? m_sequence->SeqListCount() : 0;
    if (length == 0)
    {
        GameDebug::LogError("incorrect config, no critical sequence of ID:" + std::to_string(key));
        return false;
    }
    // Only the first sequence is entered at an offset drawn from the seed; later ones are read
    // from entry 0.
    m_next = m_isFirstSequence ? RandomSeqGenerator::GeneratePsudoRandomSeq(m_seed, SeqCtl2, length) : 0;
    m_isFirstSequence = false;
    return true;
}
