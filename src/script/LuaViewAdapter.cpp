/*
 * Lets a script take part in the life of a view. The overrides run the base class first and then
 * call the script's function of the same name through CallScript; Init3DBackGround is the
 * exception and goes to the script alone. Click functions are owned by buttons, while the handlers
 * on the objects hold weak pointers, so emptying that map silences them.
 */
#include "script/LuaViewAdapter.h"

#include "core/Message.h"
#include "engine/base/Log.h"
#include "script/LuaBridge.h"
#include "script/LuaManager.h"

COMPONENT_TYPE(LuaViewAdapter) {}

// The owner's name picks the script: on an object named ShopView, OnActive reaches CallMethod with
// "ShopView", "OnActive" and no arguments.
void LuaViewAdapter::CallScript(std::string_view function, const ScriptValue::List& arguments) const
{
    LuaUtil::CallMethod(Owner()->Name(), function, arguments);
}

// --- clicks

void LuaViewAdapter::AddClick(engine::SceneObject* object, ScriptValue::Function function)
{
    if (!object || !function)
    {
        engine::Log::Error("<color=red>[LuaViewAdapter] can not add click event, go:{}, luafunc:{}</color>",
                           object ? object->Name() : "", function ? "function" : "");
        return;
    }
    const auto kept = std::make_shared<const ScriptValue::Function>(std::move(function));
    // The name is the key, so a second object of the same name replaces the entry, and a click on
    // the first one no longer finds its function.
    buttons[object->Name()] = kept;
    LuaBridge::AddUIClickEvent(object,
                               [click = std::weak_ptr(kept)](engine::SceneObject& clicked)
                               {
                                   // The locked pointer keeps the function alive through the call,
                                   // even when it removes its own click.
                                   if (const auto present = click.lock())
                                   {
                                       (*present)({&clicked});
                                   }
                               });
}

void LuaViewAdapter::RemoveClick(engine::SceneObject* object)
{
    if (object && buttons.erase(object->Name()))
    {
        LuaBridge::AddUIClickEvent(object, {});
    }
}

void LuaViewAdapter::ClearClick()
{
    buttons.clear();
}

// --- the view's life

void LuaViewAdapter::OnMessage(const GameFramework::Message& message)
{
    Super::OnMessage(message);
    CallScript("OnMessage", {message});
}

void LuaViewAdapter::InitViewProperty()
{
    Super::InitViewProperty();
    CallScript("InitViewProperty", {Owner(), this});
}

void LuaViewAdapter::OnBindViewElements()
{
    Super::OnBindViewElements();
    CallScript("OnBindViewElements");
}

void LuaViewAdapter::InitUIView()
{
    Super::InitUIView();
    CallScript("InitUIView");
}

engine::SceneObject* LuaViewAdapter::Init3DBackGround()
{
    CallScript("Init3DBackGround");
    return nullptr;
}

void LuaViewAdapter::InitData(const ViewData& data)
{
    Super::InitData(data);
    CallScript("InitData", {data});
}

void LuaViewAdapter::ResetView()
{
    Super::ResetView();
    CallScript("ResetView");
}

void LuaViewAdapter::OnShowView()
{
    Super::OnShowView();
    CallScript("OnShowView");
}

void LuaViewAdapter::OnActive()
{
    Super::OnActive();
    CallScript("OnActive");
}

void LuaViewAdapter::OnViewFirstStartFinish()
{
    Super::OnViewFirstStartFinish();
    CallScript("OnViewFirstStartFinish");
}

void LuaViewAdapter::OnHideView()
{
    Super::OnHideView();
    // Scripts tell by this call that they are done; nobody waits for it any more.
    CallScript("OnHideView", {std::function<void()>([] {})});
}

void LuaViewAdapter::OnDeactive()
{
    Super::OnDeactive();
    CallScript("OnDeactive");
}

void LuaViewAdapter::ViewWillDestroy()
{
    Super::ViewWillDestroy();
    // By the time the script hears of the end, its click functions are already gone.
    ClearClick();
    CallScript("ViewWillDestroy");
}
