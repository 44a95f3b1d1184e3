/*
 * Tells the scripts which classes and functions of the script layer they can use, and under which
 * names. Each function describes one group with ScriptClass, whose temporary writes into the
 * shared type table and is then gone. Most entries pass on an existing function or method; a
 * lambda stands in where the form has to change or the result needs an owner. DescribeScriptLayer
 * runs all the groups and is the only entry point here.
 */
#include "core/AppFacade.h"
#include "net/BaseTask.h"
#include "net/ByteBuffer.h"
#include "script/ClientTypes.h"
#include "script/LuaBridge.h"
#include "script/LuaComponent.h"
#include "script/LuaListView.h"
#include "script/LuaLooper.h"
#include "script/LuaManager.h"
#include "script/LuaMessageCenter.h"
#include "script/LuaReflectionTool.h"
#include "script/LuaSender.h"
#include "script/LuaUIEventListener.h"
#include "script/LuaViewAdapter.h"
#include "script/Protobuf.h"
#include "script/ReflectionSamples.h"
#include "script/ScriptClass.h"

using GameFramework::AppFacade;
namespace ManagerName = GameFramework::ManagerName;

namespace
{

// The manager is looked up when a script calls the function, not while it is described, so it may
// be registered later. The lambda keeps only a view of the name, whose text must therefore outlive
// it, as a constant's does. The declared result is a plain Component whichever manager it is.
auto ManagerNamed(std::string_view name)
{
    return [name] { return AppFacade::Instance().GetManager<engine::Component>(name); };
}

// All of these are static, since there is no object behind the name. GetAppFacade hands out a
// ScriptInstance, so a script that keeps it asks for the facade again at each use. Action calls
// the script's function without arguments, and ClickDelegate gives it the clicked object as its
// only one; both drop what the function returns.
void DescribeHelper()
{
    ScriptClass<>("Quillmere.LuaHelper")
        .Static("GetType", &ScriptTypes::Find)
        .Static("GetResManager", ManagerNamed(ManagerName::Resource))
        .Static("GetNetManager", ManagerNamed(ManagerName::Network))
        .Static("GetSoundManager", ManagerNamed(ManagerName::Sound))
        .Static("GetUIManager", ManagerNamed(ManagerName::View))
        .Static("GetAssetManager", ManagerNamed(ManagerName::Asset))
        .Static("GetAppFacade", [] { return ScriptInstance::Of(&AppFacade::Instance); })
        // Functions of a fixed form, for whoever takes only those.
        .Static("Action",
                [](ScriptValue::Function function) -> std::function<void()>
                { return [function = std::move(function)] { function({}); }; })
        .Static("ClickDelegate",
                [](ScriptValue::Function function) -> std::function<void(engine::SceneObject*)>
                { return [function = std::move(function)](engine::SceneObject* object) { function({object}); }; });
}

void DescribeManagers()
{
    // No constructor is told, so this description gives scripts no way to make a manager; they
    // start from the static property, whose getter runs at each reading.
    ScriptClass<LuaManager>("Quillmere.LuaManager")
        .StaticProperty("Instance", &LuaManager::Instance)
        .Method("InitStart", &LuaManager::InitStart)
        .Method("DoFile", &LuaManager::DoFile)
        .Method("CallFunction", &LuaManager::CallFunction)
        .Method("LuaGC", &LuaManager::LuaGC)
        .Method("Close", &LuaManager::Close)
        .Method("Looper", &LuaManager::Looper);
    // The looper's result is moved into a shared object, because a script needs a handle that
    // keeps it alive. The script's function arrives as a std::function taking a float, converted
    // by Argument before the lambda runs.
    ScriptClass<LuaLooper>("Quillmere.LuaLooper")
        .Method("AddUpdate", [](LuaLooper& looper, std::function<void(float)> update)
                { return std::make_shared<RemovalAction>(looper.AddUpdate(std::move(update))); })
        .Method("AddLateUpdate", [](LuaLooper& looper, std::function<void(float)> update)
                { return std::make_shared<RemovalAction>(looper.AddLateUpdate(std::move(update))); });
    // Classes with functions only. Their addresses are enough here because each name means one
    // function; an overloaded one would need a cast or a lambda to choose.
    ScriptClass<>("Quillmere.LuaUtil").Static("CallMethod", &LuaUtil::CallMethod);
    ScriptClass<>("Quillmere.LuaBridge")
        .Static("LuaGC", &LuaBridge::LuaGC)
        .Static("AddUIClickEvent", &LuaBridge::AddUIClickEvent);
}

// The functions are static, so scripts call them on the class name without an object. Their
// parameter types are read from the C++ signatures, so changing a signature also changes what
// scripts must pass.
void DescribeMessaging()
{
    ScriptClass<>("Quillmere.LuaMessageCenter")
        .Static("Register", &LuaMessageCenter::Register)
        .Static("Remove", &LuaMessageCenter::Remove)
        .Static("CleanAll", &LuaMessageCenter::CleanAll)
        .Static("Send", &LuaMessageCenter::Send)
        .Static("SendToClientListener", &LuaMessageCenter::SendToClientListener);
    ScriptClass<>("Quillmere.LuaMessageMonitor")
        .Static("AddLuaMessageEvent", &LuaMessageMonitor::AddLuaMessageEvent)
        .Static("RemoveLuaMessageEvent", &LuaMessageMonitor::RemoveLuaMessageEvent)
        .Static("CleanAllMessageEvent", &LuaMessageMonitor::CleanAllMessageEvent);
    ScriptClass<>("Quillmere.LuaSender")
        .Static("SendMessage", &LuaSender::SendMessage)
        .Static("SendEmptyMessage", &LuaSender::SendEmptyMessage)
        .Static("SendSingleMessage", &LuaSender::SendSingleMessage);
}

void DescribeAdapters()
{
    // These need an adapter object, which ObjectIn takes from the script's value; a call without
    // one throws.
    ScriptClass<LuaViewAdapter>("Quillmere.LuaViewAdapter")
        .Method("AddClick", &LuaViewAdapter::AddClick)
        .Method("RemoveClick", &LuaViewAdapter::RemoveClick)
        .Method("ClearClick", &LuaViewAdapter::ClearClick);
    // The class is given although its functions are static, so that its objects also have a type
    // when they reach a script as a result or an argument.
    ScriptClass<LuaComponent>("Quillmere.LuaComponent")
        .Static("Add", &LuaComponent::Add)
        .Static("Get", &LuaComponent::Get)
        .Static("Destroy", &LuaComponent::Destroy);
    ScriptClass<LuaListView>("Quillmere.LuaListView")
        .Static("Init", &LuaListView::Init)
        .Static("Add", &LuaListView::Add)
        .Field("listViewScrollStyle", &LuaListView::listViewScrollStyle);

    using Listener = LuaUIEventListener;
    // Each callback is a plain field: assigning replaces the one before, and doesn't add to it. A
    // value of the wrong kind throws when it is assigned, not later when the event comes.
    ScriptClass<Listener>("Quillmere.LuaUIEventListener")
        .Static("Get", &Listener::Get)
        .Field("onSubmit", &Listener::onSubmit)
        .Field("onClick", &Listener::onClick)
        .Field("onDoubleClick", &Listener::onDoubleClick)
        .Field("onHover", &Listener::onHover)
        .Field("onPress", &Listener::onPress)
        .Field("onSelect", &Listener::onSelect)
        .Field("onScroll", &Listener::onScroll)
        .Field("onDragStart", &Listener::onDragStart)
        .Field("onDrag", &Listener::onDrag)
        .Field("onDragOver", &Listener::onDragOver)
        .Field("onDragOut", &Listener::onDragOut)
        .Field("onDragEnd", &Listener::onDragEnd)
        .Field("onDrop", &Listener::onDrop)
        .Field("onKey", &Listener::onKey)
        .Field("onTooltip", &Listener::onTooltip);
}

void DescribeReflection()
{
    using Tool = LuaReflectionTool;
    // An info holds a pointer to the field's description, so reading and writing go through the
    // same closures as direct access. For a static field the object is ignored, and any value will
    // do.
    ScriptClass<FieldInfo>("Quillmere.FieldInfo")
        .Field("Name", &FieldInfo::name)
        .Method("GetValue", [](const FieldInfo& info, const ScriptValue& object) { return info.field->get(object); })
        .Method("SetValue",
                [](const FieldInfo& info, const ScriptValue& object, const ScriptValue& value) {
                    // An empty set marks a const member or a property with only a getter; the
                    // script then gets an error that names the field. The throw can stand in the
                    // conditional because the other side gives nothing.
                    info.field->set ? info.field->set(object, value)
                                    : throw ScriptArgumentError(info.name + " can't be set");
                });
    // Invoke passes the script's list on as the arguments, so their count and types are checked as
    // in a direct call. No types are given, so a generic method invoked this way gets an empty
    // list of them.
    ScriptClass<MethodInfo>("Quillmere.MethodInfo")
        .Field("Name", &MethodInfo::name)
        .Method("Invoke", [](const MethodInfo& info, const ScriptValue& object, const ScriptValue::List& arguments)
                { return info.method->call(object, arguments, {}); });
    // Given by Instance, so a script may keep the tool in a variable and still reach the present
    // one. The names are what scripts write, so renaming a C++ method leaves scripts working as
    // long as the text stays.
    ScriptClass<Tool>("Quillmere.LuaReflectionTool")
        .Instance("Instance", &Tool::Instance)
        .Method("GetType", &Tool::GetType)
        .Method("GetField", &Tool::GetField)
        .Method("GetProperty", &Tool::GetProperty)
        .Method("GetMethodInfo", &Tool::GetMethodInfo)
        .Method("GetTypeByMethodParm", &Tool::GetTypeByMethodParm)
        .Method("GetTypeByMethodReturn", &Tool::GetTypeByMethodReturn)
        .Method("GetTypeByProperty", &Tool::GetTypeByProperty)
        .Method("GetTypeByField", &Tool::GetTypeByField)
        .Method("CreateListType", &Tool::CreateListType)
        .Method("CreateDictionaryType", &Tool::CreateDictionaryType)
        .Method("GetEnumMemberByInt", &Tool::GetEnumMemberByInt)
        .Method("DealWithType", &Tool::DealWithType)
        .Method("DealWithTypes", &Tool::DealWithTypes)
        .Method("DealWithTypesGenericAndNoneGeneric", &Tool::DealWithTypesGenericAndNoneGeneric)
        .Method("CallStaticMethod", &Tool::CallStaticMethod)
        .Method("CallStaticMethodOverload", &Tool::CallStaticMethodOverload)
        .Method("CallInstanceMethod", &Tool::CallInstanceMethod)
        .Method("CallInstanceMethodOverload", &Tool::CallInstanceMethodOverload)
        .Method("CallObjectMethod", &Tool::CallObjectMethod)
        .Method("CallObjectMethodOverLoad", &Tool::CallObjectMethodOverLoad)
        .Method("CallObjectMethodByType", &Tool::CallObjectMethodByType)
        .Method("CallInstanceGenericMethod", &Tool::CallInstanceGenericMethod)
        .Method("CallInstanceGenericMethodOverload", &Tool::CallInstanceGenericMethodOverload)
        .Method("CallStaticGenericMethod", &Tool::CallStaticGenericMethod)
        .Method("CallStaticGenericMethodOverload", &Tool::CallStaticGenericMethodOverload)
        .Method("GetInstance", &Tool::GetInstance)
        .Method("GetStaticObject", &Tool::GetStaticObject)
        .Method("GetObjectProperty", &Tool::GetObjectProperty)
        .Method("SetObjectProperty", &Tool::SetObjectProperty)
        .Method("CreateObject", &Tool::CreateObject)
        .Method("CreateObjectByType", &Tool::CreateObjectByType)
        .Method("CreateObjectWithParm", &Tool::CreateObjectWithParm)
        .Method("CreateObjectByTypeWithParm", &Tool::CreateObjectByTypeWithParm)
        .Method("LuafunctionToAction", &Tool::LuafunctionToAction);
}

} // namespace

// Should run before scripts use any of these names. The groups here don't depend on each other's
// order: none tells a base class, and parameter types are looked up only when needed. A new group
// has to be called here to exist for scripts.
void DescribeScriptLayer()
{
    DescribeProtobuf();
    DescribeHelper();
    DescribeManagers();
    DescribeMessaging();
    DescribeAdapters();
    DescribeReflection();
    DescribeReflectionSamples();
}
