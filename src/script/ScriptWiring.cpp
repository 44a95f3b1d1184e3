/*
 * Joins the script layer to the core, network and view layers by filling their hooks, so those
 * call scripts without naming LuaManager. Types are described first, before the hooks are in
 * place. Most callbacks look LuaManager up when they run, since it is only added by a step of the
 * first login.
 */
#include "script/ScriptWiring.h"

#include "core/AppFacade.h"
#include "core/CoreHooks.h"
#include "core/UIEventMgr.h"
#include "net/NetworkHooks.h"
#include "script/ClientTypes.h"
#include "script/LuaBridge.h"
#include "script/LuaManager.h"
#include "script/LuaMessageCenter.h"
#include "script/LuaViewAdapter.h"
#include "script/ScriptType.h"
#include "ui/UIUtility.h"
#include "ui/ViewHooks.h"

void WireScript()
{
    // Scripts also know EmojiExtension and ArenaMgr: their folders describe them.
    ScriptTypes::Describe({DescribeEngine, DescribeWidgets, DescribeCore, DescribeViews, DescribeScriptLayer});
    UIEventMgr::SetScriptHook(LuaMessageCenter::Send);
    LuaBridge::SetUIClickExecutor(UIUtility::SetSceneObjectClickEvent);
    NetworkHooks::Instance().onSocket = [](int32_t code)
    {
        const LuaManager* const scripts = LuaManager::Instance();
        if (scripts && scripts->Looper()) // else they have no functions yet
        {
            LuaUtil::CallMethod("Network", "OnSocket", {code});
        }
    };

    CoreHooks& core = CoreHooks::Instance();
    // The order matters: the manager is added first, and the step that starts the scripts uses it
    // without a null check.
    core.firstLogin.push_back(
        {"adding the scripts' manager",
         [] { GameFramework::AppFacade::Instance().AddManager<LuaManager>(GameFramework::ManagerName::Lua); }});
    core.firstLogin.push_back({"LuaBridge", [] { LuaBridge::SetLuaGcEvent([] { LuaManager::Instance()->LuaGC(); }); }});
    core.firstLogin.push_back({"starting the scripts", [] { LuaManager::Instance()->InitStart(); }});

    ViewHooks& views = ViewHooks::Instance();
    views.callScript = [](std::string_view function, ViewID view)
    {
        // Without a manager the call is dropped silently; the same holds for script files below.
        if (LuaManager* const scripts = LuaManager::Instance())
        {
            scripts->CallFunction(function, {view});
        }
    };
    views.runScriptFile = [](const std::string& path)
    {
        if (LuaManager* const scripts = LuaManager::Instance())
        {
            scripts->DoFile(path);
        }
    };
    views.scriptView = &LuaViewAdapter::StaticType();
}
