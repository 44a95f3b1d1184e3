/*
 * Runs the client from the command line and turns how far it came into an exit code. main parses
 * the options, reads the settings and calls Play, which locks the data folder, starts the engine,
 * applies the settings and loads the first scene. A headless run is led by a Road; its failures
 * and that of a script gather in one list that main owns and prints at the end.
 */
#include "app/FolderLock.h"
#include "app/Journey.h"
#include "app/Settings.h"
#include "core/LoadSceneLogic.h"
#include "engine/App.h"
#include "engine/base/CrashLog.h"
#include "engine/base/Folders.h"
#include "engine/base/Log.h"
#include "engine/phone/Phone.h"
#include "engine/scene/Scene.h"
#include "road/Road.h"
#include "road/Station.h"
#include "script/LuaManager.h"
#include "script/LuaWatch.h"
#include "startup/Wiring.h"
#include "util/StringUtils.h"

#include <algorithm>
#include <charconv>
#include <cstdio>
#include <cstdlib>
#include <filesystem>
#include <fstream>
#include <iterator>
#include <optional>
#include <stdexcept>
#include <string>
#include <string_view>
#include <unistd.h>
#include <vector>

namespace fs = std::filesystem;

namespace
{

struct Options
{
    bool headless = false;
    float seconds = 0;    // headless: at the main screen; 0: until the end is asked for, or the last station
    std::string station;  // the only one to play; empty: all
    std::string stations; // the only file whose stations are played; empty: all
    std::string scene{SceneType::Start};
    int32_t width = engine::AppSettings().width; // of the screen
    int32_t height = engine::AppSettings().height;
    fs::path shots;
    fs::path script;
    fs::path settings = "settings/default.json";
    // The folder beside the one that holds the executable: /opt/app/bin/app gives
    // /opt/app/content-packaged. Unlike the settings' default, it doesn't depend on the working
    // directory.
    fs::path content = fs::read_symlink("/proc/self/exe").parent_path().parent_path() / "content-packaged";
};

constexpr int32_t LeastSide = 100; // of the screen in pixels
constexpr int32_t MostSide = 8192; // more than that not every graphics card draws

constexpr std::string_view Usage =
    "app [--headless] [--station NAME] [--stations FILE] [--shots DIR] [--size WxH] [--seconds N] [--script FILE]\n"
    "    [--scene NAME] [--settings FILE] [--content DIR]\n"
    "  --headless  no window, no sound; logs in by itself, plays all stations (docs/road.md) and ends\n"
    "  --station   only the one of this name\n"
    "  --stations  only those of this file: Shop for src/road/ShopStations.cpp\n"
    "  --shots     writes pictures of the way into this folder\n"
    "  --size      of the screen in pixels: 1386x640 is a wide phone's, 1024x768 a tablet's\n"
    "  --seconds   stays at the main screen and ends after so many seconds\n"
    "  --script    runs this Lua file at the main screen; a headless run ends with it\n"
    "  --scene     begins there, without login and server: TestBattlePVE and TestBattlePVP show a fight, in "
    "PlotEditor\n"
    "              and TimelineEditor stories are written, TestDemo is for developers\n"
    "  --settings  servers, account and data folder\n"
    "  --content   the packaged content\n";

// Gives nothing for an unknown name or for a value that is missing or refused; main then prints
// the usage and returns 2. When an option is repeated, the last one counts.
std::optional<Options> Parse(int count, char** arguments)
{
    Options options;
    for (int i = 1; i < count; ++i)
    {
        const std::string_view name = arguments[i];
        if (name == "--headless")
        {
            options.headless = true;
            continue;
        }
        // Each option from here on takes the next argument, whatever that looks like: after
        // --shots, even "--headless" is a folder's name. A missing value and an empty one are
        // refused alike.
        const std::string_view value = i + 1 < count ? arguments[++i] : "";
        if (value.empty())
        {
            return std::nullopt;
        }
        if (name == "--station")
        {
            options.station = value;
            continue;
        }
        if (name == "--stations")
        {
            options.stations = value;
            continue;
        }
        if (name == "--scene")
        {
            options.scene = value;
            continue;
        }
        if (name == "--seconds")
        {
            // from_chars stops at the first character that doesn't fit, so the whole text was a
            // number only if it stopped at the end. "12s" stops before the s and is refused.
            if (std::from_chars(value.data(), value.data() + value.size(), options.seconds).ptr !=
                value.data() + value.size())
            {
                return std::nullopt;
            }
            continue;
        }
        if (name == "--size")
        {
            const auto [width, height] = StringExtension::SplitToIntTuple(value, 'x');
            // The smaller side is held against the lower limit and the larger against the upper
            // one, which covers both: 1386x640 passes, 90x640 fails.
            if (std::min(width, height) < LeastSide || std::max(width, height) > MostSide)
            {
                return std::nullopt;
            }
            options.width = width;
            options.height = height;
            continue;
        }
        // The remaining options each name a path, so one assignment serves them all. A null
        // pointer means that the name is unknown.
        fs::path* const path = name == "--shots"      ? &options.shots
                               : name == "--script"   ? &options.script
                               : name == "--settings" ? &options.settings
                               : name == "--content"  ? &options.content
                                                      : nullptr;
        if (!path)
        {
            return std::nullopt;
        }
        *path = value;
    }
    return options;
}

/// Ends in a digest of the content, so that the client notices when that has changed.
std::string VersionOf(const fs::path& content)
{
    // Reading stops at white space, so a line end doesn't get into the version. Without a readable
    // file the digest stays empty and the version is "1.0.".
    std::string digest;
    std::ifstream(content / "digest.txt") >> digest;
    return "1.0." + digest;
}

/// Of each file, or of one alone; then only one of them, if one is named.
std::vector<Station> StationsOf(const Options& options)
{
    std::vector<Station> stations;
    // An empty list is a valid answer here. After the filter below it is an error, since a
    // mistyped name would otherwise pass for a run without failures.
    if (!options.script.empty() || options.seconds > 0)
    {
        return stations;
    }
    for (const StationFile& file : StationFiles())
    {
        if (options.stations.empty() || options.stations == file.name)
        {
            std::ranges::copy_if(file.stations(), std::back_inserter(stations),
                                 [&](const Station& station)
                                 { return options.station.empty() || options.station == station.name; });
        }
    }
    if (stations.empty())
    {
        // main catches this, logs it and returns 1.
        throw std::invalid_argument("there is no station " + options.station + options.stations);
    }
    return stations;
}

/// Without a player the client finds its way by itself, and its end. What fails on it is added to the list.
void PlayAlone(const Options& options, const Settings& settings, std::vector<std::string>& failures)
{
    Road& road = Road::Begin(settings.account, StationsOf(options), options.shots);
    // The function keeps references to options and failures. Both live in main and so outlast the
    // run.
    road.onEnd = [&options, &road, &failures]
    {
        failures.insert(failures.end(), road.Failures().begin(), road.Failures().end());
        // With a script and no failure so far, the end is left to RunScriptOf. Otherwise the road
        // asks to quit: with --seconds 30, after 30 seconds if all went well, and with a delay of
        // 0 if something failed.
        const bool isScriptToCome = !options.script.empty() && failures.empty();
        if (!isScriptToCome)
        {
            road.CallLater(failures.empty() ? options.seconds : 0, engine::App::Quit);
        }
    };
    // _Exit ends the process without destructors or exit handlers, so the summary that main prints
    // doesn't appear either.
    LuaWatch::whenHeld = [] { std::_Exit(1); };
}

/// A headless run ends with it.
void RunScriptOf(const Options& options, std::vector<std::string>& failures)
{
    const auto end = [&](bool isWell)
    {
        if (!isWell)
        {
            failures.push_back(options.script.string());
        }
        if (options.headless)
        {
            engine::App::Quit();
        }
    };
    // When this returns false, end is called here, so that the script counts as failed and a
    // headless run still quits.
    if (!RunScriptFile(options.script, end))
    {
        end(false);
    }
}

engine::AppSettings DescribeApp(const Options& options, const Settings& settings)
{
    engine::AppSettings app;
    // A relative path is resolved against the working directory of this moment.
    app.packagedContent = fs::absolute(options.content);
    app.persistentData =
        settings.dataFolder.empty() ? engine::Folders::UserData("quillmere") : fs::path(settings.dataFolder);
    app.preferences = app.persistentData / "preferences.json";
    app.width = options.width;
    app.height = options.height;
    app.window = !options.headless;
    app.sound = !options.headless;
    app.title = "Quillmere";
    app.version = VersionOf(app.packagedContent);
    return app;
}

/// Runs the client and tells how far it came; nothing when it could not even start.
std::optional<std::string> Play(const Options& options, const Settings& settings, std::vector<std::string>& failures)
{
    // Both refusals come before any folder is made or the engine is started.
    if (!options.script.empty() && !fs::is_regular_file(options.script))
    {
        throw std::runtime_error("there is no script " + options.script.string());
    }
    if (options.headless && options.scene != SceneType::Start)
    {
        throw std::runtime_error("the scene " + options.scene + " needs a display");
    }
    const engine::AppSettings app = DescribeApp(options, settings);
    // The folder has to exist before the lock file can be made in it. The lock in turn comes
    // before the log, so that a second client is turned away before it opens the log of the first.
    fs::create_directories(app.persistentData);
    const FolderLock lock(app.persistentData);
    engine::Log::SetFile((app.persistentData / "client.log").string());
    engine::WriteCrashesTo((app.persistentData / "client.log").string());

    engine::App::Start(app);
    settings.Apply();
    WireClient();
    Journey& journey = Journey::Begin();
    if (!options.script.empty())
    {
        // Set before the run starts, because the journey calls it once, on arrival, and doesn't
        // repeat it for a latecomer.
        journey.onMainScreen = [&] { RunScriptOf(options, failures); };
    }
    if (options.headless)
    {
        PlayAlone(options, settings, failures);
    }
    std::optional<std::string> reached;
    if (engine::Scene::Load(options.scene))
    {
        // A headless run gets no time here: PlayAlone counts its seconds from the end of the road.
        engine::App::Run(options.headless ? 0 : options.seconds);
        // A scene that was loaded but showed no named screen counts as "start". Only a scene that
        // didn't load leaves this without a value.
        reached = journey.Reached().empty() ? "start" : journey.Reached();
    }
    engine::App::Stop();
    return reached;
}

} // namespace

