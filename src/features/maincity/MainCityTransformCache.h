#pragma once

#include "engine/scene/SceneObject.h"

/// The root of the city behind the main screen. Looking it up anew each time would be slow.
struct MainCityTransformCache
{
    static inline engine::Ref<engine::SceneObject> maincityCache;
};
