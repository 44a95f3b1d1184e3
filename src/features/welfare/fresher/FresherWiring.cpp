/*
 * Makes the activity for new roles known to the client: its logic and events to the scripts, its
 * message set-up to the login registrations, and its two views to the view hooks.
 */
#include "welfare/fresher/FresherWiring.h"

#include "core/CoreHooks.h"
#include "script/ScriptClass.h"
#include "script/ScriptType.h"
#include "ui/ViewHooks.h"
#include "welfare/fresher/FrshActDataHolder.h"
#include "welfare/fresher/FrshActFinalRewardView.h"
#include "welfare/fresher/FrshActLoigc.h"
#include "welfare/fresher/FrshActView.h"
#include "welfare/fresher/NetMsg_FresherActivity.h"

static void DescribeFresher()
{
    // Scripts find the class and its members by these strings, so renaming one breaks the scripts
    // that use it.
    ScriptClass<FrshActLoigc>("Quillmere.FrshActLoigc")
        .Instance("Instance", &FrshActLoigc::Instance)
        .Method("largeToggleOnChange", [](FrshActLoigc& goals, EFrshActTabType tab, eActivityType kind)
                { goals.largeToggleOnChange(tab, kind); });
}

void WireFresher()
{
    ScriptTypes::Describe({DescribeFresher});
    ScriptTypes::AddEvents<FrshActEvents>();
    CoreHooks::Instance().loginRegistrations.push_back({"NetMsg_FresherActivity", NetMsg_FresherActivity::Init});

    ViewHooks& views = ViewHooks::Instance();
    views.Add<FrshActFinalRewardView>();
    views.Add<FrshActView>();
}
