#pragma once

#include "util/EnumNames.h"

/// What scene loads tell on the event bus.
enum class LoadSceneEvent : int32_t
{
    startToLoad,
};
ENUM_NAMES(LoadSceneEvent, startToLoad)
