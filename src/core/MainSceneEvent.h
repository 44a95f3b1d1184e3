#pragma once

#include "util/EnumNames.h"

#include <cstdint>

/// What the main city tells on the event bus.
enum class MainSceneEvent : int32_t
{
    BackToMainCity,
    BeforeShowMainView, // with the scene's component
};
ENUM_NAMES(MainSceneEvent, BackToMainCity, BeforeShowMainView)
