/*
 * Hooks the magic weapons into the game's registries for script events, login, navigation and
 * views, and then has the bag's part do its own wiring.
 */
#include "core/CoreHooks.h"
#include "magic/MagicBattleReplaceView.h"
#include "magic/MagicEvents.h"
#include "magic/MagicHandbookFetterView.h"
#include "magic/MagicHandbookView.h"
#include "magic/MagicInheritSelectView.h"
#include "magic/MagicMainLogic.h"
#include "magic/MagicMainView.h"
#include "magic/NetMsg_Magic.h"
#include "magic/bag/MagicBagWiring.h"
#include "navigation/GotoUtil.h"
#include "script/ScriptType.h"
#include "ui/ViewHooks.h"

void WireMagic()
{
    ScriptTypes::AddEvents<MagicViewEvent>();
    // Init is only handed over here, to be run by the login registrations.
    CoreHooks::Instance().loginRegistrations.push_back({"NetMsg_Magic", NetMsg_Magic::Init});
    GotoUtil::Add(GoToType::TO_MAGICWEAPON, MagicMainLogic::Show);

    ViewHooks& views = ViewHooks::Instance();
    views.Add<MagicBattleReplaceView>();
    views.Add<MagicHandbookFetterView>();
    views.Add<MagicHandbookView>();
    views.Add<MagicInheritSelectView>();
    views.Add<MagicMainView>();
    WireMagicBag();
}
