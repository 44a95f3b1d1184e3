#pragma once

#include <cstdint>
#include <memory>
#include <optional>

namespace FashionService
{
class FashionUsed;
}

/// The fashion set that somebody wears, and who that is as far as his model needs it. An id that is absent or not above
/// 0 means that nothing of the kind is worn.
class FashionUsed
{
public:
    FashionUsed() = default;
    explicit FashionUsed(const FashionService::FashionUsed& message);
    /// The set as it goes to the server.
    FashionService::FashionUsed ToMessage() const;

    /// A copy of the set without its wearer; nothing for no set.
    static std::shared_ptr<FashionUsed> Create(const FashionUsed* source);
    /// Takes over another set's ids, which are all present from then on. The wearer stays; no set changes nothing.
    void Copy(const FashionUsed* source);

    /// Equal in all four ids, where an absent one differs from 0. Two missing sets are equal.
    static bool IsFashionIdEqual(const FashionUsed* a, const FashionUsed* b);
    /// Whether the fashion is the set's suit, wing or pet.
    static bool IsWearFashion(const FashionUsed* used, int32_t fashionId);

    std::optional<int32_t> SuitId;
    std::optional<int32_t> WingId;
    std::optional<int32_t> PetId;
    std::optional<int32_t> SpecialEffectId;

    int32_t gender = 0;
    int32_t career = 0;
};
