/*
 * Describes the client's core to scripts: messages, managers, timers, assets, sounds, the network
 * and small helpers. DescribeCore runs the groups in turn, and each binds C++ functions to script
 * names, directly where the arguments agree and through a lambda where they don't. Functions that
 * scripts put into a worker's job are led back to the main thread by OnMainThread, and those meant
 * as commands are wrapped by ScriptCommand. The loaders that DescribeSounds and DescribeResources
 * wrap in lambdas test their paths with Checked before they load anything.
 */
#include "core/AppFacade.h"
#include "core/AssetManager.h"
#include "core/AssetUtil.h"
#include "core/GameMainEvent.h"
#include "core/GameManager.h"
#include "core/LoadSceneEvent.h"
#include "core/LoadSceneLogic.h"
#include "core/LocalDataMgr.h"
#include "core/MainSceneEvent.h"
#include "core/ResourceManager.h"
#include "core/SceneHelper.h"
#include "core/SoundManager.h"
#include "core/ThreadManager.h"
#include "core/TimerManager.h"
#include "core/UIEventMgr.h"
#include "engine/App.h"
#include "engine/assets/Assets.h"
#include "engine/assets/SafePath.h"
#include "engine/audio/Audio.h"
#include "engine/render/Atlas.h"
#include "engine/render/Material.h"
#include "engine/render/Texture.h"
#include "engine/ui/Pictures.h"
#include "engine/ui/ScrollView.h"
#include "net/BaseTask.h"
#include "net/ByteBuffer.h"
#include "net/EntranceEvent.h"
#include "net/NetworkManager.h"
#include "net/SocketCommand.h"
#include "script/ClientTypes.h"
#include "script/ScriptClass.h"
#include "tables/CfgHelperLua.h"
#include "tables/TableLoader.h"
#include "ui/GameUtil.h"
#include "ui/SpriteUtil.h"
#include "ui/TemplateMap.h"
#include "util/TimeUtil.h"

using namespace GameFramework;
using engine::SceneObject;
using InterLayer::LoadSceneLogic;
using InterLayer::SceneLoadingEvent;

namespace
{

/// A script's function as a command.
class ScriptCommand : public ControllerCommand
{
public:
    using Handler = std::function<void(const Message&)>;

    // Gives a factory, not a command. Each time the factory is called it makes a new ScriptCommand
    // with a copy of the handler, so the original stays in the factory for the next time, and one
    // script function can serve several runs and several names.
    static CommandClass Of(Handler handler)
    {
        return {[handler = std::move(handler)] { return std::make_unique<ScriptCommand>(handler); }};
    }

