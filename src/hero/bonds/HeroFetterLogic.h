#pragma once

#include "core/PSingleton.h"

class HeroFetterPanel;

/// The bonds on the hero panel.
class HeroFetterLogic : public PSingleton<HeroFetterLogic>
{
public:
    /// The panel draws itself from now on.
    static void InitView(HeroFetterPanel& panel);
    /// The hero panel shows another role, or its tab with the bonds.
    static void FireData();
};
