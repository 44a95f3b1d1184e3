#pragma once

#include "core/PSingleton.h"
#include "engine/base/Object.h"
#include "hero/bonds/IBaseFetter.h"

class HeroFetterPanel;
class tagRoleData;

/// The bonds on the hero panel.
class HeroFetterLogic : public PSingleton<HeroFetterLogic>
{
public:
    /// The panel draws itself from now on.
    static void InitView(HeroFetterPanel& panel);
    /// From now on it tells of the role whom the hero panel shows.
    static void SetHero();
    /// The hero panel shows another role, or its tab with the bonds.
    static void FireData();

    /// All that a role can have, open or not: first those with heroes or, for the main role, with magic weapons, then
    /// those with his own equipment.
    static FetterList GetFetterInfo(const tagRoleData& role);

private:
    engine::Ref<HeroFetterPanel> m_panel;
    std::shared_ptr<tagRoleData> m_curHero;
};
