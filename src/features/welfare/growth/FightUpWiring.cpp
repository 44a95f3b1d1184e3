#include "welfare/growth/FightUpWiring.h"

#include "core/CoreHooks.h"
#include "ui/ViewHooks.h"
#include "welfare/growth/FightUpTipView.h"
#include "welfare/growth/NetMsg_FightGrowth.h"
#include "welfare/growth/UIFightUpAdwardView.h"
#include "welfare/growth/UIFightUpMainView.h"
#include "welfare/growth/UIFightUpMethodView.h"

void WireFightUp()
{
    CoreHooks::Instance().loginRegistrations.push_back({"NetMsg_FightGrowth", NetMsg_FightGrowth::Init});

    ViewHooks& views = ViewHooks::Instance();
    views.Add<FightUpTipView>();
    views.Add<UIFightUpAdwardView>();
    views.Add<UIFightUpMainView>();
    views.Add<UIFightUpMethodView>();
}
