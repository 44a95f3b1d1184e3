// What scripts cost the client: the line that asks for them in nearly every method, and the calls both ways.
#include "core/ScriptOverride.h"
#include "engine/App.h"
#include "engine/scene/SceneObject.h"
#include "script/ClientFunctionToLua.h"
#include "script/ClientTypes.h"
#include "script/LuaState.h"
#include "script/ScriptType.h"
#include "tables/ConfigMgr.h"
#include "tables/TableText.h"

#include <benchmark/benchmark.h>
#include <filesystem>
#include <unistd.h>

namespace
{

/// The engine, and a component on which scripts run.
struct Host
{
    // The folders must exist before the engine starts, and the types must be described before a
    // script touches an object. The component comes last, as it needs a running engine.
    Host()
    {
        engine::AppSettings settings;
        settings.packagedContent = folder / "content";
        settings.persistentData = folder / "data";
        settings.preferences = folder / "preferences";
        std::filesystem::create_directories(settings.packagedContent);
        std::filesystem::create_directories(settings.persistentData);
        engine::App::Start(settings);
        ScriptTypes::Describe({DescribeEngine});
        host = engine::SceneObject::Create("host")->Add<Component>();
    }
    // The engine stops first, because its data and preferences lie in the folder that is then
    // removed.
    ~Host()
    {
        engine::App::Stop();
        std::filesystem::remove_all(folder);
    }

    class Component : public engine::Component
    {
        COMPONENT(Component, engine::Component)
    };
    // The process id keeps two runs at the same time out of each other's files. As a member with
    // an initializer it is ready before the constructor's body uses it.
    const std::filesystem::path folder =
        std::filesystem::temp_directory_path() / ("client-benchmark-" + std::to_string(getpid()));
    Component* host;
};
COMPONENT_TYPE(Host::Component) {}

// Not inlined, so that each iteration pays for a real call with the macro in it, as callers in the
// client do. The counter gives the body something to do besides.
[[gnu::noinline]] void InquiryGuildHandler(int64_t& calls, const std::string& name)
{
    SCRIPT_OVERRIDE("GroupCreationLogic", "InquiryGuildHandler", name);
    ++calls;
}

/// With the real table behind it, which replaces another method of the same class.
void MethodThatNoScriptReplaces(benchmark::State& state)
{
    // The source must be in place before Start. The one row names the class but only its method
    // Show, so the class is known and InquiryGuildHandler still runs its own code.
    TableText::SetSource([](const std::string&)
                         { return "key,Remarks,path,luaFunctions\nGroupCreationLogic,,Guild,Show\n"; });
    ClientFunctionToLua::Start();
    int64_t calls = 0;
    const std::string name = "name";
    for (auto _ : state)
    {
        InquiryGuildHandler(calls, name);
        benchmark::DoNotOptimize(calls);
    }
    // Both are shared by the whole process and are put back for the benchmarks that follow.
    ClientFunctionToLua::Stop();
    TableText::SetSource({});
}
BENCHMARK(MethodThatNoScriptReplaces);

/// A thousand calls from a script in each iteration.
void RunLoop(benchmark::State& state, const std::string& call)
{
    const Host host;
    // The script needs no other files, so the loader finds none. Declared after the host, the Lua
    // state is also destroyed before the engine stops.
    LuaState lua(*host.host, [](const std::string&) { return std::nullopt; });
    lua.SetGlobal("object", host.host->Owner());
    // The call is pasted into the loop's body. The vector is made outside the function, so that
    // passing it is measured without the cost of making it.
    lua.Run("position = engine.Vec3(1, 2, 3) function Loop() for i = 1, 1000 do " + call + " end end", "benchmark");
    // Looked up once, which keeps the search by name out of the iterations.
    const auto loop = lua.GetGlobal("Loop").As<ScriptValue::Function>();
    for (auto _ : state)
    {
        loop({});
    }
    // A thousand items per iteration, so the rate in the report is that of single calls, with the
    // Lua loop's own share in it.
    state.SetItemsProcessed(state.iterations() * 1000);
}
// Each capture sends another kind of value across: a flag back, a number, a text or a vector in,
// and a vector back.
BENCHMARK_CAPTURE(RunLoop, flag, std::string("object:IsActive()"));
BENCHMARK_CAPTURE(RunLoop, number, std::string("object:SetLayer(5)"));
BENCHMARK_CAPTURE(RunLoop, text, std::string("object:FindChild('offset/Title')"));
BENCHMARK_CAPTURE(RunLoop, vector, std::string("object:SetLocalPosition(position)"));
BENCHMARK_CAPTURE(RunLoop, newVector, std::string("object:LocalPosition()"));

void ClientCallsScript(benchmark::State& state)
{
    const Host host;
    LuaState lua(*host.host, [](const std::string&) { return std::nullopt; });
    // The function is empty, so what remains is the way into Lua, with the search for the name on
    // every call.
    lua.Run("UIManager = {OnShowView = function(view) end}", "benchmark");
    for (auto _ : state)
    {
        lua.CallFunction("UIManager.OnShowView", {5});
    }
}
BENCHMARK(ClientCallsScript);

} // namespace

BENCHMARK_MAIN();
