#pragma once

#include <cstdint>
#include <memory>
#include <optional>

namespace CONFIG_MagicWeapon
{
struct CriticalEnhance;
struct CriticalSeq;
} // namespace CONFIG_MagicWeapon

/// How well the strengthening materials work that the player feeds while he holds one of them down. It looks like
/// chance, but follows the plans of the material from the server's seed.
class MagicForgeRun
{
public:
    using Plan = std::shared_ptr<const CONFIG_MagicWeapon::CriticalEnhance>;

    MagicForgeRun() = default;
    /// For so many items; those that come later are ordinary ones.
    MagicForgeRun(Plan plan, int32_t seed, int32_t itemCount);

    /// How many times more than usual the next item gives: 0 for an ordinary one. Nothing once all items are through.
    std::optional<int32_t> NextForge();

private:
    /// False when the plan names a sequence that isn't there.
    bool TakeSequence();

    Plan m_plan;
    std::shared_ptr<const CONFIG_MagicWeapon::CriticalSeq> m_sequence;
    int32_t m_seed = 0;
    int32_t m_groupSeed = 0;
    int32_t m_itemsLeft = 0;
    int32_t m_next = 0; // in the sequence
    bool m_isFirstSequence = true;
};
