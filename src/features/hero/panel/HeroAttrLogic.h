#pragma once

#include "core/PSingleton.h"

/// All attributes of the role whom the hero panel shows.
class HeroAttrLogic : public PSingleton<HeroAttrLogic>
{
public:
    static void Show();
    /// Draws them again.
    static void FireData();
};
