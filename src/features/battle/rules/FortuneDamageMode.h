#pragma once

#include "battle/rules/DefaultDamageMode.h"

#include <cstdint>
#include <optional>
#include <vector>

namespace CONFIG_battle
{
struct FortuneDamage;
}

/// In the fortune level every hit on an enemy brings gold.
class FortuneDamageMode : public DefaultDamageMode
{
public:
    static constexpr const char* MODE = "Fortune";
    static constexpr int32_t NoBand = -1;

    /// Reads the bands of levels; a bad row is left out.
    FortuneDamageMode();

    using DefaultDamageMode::OnDamage;
    void OnDamage(Character& unit, float damage, bool isCritical) override;
    std::string GetMode() const override { return MODE; }

    void OnGoldHandle(Character& unit, float damage, bool isCritical);
    /// The band of a level, or NoBand.
    int32_t GetKey(int32_t level) const;
    int32_t ComputeGold(int32_t key, float damage) const;

protected:
    void OnBooked(Character& unit, float damage, bool isCritical) override;

private:
    struct Segment
    {
        float min = 0;
        float max = 0;
        float factor = 0; // gold for a point of damage
    };
    struct Band
    {
        int32_t low = 0; // levels, both included
        int32_t high = 0;
        std::vector<Segment> segments;
        int32_t goldMax = 0;
    };
    /// Nothing for a row that can't be read, or claims a level of one before it.
    std::optional<Band> ReadBand(const CONFIG_battle::FortuneDamage& row) const;

    std::vector<Band> m_bands;
};