    // Public because std::make_unique in Of has to reach it.
    explicit ScriptCommand(Handler handler) : m_handler(std::move(handler)) {}
    // The handler must not be empty, since calling an empty std::function throws
    // std::bad_function_call, and that would show only here and not at the registration.
    void Execute(const Message& message) override { m_handler(message); }

private:
    Handler m_handler;
};

/// For a script's function that the worker thread calls: only the main thread may enter Lua, be it to let go of the
/// function.
template <class... Args>
std::function<void(Args...)> OnMainThread(std::function<void(Args...)> function)
{
    using Function = std::function<void(Args...)>;
    // An empty function stays empty, so that code which tests a callback before calling it still
    // finds none. A wrapper around it would look like a callback that is set.
    if (!function)
    {
        return {};
    }
    // The wrapper returned below holds only this pointer. Copying the wrapper on the worker thread
    // therefore copies no script function and doesn't touch Lua; only the last pointer to go runs
    // the deleter, on whatever thread that happens.
    const std::shared_ptr<const Function> kept(new Function(std::move(function)),
                                               [](const Function* last)
                                               {
                                                   // Takes the function over at once, so that it is
                                                   // deleted on either way out: on the main thread when
                                                   // this pointer goes out of scope here, on another
                                                   // thread by the posted task, which carries it
                                                   // across. Deleting it in place on the worker would
                                                   // let go of a Lua function from the wrong thread.
                                                   std::shared_ptr<const Function> owned(last);
                                                   if (!engine::App::IsMainThread())
                                                   {
                                                       // Ends with this call, whether or not it is still run.
                                                       engine::App::Post([owned = std::move(owned)] {});
                                                   }
                                               });
    return [kept](Args... arguments)
    {
        // On the main thread the function has run by the time the caller goes on. From another
        // thread it is only queued, so the caller can't rely on its effects yet.
        if (engine::App::IsMainThread())
        {
            return (*kept)(arguments...);
        }
        // Copies the pointer and the arguments, because the caller's stack may be gone when the
        // task runs. The copied pointer also keeps the function alive if the job is dropped in
        // between. An argument that is itself a pointer must stay valid until then.
        engine::App::Post([=] { (*kept)(arguments...); });
    };
}

/// A member of the worker's jobs that scripts fill with functions.
template <class Function>
void AddCallback(ScriptClass<ThreadEvent>& type, const char* name, Function ThreadEvent::*member)
{
    // The setter stores the wrapped function, so a script that reads the property back gets the
    // wrapper and not the very function it assigned. Binding the member as a plain field would let
    // the worker thread call into Lua directly.
    type.Property(
        name, [member](const ThreadEvent& event) { return event.*member; },
        [member](ThreadEvent& event, Function function) { event.*member = OnMainThread(std::move(function)); });
}

void DescribeBase()
{
    using Names = std::vector<std::string>;
    ScriptClass<Base> base("GameFramework.Base");
    // Any manager or view can ask for messages on behalf of a view.
    base.Method("RegisterMessages", [](Base&, Base& view, const Names& names) { view.RegisterMessages(names); })
        .Method("RegisterMessage", [](Base&, Base& view, const std::string& name) { view.RegisterMessage(name); })
        .Method("RemoveMessages", [](Base&, Base& view, const Names& names) { view.RemoveMessages(names); })
        .Method("RemoveMessage", [](Base&, Base& view, const std::string& name) { view.RemoveMessage(name); })
        .Property("appFacade", [](const Base&) { return ScriptInstance::Of(&AppFacade::Instance); });
    // The first pair is spelled out to give the list its type, which the braces after it take
    // over. Each getter keeps its own copy of the manager's name, since the loop's variables end
    // with each round, and asks the facade whenever the property is read. A manager that is
    // registered after this description is therefore found all the same.
    for (const auto& [property, manager] : {std::pair("resourceManager", ManagerName::Resource),
                                            {"netManager", ManagerName::Network},
                                            {"soundManager", ManagerName::Sound},
                                            {"timerManager", ManagerName::Timer},
                                            {"threadManager", ManagerName::Thread},
                                            {"viewManager", ManagerName::View},
                                            {"gameManager", ManagerName::Game}})
    {
        base.Property(property, [name = manager](const Base&)
                      { return AppFacade::Instance().GetManager<engine::Component>(name); });
    }
    // No members of its own: this makes the type and its name known.
    ScriptClass<Manager>("GameFramework.Manager");
}

void DescribeFacade()
{
    ScriptClass<Message>("GameFramework.Message")
        .Field("Name", &Message::Name)
        .Field("Body", &Message::Body)
        .Field("Type", &Message::Type);
    DescribeBase();
    // RegisterCommand and RegisterMultiCommand wrap the script's function with ScriptCommand::Of,
    // the second for several names with one factory. GetManager asks for engine::Component because
    // a script can't supply a template argument. AddManager is overloaded, and its bare address
    // would be ambiguous, so the cast picks the form that takes a component.
    ScriptClass<AppFacade>("GameFramework.AppFacade")
        .Instance("Instance", &AppFacade::Instance)
        .Method("SendMessageCommand", &AppFacade::SendMessageCommand)
        .Method("SendDelayMessageCommand", &AppFacade::SendDelayMessageCommand)
        .Method("SendMessageCommandAtNextFrame", &AppFacade::SendMessageCommandAtNextFrame)
        .Method("HasCommand", &AppFacade::HasCommand)
        .Method("RegisterCommand", [](AppFacade& facade, const std::string& name, ScriptCommand::Handler handler)
                { facade.RegisterCommand(name, ScriptCommand::Of(std::move(handler))); })
        .Method("RegisterMultiCommand",
                [](AppFacade& facade, ScriptCommand::Handler handler, const std::vector<std::string>& names)
                { facade.RegisterMultiCommand(ScriptCommand::Of(std::move(handler)), names); })
        .Method("RemoveCommand", &AppFacade::RemoveCommand)
        .Method("RemoveMultiCommand", &AppFacade::RemoveMultiCommand)
        .Method("GetManager", [](const AppFacade& facade, const std::string& name)
                { return facade.GetManager<engine::Component>(name); })
        .Method("AddManager",
                static_cast<void (AppFacade::*)(std::string_view, engine::Component&)>(&AppFacade::AddManager))
        .Method("RemoveManager", &AppFacade::RemoveManager);
    // Bound to no C++ class; it is a second name under which scripts find what AppFacade offers.
    ScriptClass<>("GameFramework.Facade").Inherits<AppFacade>();
    // OnResourceInited belongs to the class and not to an object. The lambda takes the manager and
    // ignores it, so that scripts can call it like the methods beside it.
    ScriptClass<GameManager>("GameFramework.GameManager")
        .StaticProperty("Instance", &GameManager::Instance)
        .Method("CheckExtractResource", &GameManager::CheckExtractResource)
        .Method("CheckDownloadWithLuaMapFile", &GameManager::CheckDownloadWithLuaMapFile)
        .Method("CheckDownloadWithLuaZipFile", &GameManager::CheckDownloadWithLuaZipFile)
        .Method("OnResourceInited", [](GameManager&) { GameManager::OnResourceInited(); })
        .Method("SetProcessTips", &GameManager::SetProcessTips)
        .Method("getProcessTips", &GameManager::getProcessTips);
    // Plain values are bound as fields, but the four callbacks go through AddCallback, because the
    // worker thread may be the one that calls or releases them. A callback that is added to the
    // job later needs the same treatment.
    ScriptClass<ThreadEvent> job("GameFramework.ThreadEvent");
    job.Constructor<>().Field("CommandID", &ThreadEvent::CommandID).Field("CommandOrder", &ThreadEvent::CommandOrder);
    AddCallback(job, "actionEvent", &ThreadEvent::actionEvent);
    AddCallback(job, "optionEvent_Arg1", &ThreadEvent::optionEvent_Arg1);
    AddCallback(job, "optionEvent_Arg2", &ThreadEvent::optionEvent_Arg2);
    AddCallback(job, "callbackEvent", &ThreadEvent::callbackEvent);
    // The cast picks the overload that takes a shared_ptr. With shared ownership the job can live
    // on in the manager's hands after the script has let go of it.
    ScriptClass<ThreadManager>("GameFramework.ThreadManager")
        .StaticProperty("Instance", &ThreadManager::Instance)
        .Method("AddEvent",
                static_cast<void (ThreadManager::*)(const std::shared_ptr<ThreadEvent>&)>(&ThreadManager::AddEvent));

    // Bears the name of Lua's metamethod for calls, so that a script can use the object like a
    // function: off() runs the RemovalAction kept in off.
    ScriptClass<RemovalAction>("Quillmere.RemovalAction").Method("__call", &RemovalAction::operator());
    // Register gives back a RemovalAction that is held by a shared_ptr, so it can outlast this
    // call in the script's hands. Raise passes the script's argument on as a ScriptValue, without
    // asking for a type.
    ScriptClass<>("Quillmere.UIEventMgr")
        .Static("Raise",
                [](const std::string& event, const ScriptValue& argument) { UIEventMgr::Raise(event, argument); })
        .Static("Register", [](const std::string& event, UIEventMgr::Handler handler)
                { return std::make_shared<RemovalAction>(UIEventMgr::Register(event, std::move(handler))); });
    ScriptTypes::AddEnum("Quillmere.GameMainEvent", EnumNamesOf<GameMainEvent>());
    ScriptTypes::AddEvents<LoadSceneEvent, MainSceneEvent, EntranceEvent, NetworkRequestEvent>();
}

void DescribeTimers()
{
    // The short constructor takes only a function and an interval and leaves the rest to
    // TimerInfo; the long one passes four values on in their order. The C++ member is called
    // delete_ because delete is a keyword, while scripts see it as "delete".
    ScriptClass<TimerInfo>("GameFramework.TimerInfo")
        .Constructor([](std::function<void()> target, float interval)
                     { return std::make_shared<TimerInfo>(std::move(target), interval); })
        .Constructor<std::function<void()>, float, float, bool>()
        .Field("tick", &TimerInfo::tick)
        .Field("stop", &TimerInfo::stop)
        .Field("delete", &TimerInfo::delete_)
        .Field("interval", &TimerInfo::interval)
        .Field("passTime", &TimerInfo::passTime)
        .Field("finishTime", &TimerInfo::finishTime)
        .Field("inRealTime", &TimerInfo::inRealTime)
        .Field("startTime", &TimerInfo::startTime)
        .Field("target", &TimerInfo::target);
    ScriptClass<TimerTask>("GameFramework.TimerTask")
        .Constructor<std::function<void()>>()
        .Method("Cancel", &TimerTask::Cancel);
    // AddTimerEvent gets the script's own TimerInfo by shared_ptr and not a copy of it. What it
    // gives back is the RemovalAction described in DescribeFacade, so a script can end the timer
    // by calling it.
    ScriptClass<TimerManager>("GameFramework.TimerManager")
        .StaticProperty("Instance", &TimerManager::Instance)
        .Method("AddTimerEvent", [](TimerManager& timers, const std::shared_ptr<TimerInfo>& info)
                { return std::make_shared<RemovalAction>(timers.AddTimerEvent(info)); })
        .Method("RemoveTimerEvent", &TimerManager::RemoveTimerEvent)
        .Method("ResumeTimerEvent", &TimerManager::ResumeTimerEvent)
        .Method("StopTimerEvent", &TimerManager::StopTimerEvent)
        .Method("CleanAllTimerEvent", &TimerManager::CleanAllTimerEvent)
        .Method("CallAtNextFrame", &TimerManager::CallAtNextFrame)
        .Method("CallDelay", &TimerManager::CallDelay);
}

/// What scripts ask for comes from the resources alone.
const std::string& Checked(const std::string& path)
{
    // Gives back the very string it was passed, so that it can be wrapped around an argument in
    // place; the reference is good only as long as that string. A path that is refused throws with
    // the path in its message, before a loader is entered.
    return engine::IsSafePath(path) ? path : throw ScriptArgumentError("this is no path of an asset: " + path);
}

std::optional<std::string> TextOf(const std::shared_ptr<const engine::TextAsset>& asset)
{
    // A missing asset gives nothing and an empty one an empty text, so that a script can tell the
    // two apart. The text is copied, so the result doesn't depend on the asset staying loaded.
    return asset ? std::optional<std::string>(asset->Text()) : std::nullopt;
}

// Flags that aren't used still have their place in the parameter lists, because arguments go by
// position: without autoRelease in PlaySound, isBattle and isLoop would each move up by one.
// PlayEffectSound is described twice, for a path and for a clip that is already loaded, and only
// the path needs Checked. PlayBgSound loops if the script leaves isLoop out. The two preload
// methods accept their argument and do nothing, so scripts that call them can stay as they are.
void DescribeSounds()
{
    // Scripts say whether a source is to be released, and whether a battle is on. Sources are released by themselves,
    // and effects sound the same everywhere.
    ScriptClass<SoundManager>("Quillmere.SoundManager")
        .StaticProperty("Instance", &SoundManager::Instance)
        .Field("IsEnableBgSound", &SoundManager::IsEnableBgSound)
        .Field("IsEnableEffectSound", &SoundManager::IsEnableEffectSound)
        .Method("PlayEffectSound", [](SoundManager& sounds, const std::string& path, bool /*autoRelease*/,
                                      bool /*isBattle*/) { return sounds.PlayEffectSound(Checked(path)); })
        .Method("PlayEffectSound", [](SoundManager& sounds, engine::AudioClip* clip, bool /*autoRelease*/)
                { return sounds.PlayEffectSound(clip); })
        .Method("PlayVoiceSound", [](SoundManager& sounds, const std::string& path, SoundType type,
                                     bool /*autoRelease*/) { sounds.PlayVoiceSound(Checked(path), type); })
        .Method("PlaySound",
                [](SoundManager& sounds, const std::string& path, SoundType type, bool /*autoRelease*/, bool isBattle,
                   bool isLoop) { return sounds.PlaySound(Checked(path), type, isBattle, isLoop); })
        .Method("PlayProtoSound", &SoundManager::PlayProtoSound)
        // Nothing is loaded before it is played.
        .Method("PreloadProtoSound", [](SoundManager&, const std::string& /*sequence*/) {})
        .Method("PreloadSoundClip", [](SoundManager&, const std::string& /*path*/) {})
        .Method("Clean", &SoundManager::Clean)
        .Method("PlayBgSound", [](SoundManager& sounds, const std::string& path, std::optional<bool> isLoop)
                { sounds.PlayBgSound(Checked(path), isLoop.value_or(true)); })
        .Method("StopBgSound", &SoundManager::StopBgSound)
        .Method("PauseBgSound", &SoundManager::PauseBgSound)
        .Method("ResumeBgSound", &SoundManager::ResumeBgSound)
        .Method("EnableBgSound", &SoundManager::EnableBgSound)
        .Method("DisableBgSound", &SoundManager::DisableBgSound)
        .Method("EnableEffectSound", &SoundManager::EnableEffectSound)
        .Method("DisableEffectSound", &SoundManager::DisableEffectSound)
        .Method("GetBgVol", &SoundManager::GetBgVol)
        .Method("SetBgVol", &SoundManager::SetBgVol)
        .Method("GetEffectVol", &SoundManager::GetEffectVol)
        .Method("SetEffectVol", &SoundManager::SetEffectVol);
    // PlayVoiceSound and PlaySound take this enum, so scripts need its names.
    ScriptTypes::AddEnum("Quillmere.SoundType", EnumNamesOf<SoundType>());
}

/// An asset of the class that the script names: assets:LoadRes(path, engine.Texture). Without one it is a scene object.
engine::Object* LoadRes(const std::string& path, const ScriptType* kind, bool getAsset)
{
    // No class and SceneObject mean the same. This is the only branch that heeds getAsset; the
    // ones below leave it aside.
    if (!kind || kind == ScriptTypeOf<SceneObject>())
    {
        return AssetManager::LoadRes<SceneObject>(path, getAsset);
    }
    // A component can't be loaded by itself. Its scene object is loaded with getAsset set,
    // whatever the script has passed, and the component is then taken from that object. If the
    // object can't be loaded the result is null.
    if (kind->component)
    {
        const auto* const original = AssetManager::LoadRes<SceneObject>(path, true);
        return original ? original->Get(*kind->component) : nullptr;
    }
    if (kind == ScriptTypeOf<engine::Texture>())
    {
        return AssetManager::LoadRes<engine::Texture>(path);
    }
    if (kind == ScriptTypeOf<engine::Material>())
    {
        return AssetManager::LoadRes<engine::Material>(path);
    }
    // The last class that can be loaded. Any other one throws with its name instead of giving
    // null, so that a wrong class isn't taken for a missing asset.
    return kind == ScriptTypeOf<engine::AudioClip>() ? AssetManager::LoadRes<engine::AudioClip>(path)
                                                     : throw ScriptArgumentError("no asset is a " + kind->name);
}

void DescribeResources()
{
    // Many of the lambdas take the manager and don't use it, because the functions behind them are
    // static while scripts call them on the Instance. LoadTexture does the same as LoadRes with
    // engine.Texture as the class. LoadText and LoadConfig go through TextOf and so give a script
    // the text itself, or nothing.
    ScriptClass<AssetManager>("Quillmere.AssetManager")
        .StaticProperty("Instance", &AssetManager::Instance)
        .Method("LoadRes", [](AssetManager&, const std::string& path, const ScriptType* kind, bool getAsset)
                { return LoadRes(Checked(path), kind, getAsset); })
        .Method("LoadTexture", [](AssetManager&, const std::string& path)
                { return AssetManager::LoadRes<engine::Texture>(Checked(path)); })
        .Method("LoadText",
                [](AssetManager&, const std::string& path) { return TextOf(AssetManager::LoadText(Checked(path))); })
        .Method("LoadConfig",
                [](AssetManager&, const std::string& path) { return TextOf(AssetManager::LoadConfig(Checked(path))); })
        .Method("LoadFont",
                [](AssetManager&, const std::string& path) { return AssetManager::LoadFont(Checked(path)); })
        .Method("LoadEffectMaterial",
                [](AssetManager&, const std::string& path) { return AssetManager::LoadEffectMaterial(Checked(path)); })
        .Method("RecycleMemory", [](AssetManager&) { AssetManager::RecycleMemory(); })
        .Method("Reset", [](AssetManager&) { AssetManager::Reset(); })
        .Property("PathUrl", [](const AssetManager&) { return AssetManager::PathUrl(); });
    // Without members, so a script can hold a bundle and pass it on, but can't ask it for anything
    // through this class.
    ScriptClass<engine::Bundle>("Quillmere.Bundle");
    // LoadPrefab ignores the manager and goes to AssetUtil, as does the static function of the
    // same name below, so both ways lead to the same loader and the same check of the path.
    ScriptClass<ResourceManager>("Quillmere.ResourceManager")
        .Method("LoadBundle", &ResourceManager::LoadBundle)
        .Method("LoadPrefab",
                [](ResourceManager&, const std::string& name) { return AssetUtil::LoadPrefab(Checked(name)); });
    ScriptClass<>("Quillmere.AssetUtil")
        .Static("LoadAsset", &AssetUtil::LoadAsset)
        .Static("LoadPrefab", [](const std::string& name) { return AssetUtil::LoadPrefab(Checked(name)); })
        .Static("AddComponent", &AssetUtil::AddComponent)
        .Static("GetPathByViewID", [](ViewID view) { return TemplateMapHelper::Instance().GetPathByViewID(view); });
    ScriptClass<ViewDeployData>("Quillmere.ViewDeployData")
        .Field("templatePath", &ViewDeployData::templatePath)
        .Field("luaPath", &ViewDeployData::luaPath)
        .Field("isEnable", &ViewDeployData::isEnable);
    DescribeSounds();
    // Both test the scene's name before LoadSceneLogic is entered, so a refused name throws to the
    // script and none of its callbacks is run. Init is the form without the two events before and
    // after the loading.
    ScriptClass<>("InterLayer.LoadSceneLogic")
        .Static(
            "Show", [](const std::string& scene, bool async, LoadSceneLogic::Finished finished,
                       SceneLoadingEvent before, SceneLoadingEvent after)
            { LoadSceneLogic::Show(Checked(scene), async, std::move(finished), std::move(before), std::move(after)); })
        .Static("Init", [](const std::string& scene, bool async, LoadSceneLogic::Finished finished)
                { LoadSceneLogic::Init(Checked(scene), async, std::move(finished)); });
    // Bound by the variable's address and not by its value, so that what counts is its content
    // when a script uses it, not what it held at the time of this description.
    ScriptClass<>("Common.MachineBase").StaticField("OnDictionaryCreated", &MachineBase::OnDictionaryCreated);
    // Scripts can use the shared Instance or make a helper of their own with the constructor.
    ScriptClass<CfgHelperLua>("Quillmere.CfgHelperLua")
        .Constructor<>()
        .Instance("Instance", &CfgHelperLua::Instance)
        .Method("LoadCsv", &CfgHelperLua::LoadCsv)
        .Method("GetHeaders", &CfgHelperLua::GetHeaders)
        .Method("GetTheWholeCsv", &CfgHelperLua::GetTheWholeCsv)
        .Method("GetFileStream", &CfgHelperLua::GetFileStream)
        .Method("GetBinaryReader", &CfgHelperLua::GetBinaryReader);
    // Has no constructor here, so scripts can't make a DataFile through this class and have to be
    // given one.
    ScriptClass<DataFile>("Quillmere.DataFile")
        .Method("Seek", &DataFile::Seek)
        .Method("ReadBytes", &DataFile::ReadBytes)
        .Property("Length", &DataFile::Length);
    ScriptClass<>("Quillmere.LocalDataMgr")
        .Static("GetString", &LocalDataMgr::GetString)
        .Static("SetString", &LocalDataMgr::SetString)
        .Static("GetInt", &LocalDataMgr::GetInt)
        .Static("SetInt", &LocalDataMgr::SetInt);
}

void DescribeNetwork()
{
    // Raw bytes travel as std::string, which can hold zero bytes just as Lua's strings can.
    // WriteBytesWithoutLength is described twice, so that a script may leave the length out; each
    // lambda passes on just the arguments it was given.
    ScriptClass<ByteBuffer>("Quillmere.ByteBuffer")
        .Constructor<>()
        .Constructor<std::string>()
        .Constructor<std::string, int32_t>()
        .Method("WriteByte", &ByteBuffer::WriteByte)
        .Method("WriteShort", &ByteBuffer::WriteShort)
        .Method("WriteInt", &ByteBuffer::WriteInt)
        .Method("WriteLong", &ByteBuffer::WriteLong)
        .Method("WriteFloat", &ByteBuffer::WriteFloat)
        .Method("WriteDouble", &ByteBuffer::WriteDouble)
        .Method("WriteString", &ByteBuffer::WriteString)
        .Method("WriteBytes", &ByteBuffer::WriteBytes)
        .Method("WriteBytesByLength", &ByteBuffer::WriteBytesByLength)
        .Method("WriteBytesWithoutLength",
                [](ByteBuffer& buffer, const std::string& bytes) { buffer.WriteBytesWithoutLength(bytes); })
        .Method("WriteBytesWithoutLength", [](ByteBuffer& buffer, const std::string& bytes, int32_t length)
                { buffer.WriteBytesWithoutLength(bytes, length); })
        .Method("WriteBuffer", &ByteBuffer::WriteBuffer)
        .Method("ReadByte", &ByteBuffer::ReadByte)
        .Method("ReadShort", &ByteBuffer::ReadShort)
        .Method("ReadInt", &ByteBuffer::ReadInt)
        .Method("ReadLong", &ByteBuffer::ReadLong)
        .Method("ReadFloat", &ByteBuffer::ReadFloat)
        .Method("ReadDouble", &ByteBuffer::ReadDouble)
        .Method("ReadString", &ByteBuffer::ReadString)
        .Method("ReadBytes", &ByteBuffer::ReadBytes)
        .Method("ReadBuffer", &ByteBuffer::ReadBuffer)
        .Method("ToBytes", &ByteBuffer::ToBytes)
        .Method("ToLuaBuffer", &ByteBuffer::ToLuaBuffer)
        .Method("Flush", &ByteBuffer::Flush)
        .Method("Close", &ByteBuffer::Close);
    ScriptClass<BaseTask>("Quillmere.BaseTask")
        .Field("SenderSeqId", &BaseTask::SenderSeqId)
        .Field("SenderCmdId", &BaseTask::SenderCmdId);
    // SendMessage is wrapped because scripts pass a ByteBuffer while the manager takes bytes.
    // CloseConnnect has three n's in the class and for scripts alike, and a script finds it only
    // under that spelling.
    ScriptClass<NetworkManager>("Quillmere.NetworkManager")
        .StaticProperty("Instance", &NetworkManager::Instance)
        .Method("SendConnect", &NetworkManager::SendConnect)
        .Method("CheckLastConnect", &NetworkManager::CheckLastConnect)
        .Method("SendMessage",
                [](NetworkManager& network, ByteBuffer& frame)
                {
                    // The bytes have to be taken out before the buffer is closed, and the result
                    // is kept for the return. The buffer is closed whether or not sending worked,
                    // so a script hands it over for good and must not count on it after the call.
                    const bool isSent = network.SendMessage(frame.ToBytes());
                    frame.Close();
                    return isSent;
                })
        .Method("CloseConnnect", &NetworkManager::CloseConnnect)
        .Method("IsConnect", &NetworkManager::IsConnect)
        .Method("Unload", &NetworkManager::Unload);
}

/// Scripts also name the view that wants a picture. Pictures are kept for all views alike.
using Asker = std::optional<ViewID>;

// Makes a function that takes one more, optional argument at its end and drops it. The parameter
// types are deduced from the function pointer, so it can't take an overloaded name without a cast,
// and it suits only functions where the view comes last.
template <class R, class... P>
auto WithAsker(R (*load)(P...))
{
    // With load(a, b), a script may call (a, b) or (a, b, view), and both end in load(a, b).
    // Forwarding keeps references as they are and moves what came by value. The return type is
    // written out because a deduced one would turn a reference into a copy.
    return [load](P... arguments, Asker) -> R { return load(std::forward<P>(arguments)...); };
}

void DescribeGameUtil()
{
    using Text = const std::string&;
    // LoadPic, SetAtlas and SetTextureAndAlphaMask have lambdas of their own instead of WithAsker:
    // in the first the view stands before the default path, and the other two drop a further
    // argument besides the view, the atlas or the mask.
    ScriptClass<>("Quillmere.GameUtil")
        .Static("LoadPic", [](SceneObject* object, Text path, Asker, Text defaultPath)
                { return GameUtil::LoadPic(object, path, defaultPath); })
        .Static("LoadTextureFromUI", WithAsker(&GameUtil::LoadTextureFromUI))
        .Static("LoadIconFromHeadCfg", WithAsker(&GameUtil::LoadIconFromHeadCfg))
        .Static("LoadItemIcon", WithAsker(&GameUtil::LoadItemIcon))
        .Static("SetConsumeIcon", WithAsker(&GameUtil::SetConsumeIcon))
        // A sprite keeps its atlas, and masks are part of the pictures.
        .Static("SetAtlas", [](SceneObject* object, Text path, const ScriptValue& /*atlas*/, Asker)
                { return GameUtil::SetAtlas(object, path); })
        .Static("SetTextureAndAlphaMask", [](engine::Picture* picture, Text path, Asker, Text /*maskPath*/)
                { GameUtil::SetTextureAndAlphaMask(picture, path); })
        .Static("LoadHeadIconByTempID", &GameUtil::LoadHeadIconByTempID)
        .Static("SetSpriteName", &GameUtil::SetSpriteName)
        .Static("GrayObject", &GameUtil::GrayObject)
        .Static("GrayTexOrSprite", &GameUtil::GrayTexOrSprite)
        .Static("AddChild", &GameUtil::AddChild)
        .Static("DeleteAllChild", &GameUtil::DeleteAllChild)
        .Static("GetPathToRoot", &GameUtil::GetPathToRoot)
        .Static("SetChildrenDepth", &GameUtil::SetChildrenDepth)
        .Static("ResetPositionToBottom", &GameUtil::ResetPositionToBottom)
        .Static("PlayAnimation", &GameUtil::PlayAnimation)
        .Static("checkEnoughByType", &GameUtil::checkEnoughByType)
        .Static("ShowBuyTipByType", &GameUtil::ShowBuyTipByType)
        .Static("FunctionNotOpen", &GameUtil::FunctionNotOpen)
        .Static("ShowError", &GameUtil::ShowError)
        .Static("GetLength", &GameUtil::GetLength)
        .Static("isNumberic", &GameUtil::isNumberic);
}

void DescribeHelpers()
{
    // A function's default arguments don't come along with its address, so GetCDTime has a lambda
    // that fills in eCDTime::Format when a script gives no form. The other functions are bound
    // directly and take their full list of arguments.
    ScriptClass<>("Quillmere.TimeUtil")
        .Static("GetServerTime", &TimeUtil::GetServerTime)
        .Static("GetTimeStr", &TimeUtil::GetTimeStr)
        .Static("GetTimeStrInDay", &TimeUtil::GetTimeStrInDay)
        .Static("GetDayOfWeek", &TimeUtil::GetDayOfWeek)
        .Static("GetCDTime", [](int64_t seconds, std::optional<TimeUtil::eCDTime> form)
                { return TimeUtil::GetCDTime(seconds, form.value_or(TimeUtil::eCDTime::Format)); })
        .Static("ParseTimeMillis2Str", &TimeUtil::ParseTimeMillis2Str)
        .Static("getTimeSpanToNow", &TimeUtil::getTimeSpanToNow)
        .Static("GetDayOfWeekWithOffset", &TimeUtil::GetDayOfWeekWithOffset)
        .Static("GetTimeStrByChinese", &TimeUtil::GetTimeStrByChinese)
        .Static("GetTimePeriodStr", &TimeUtil::GetTimePeriodStr)
        .Static("GetTimeSecendPeriodStr", &TimeUtil::GetTimeSecendPeriodStr)
        .Static("GetStrTimeBefore", &TimeUtil::GetStrTimeBefore)
        .Static("GetFutureTimeDesc", &TimeUtil::GetFutureTimeDesc);
    ScriptClass<>("Quillmere.SceneHelper")
        .Static("IsInPrepareScene", &SceneHelper::IsInPrepareScene)
        .Static("IsInMainScene", &SceneHelper::IsInMainScene)
        .Static("IsInStartAndLogin", &SceneHelper::IsInStartAndLogin)
        .Static("IsInBattleScene", &SceneHelper::IsInBattleScene);
    // GetHeroQuality is described twice, for the enum and for an id as text. Each lambda settles
    // on one overload by the type of its parameter, where the bare name would be ambiguous.
    ScriptClass<>("Quillmere.SpriteUtil")
        .Static("GetGoodsQuality", &SpriteUtil::GetGoodsQuality)
        .Static("GetPlayer", &SpriteUtil::GetPlayer)
        .Static("GetHeroQuality", [](eHeroQuality quality) { return SpriteUtil::GetHeroQuality(quality); })
        .Static("GetHeroQuality", [](const std::string& qualityId) { return SpriteUtil::GetHeroQuality(qualityId); })
        .Static("GetHeroHead", &SpriteUtil::GetHeroHead)
        .Static("GetCareerIcon", &SpriteUtil::GetCareerIcon)
        .Static("SetHeadImage", &SpriteUtil::SetHeadImage)
        .Static("GetSpecialItemImage", &SpriteUtil::GetSpecialItemImage)
        .Static("GetMonsterQuality", &SpriteUtil::GetMonsterQuality)
        .Static("GetMagicAttackType", &SpriteUtil::GetMagicAttackType)
        .Static("GetHeroJob", &SpriteUtil::GetHeroJob)
        .Static("GetHeroCamp", &SpriteUtil::GetHeroCamp)
        .Static("GetCareerName", &SpriteUtil::GetCareerName)
        .Static("GetMonsterHead", &SpriteUtil::GetMonsterHead)
        .Static("GetMagicAttrIcon", &SpriteUtil::GetMagicAttrIcon)
        .Static("GetHeadImage", &SpriteUtil::GetHeadImage)
        .Static("GetHeadImageAtlas", &SpriteUtil::GetHeadImageAtlas)
        .Static("GetHeadFrameImageAtlas", &SpriteUtil::GetHeadFrameImageAtlas)
        .Static("GetHeadImageTexture", &SpriteUtil::GetHeadImageTexture)
        .Static("SetHeadImageByID", &SpriteUtil::SetHeadImageByID)
        .Static("SetHeadFrameImage", &SpriteUtil::SetHeadFrameImage)
        .Static("GetSpecialIconImagePath", &SpriteUtil::GetSpecialIconImagePath)
        .Static("GetSpecialItemImagePath", &SpriteUtil::GetSpecialItemImagePath)
        .Static("setSpriteByID", &SpriteUtil::setSpriteByID);
    DescribeGameUtil();
}

} // namespace

void DescribeCore()
{
    // The facade's group comes first; it also describes the RemovalAction that the timers' group
    // hands to scripts.
    DescribeFacade();
    DescribeTimers();
    DescribeResources();
    DescribeNetwork();
    DescribeHelpers();
}
