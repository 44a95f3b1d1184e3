#pragma once

#include <cstdint>

class tagRoleData;

/// How far a hero has come. Items are counted before the server knows of them, so this reckons with a total. No hero
/// passes the main role's level: there the rest is lost.
struct HeroLevel
{
    int32_t level = 0;
    int64_t exp = 0;    // within the level
    int32_t needed = 0; // for the next one

    float Share() const { return needed > 0 ? static_cast<float>(exp) / static_cast<float>(needed) : 0; }
    /// Nothing makes him stronger until the main role rises.
    bool IsFull() const;

    /// All that the hero has gathered since his first level.
    static int64_t TotalOf(const tagRoleData& hero);
    /// With so much more experience than he has; below 0 for what he was before.
    static HeroLevel Of(const tagRoleData& hero, int64_t more = 0);
};