#ifdef __SANITIZE_ADDRESS__
/// SDL opens the D-Bus and never closes it.
extern "C" const char* __lsan_default_suppressions()
{
    return "leak:libdbus-1";
}
#endif

int main(int count, char** arguments)
{
    const std::optional<Options> options = Parse(count, arguments);
    if (!options)
    {
        std::fputs(Usage.data(), stderr);
        return 2;
    }
    const std::optional<Settings> settings = Settings::Read(options->settings);
    std::optional<std::string> reached;
    std::vector<std::string> failures;
    try
    {
        // Settings::Read has already logged why there are none, so Play is just passed over.
        reached = settings ? Play(*options, *settings, failures) : std::nullopt;
    }
    catch (const std::exception& error)
    {
        engine::Log::Error("The client can't start: {}", error.what());
    }
    std::printf("reached: %s\n", reached ? reached->c_str() : "nothing");
    for (const std::string& failure : failures)
    {
        std::printf("failed: %s\n", failure.c_str());
    }
    // Play has returned by now and released the folder's lock, so the new process can take it.
    if (engine::Phone::IsRestartAsked())
    {
        // A successful execv doesn't return and drops what is still buffered, so the lines above
        // must be written out first. If it fails, the exit code below is returned as usual.
        std::fflush(stdout);
        execv("/proc/self/exe", arguments);
    }
    // With a window any screen is far enough, so closing the client at the login form gives 0. A
    // headless run that ends there gives 1.
    const bool isFarEnough = reached && (!options->headless || *reached == Journey::MainScreen);
    return isFarEnough && failures.empty() ? 0 : 1;
}
