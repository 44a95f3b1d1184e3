/*
 * Makes the battle HUD known to the engine. Two component types go to the ComponentType register,
 * then three views go to the shared ViewHooks instance.
 */
#include "battle/hud/HudWiring.h"

#include "battle/hud/CameraMgr.h"
#include "battle/hud/HUDText.h"
#include "battle/hud/ReleaseSkillTipsView.h"
#include "battle/hud/UIBattleTips.h"
#include "battle/hud/UIUnitsView.h"
#include "ui/ViewHooks.h"

using engine::ComponentType;

void WireBattleHud()
{
    ComponentType::Register(CameraMgr::StaticType());
    ComponentType::Register(HUDText::StaticType());

    ViewHooks& views = ViewHooks::Instance();
    views.Add<ReleaseSkillTipsView>();
    views.Add<UIBattleTips>();
    views.Add<UIUnitsView>();
}
