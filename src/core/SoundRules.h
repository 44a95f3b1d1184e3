#pragma once

#include "util/EnumNames.h"

#include <cstdint>
#include <functional>
#include <vector>

enum class SoundType : int32_t
{
    BG_SOUND = 0,         // music
    EFFECT_SOUND = 1,     // interface and battle
    ROLE_SHOW_SOUND = 2,  // a hero's voice
    MM_OR_PLOT_SOUND = 3, // voices of the story and the guide
    PLOT_SOUND_MUTLI = 4,
    TWEEN_OUT_SOUND = 5, // carries the fade
};
ENUM_NAMES(SoundType, BG_SOUND, EFFECT_SOUND, ROLE_SHOW_SOUND, MM_OR_PLOT_SOUND, PLOT_SOUND_MUTLI, TWEEN_OUT_SOUND)

/// How one kind of sound gets on with the others.
struct SoundRule
{
    SoundType type{};
    int32_t priority = -1;
    std::vector<int32_t> checkPriorityList; // while one of these plays...
    float reduceVolume = 1;                 // ...it is only so loud

    // How replaced music and voices fade: so much volume every so many seconds, at most so often.
    float volumeChangeSpeed = -0.2f;
    float changeTimerSpeed = 0.1f;
    int32_t durationTimes = 5;
};
