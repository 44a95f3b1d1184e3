/*
 * Adds the fresher activity's message setup to the login registrations and its two views to the
 * view hooks. A second call would append the registration again.
 */
#include "welfare/fresher/FresherWiring.h"

#include "core/CoreHooks.h"
#include "ui/ViewHooks.h"
#include "welfare/fresher/FrshActFinalRewardView.h"
#include "welfare/fresher/FrshActView.h"
#include "welfare/fresher/NetMsg_FresherActivity.h"

void WireFresher()
{
    CoreHooks::Instance().loginRegistrations.push_back({"NetMsg_FresherActivity", NetMsg_FresherActivity::Init});

    ViewHooks& views = ViewHooks::Instance();
    views.Add<FrshActFinalRewardView>();
    views.Add<FrshActView>();
}
