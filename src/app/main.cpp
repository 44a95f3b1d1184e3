#include "app/AutoLogin.h"
#include "app/Journey.h"
#include "app/Settings.h"
#include "core/LoadSceneLogic.h"
#include "engine/App.h"
#include "engine/base/CrashLog.h"
#include "engine/base/Folders.h"
#include "engine/base/Log.h"
#include "engine/phone/Phone.h"
#include "engine/scene/Scene.h"
#include "script/LuaManager.h"
#include "startup/Wiring.h"

#include <charconv>
#include <cstdio>
#include <filesystem>
#include <fstream>
#include <optional>
#include <string>
#include <string_view>
#include <unistd.h>

namespace fs = std::filesystem;

namespace
{

struct Options
{
    bool headless = false;
    float seconds = 0; // 0: until the end is asked for, or the main screen
    fs::path shots;
    fs::path script;
    fs::path settings = "settings/default.json";
    fs::path content = fs::read_symlink("/proc/self/exe").parent_path().parent_path() / "content-packaged";
};

constexpr std::string_view Usage =
    "app [--headless] [--seconds N] [--shots DIR] [--script FILE] [--settings FILE] [--content DIR]\n"
    "  --headless  no window, no sound; logs in by itself and ends at the main screen\n"
    "  --seconds   ends after so many seconds, wherever it is\n"
    "  --shots     writes a picture of every screen into this folder\n"
    "  --script    runs this Lua file at the main screen\n"
    "  --settings  servers, account and data folder\n"
    "  --content   the packaged content\n";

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
        const std::string_view value = i + 1 < count ? arguments[++i] : "";
        if (value.empty())
        {
            return std::nullopt;
        }
        if (name == "--seconds")
        {
            if (std::from_chars(value.data(), value.data() + value.size(), options.seconds).ptr !=
                value.data() + value.size())
            {
                return std::nullopt;
            }
            continue;
        }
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
    std::string digest;
    std::ifstream(content / "digest.txt") >> digest;
    return "1.0." + digest;
}

/// Runs the client and tells how far it came; nothing when it could not even start.
std::optional<std::string> Play(const Options& options, const Settings& settings)
{
    engine::AppSettings app;
    app.packagedContent = fs::absolute(options.content);
    app.persistentData =
        settings.dataFolder.empty() ? engine::Folders::UserData("quillmere") : fs::path(settings.dataFolder);
    app.preferences = app.persistentData / "preferences.json";
    app.window = !options.headless;
    app.sound = !options.headless;
    app.title = "Quillmere";
    app.version = VersionOf(app.packagedContent);
    fs::create_directories(app.persistentData);
    engine::Log::SetFile((app.persistentData / "client.log").string());
    engine::WriteCrashesTo((app.persistentData / "client.log").string());

    engine::App::Start(app);
    settings.Apply();
    WireClient();
    Journey& journey = Journey::Begin(options.shots);
    if (!options.script.empty())
    {
        journey.onMainScreen = [file = options.script] { RunScriptFile(file); };
    }
    if (options.headless)
    {
        AutoLogin::Begin(journey, settings.account);
        journey.endsAtMainScreen = options.seconds == 0 && options.script.empty();
    }
    constexpr float LongestJourney = 60; // to the main screen, on a slow machine too
    std::optional<std::string> reached;
    if (engine::Scene::Load(std::string(SceneType::Start)))
    {
        engine::App::Run(journey.endsAtMainScreen ? LongestJourney : options.seconds);
        reached = journey.Reached().empty() ? "start" : journey.Reached();
    }
    engine::App::Stop();
    return reached;
}

} // namespace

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
    try
    {
        reached = settings ? Play(*options, *settings) : std::nullopt;
    }
    catch (const std::exception& error)
    {
        engine::Log::Error("The client can't start: {}", error.what());
    }
    std::printf("reached: %s\n", reached ? reached->c_str() : "nothing");
    if (engine::Phone::IsRestartAsked())
    {
        std::fflush(stdout);
        execv("/proc/self/exe", arguments);
    }
    const bool isFarEnough = reached && (!options->headless || *reached == Journey::MainScreen);
    return isFarEnough ? 0 : 1;
}
