#pragma once

#include "engine/scene/Component.h"

/// The tab with a role's bonds on the hero panel.
class HeroFetterPanel : public engine::Component
{
    COMPONENT(HeroFetterPanel, engine::Component)
};
