/*
 * Registers the worship feature with the client: its messages for the login, the intro's Show and
 * Hide for scripts, its events and its two views. WireWorship just fills the registries;
 * NetMsg_Worship::Init is handed over as a function and isn't called here.
 */
#include "welfare/worship/WorshipWiring.h"

#include "core/CoreHooks.h"
#include "script/ScriptClass.h"
#include "script/ScriptType.h"
#include "ui/ViewHooks.h"
#include "welfare/worship/NetMsg_Worship.h"
#include "welfare/worship/UIWorshipDataMgr.h"
#include "welfare/worship/UIWorshipIntroView.h"
#include "welfare/worship/UIWorshipLogic.h"
#include "welfare/worship/UIWorshipView.h"

static void DescribeWorship()
{
    ScriptClass<>("Quillmere.UIWorshipIntroLogic")
        .Static("Show", UIWorshipIntroLogic::Show)
        .Static("Hide", UIWorshipIntroLogic::Hide);
}

void WireWorship()
{
    CoreHooks::Instance().loginRegistrations.push_back({"NetMsg_Worship", NetMsg_Worship::Init});
    ScriptTypes::Describe({DescribeWorship});
    ScriptTypes::AddEvents<WorshipEvents>();
    ViewHooks& views = ViewHooks::Instance();
    views.Add<UIWorshipIntroView>();
    views.Add<UIWorshipView>();
}
