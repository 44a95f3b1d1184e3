#pragma once

#include "engine/scene/Component.h"

#include <memory>

namespace CONFIG_battle
{
struct skillEffect;
}
class Character;

/// Tells the scripts on a hit's effect whose hit it was.
class HitDataCache : public engine::Component
{
    COMPONENT(HitDataCache, engine::Component)

public:
    engine::Ref<Character> source;
    std::shared_ptr<const CONFIG_battle::skillEffect> skillEffect;
};
