// From the start of the program to the main screen, as a player waits for it: login form, zone and city included.

#include "app/Settings.h"
#include "localserver/Server.h"
#include "localserver/World.h"
#include "localserver/services/Notices.h"
#include "support/Folders.h"
#include "support/TestFolder.h"
#include "util/Json.h"

#include <benchmark/benchmark.h>
#include <cstdlib>
#include <filesystem>
#include <string>

namespace
{

// Runs the real program as a child process against a server living in this one. The server and the
// folder are locals here, so they outlast every start that uses them.
void Play(benchmark::State& state, bool isFirstStart)
{
    const localserver::Server server({});
    server.Run([](localserver::World& world) { localserver::Announce(world.services); });
    const TestFolder folder;
    const std::string data = folder.Path() / "data";
    // Two values are taken over from the default settings. The server addresses, data folder and
    // account are set for this run, with the ports read from the server that has just been
    // created.
    const Settings settings = Settings::Read(InSource("settings/default.json")).value();
    const std::string file =
        folder.Write("settings.json", Json::Write(Json::Object{
                                          {"versionServices", Json::Array{Json::Value(server.VersionService())}},
                                          {"loginServer", "127.0.0.1:" + std::to_string(server.LoginPort())},
                                          {"codecConstant", settings.codecConstant},
                                          {"scriptListPassword", settings.scriptListPassword},
                                          {"dataFolder", data},
                                          {"account", Json::Object{{"name", "player1"}, {"password", "player1"}}},
                                      }));
    // The program is looked for beside the benchmark's own executable, whatever the current folder
    // is. /proc/self/exe ties this to Linux.
    const std::string programs = std::filesystem::read_symlink("/proc/self/exe").parent_path();
    // The script holds nothing but a Lua comment, so it adds no work of its own.
    const std::string command = programs + "/app --headless --settings " + file + " --script " +
                                folder.Write("end.lua", "-- at the main screen").string() + " > /dev/null 2>&1";
    const auto start = [&]
    {
        // std::system waits until the child has ended, so a pass covers its whole life, exit
        // included. Anything but 0 counts as a failed start.
        if (std::system(command.c_str()) != 0)
        {
            state.SkipWithError("the client did not reach the main screen");
        }
    };

    if (!isFirstStart)
    {
        // An unmeasured start fills the data folder, so the first measured one is already a later
        // start. If it fails, the loop below gets no passes.
        start();
    }
    for (auto _ : state)
    {
        if (isFirstStart)
        {
            // Removing the folder is part of the measured time. A folder that isn't there yet is
            // no error.
            std::filesystem::remove_all(data);
        }
        start();
    }
}

void FirstStart(benchmark::State& state)
{
    Play(state, true);
}
// The work happens in a child process, whose processor time isn't counted for this one, so the
// clock on the wall is used. Five passes are fixed, as a start is too slow to repeat freely.
BENCHMARK(FirstStart)->Unit(benchmark::kMillisecond)->UseRealTime()->Iterations(5);

void LaterStart(benchmark::State& state)
{
    Play(state, false);
}
BENCHMARK(LaterStart)->Unit(benchmark::kMillisecond)->UseRealTime()->Iterations(5);

} // namespace

BENCHMARK_MAIN();
