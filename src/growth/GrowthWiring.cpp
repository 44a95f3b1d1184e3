/*
 * Hooks the growth features into the program: the soul messages' Init is handed over to be called
 * later, not here, and the views are added to ViewHooks.
 */
#include "growth/GrowthWiring.h"

#include "core/CoreHooks.h"
#include "growth/levels/FastUpgradeView.h"
#include "growth/levels/UIHeroExpConsume.h"
#include "growth/souls/CommonSoulLogic.h"
#include "growth/souls/CommonSoulView.h"
#include "ui/ViewHooks.h"

void WireGrowth()
{
    CoreHooks::Instance().loginRegistrations.push_back({"NetMsg_CommonSoul", NetMsg_CommonSoul::Init});

    ViewHooks& views = ViewHooks::Instance();
    views.Add<CommonSoulView>();
    views.Add<FastUpgradeView>();
    views.Add<UIHeroExpConsume>();
}
