#pragma once

#include <cstdint>

class tagRoleData;

/// How far a hero has come. Items are counted before the server knows of them, so this reckons with a total.
struct HeroLevel
{
    int32_t level = 0;
    int64_t exp = 0;    // within the level
    int32_t needed = 0; // for the next one

    float Share() const { return needed > 0 ? static_cast<float>(exp) / static_cast<float>(needed) : 0; }
    bool IsFull() const { return exp >= needed; }

    /// All that the hero has gathered since his first level.
    static int64_t TotalOf(const tagRoleData& hero);
    /// The level of such a total. No hero passes the main role's level: there the rest is lost.
    static HeroLevel OfTotal(int64_t total);
    static HeroLevel Of(const tagRoleData& hero) { return OfTotal(TotalOf(hero)); }
};
