/*
 * Announces fighting growth to the rest of the client: its events to the scripts, its message
 * handlers to the login and its windows to the view hooks. Nothing is sent or opened here.
 */
#include "welfare/growth/FightUpWiring.h"

#include "core/CoreHooks.h"
#include "script/ScriptType.h"
#include "ui/ViewHooks.h"
#include "welfare/growth/FightUpDataHolder.h"
#include "welfare/growth/FightUpDataMgr.h"
#include "welfare/growth/FightUpTipView.h"
#include "welfare/growth/NetMsg_FightGrowth.h"
#include "welfare/growth/UIFightUpAdwardView.h"
#include "welfare/growth/UIFightUpMainView.h"
#include "welfare/growth/UIFightUpMethodView.h"

void WireFightUp()
{
    ScriptTypes::AddEvents<FightUpDataHolder::FightUpEvent, FightUpDataMgr::TitleEvt>();
    // The function is stored and not called, as it belongs to each login.
    CoreHooks::Instance().loginRegistrations.push_back({"NetMsg_FightGrowth", NetMsg_FightGrowth::Init});

    ViewHooks& views = ViewHooks::Instance();
    views.Add<FightUpTipView>();
    views.Add<UIFightUpAdwardView>();
    views.Add<UIFightUpMainView>();
    views.Add<UIFightUpMethodView>();
}
