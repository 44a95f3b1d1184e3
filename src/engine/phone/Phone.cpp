#include "engine/phone/Phone.h"

#include "engine/App.h"
#include "engine/assets/Files.h"
#include "engine/assets/SafePath.h"
#include "engine/base/Folders.h"
#include "engine/base/Log.h"
#include "engine/net/WebRequest.h"
#include "engine/phone/PhoneFacts.h"
#include "engine/scene/SceneObject.h"

#include <SDL_error.h>
#include <SDL_misc.h>
#include <algorithm>
#include <boost/json/serialize.hpp>
#include <deque>
#include <fmt/format.h>
#include <functional>
#include <map>
#include <mutex>

namespace engine
{

namespace
{

using Phone::Arguments;
using Phone::Failure;
using Result = std::optional<std::string>;

constexpr std::string_view Package = "com.quillmere.";
constexpr size_t LongestJournal = 10'000;

struct State
{
    bool isolated = true;
    bool restartAsked = false;
    std::string uid = "player";
    std::string token = "local";
    std::string paymentService;
    std::vector<std::unique_ptr<WebRequest>> payments;
    std::deque<Phone::Record> journal;
    std::map<std::string, std::function<Result()>, std::less<>> answers; // by class and method
    std::map<int32_t, Phone::Reminder> reminders;
};

std::mutex g_mutex; // held for short looks only, never during a call's own work
State g_state;

bool IsIsolated()
{
    const std::lock_guard lock(g_mutex);
    return g_state.isolated;
}

const std::string& Text(const Arguments& arguments, size_t place)
{
    return std::get<std::string>(arguments[place]);
}

int32_t Int(const Arguments& arguments, size_t place)
{
    return std::get<int32_t>(arguments[place]);
}

Result Nothing(const Arguments&)
{
    return std::nullopt;
}

/// The publisher's SDK answers by messages to this object.
void TellGame(std::string method, std::string text)
{
    SceneObject::SendMessage("RavlokSDKCallback", std::move(method), std::move(text));
}

Result Init(const Arguments&)
{
    TellGame("initCallBack", "0");
    return std::nullopt;
}

Result Login(const Arguments&)
{
    const std::lock_guard lock(g_mutex);
    TellGame("loginCallBack",
             boost::json::serialize(boost::json::object{{"uid", g_state.uid}, {"token", g_state.token}}));
    return std::nullopt;
}

/// The player pays at once.
Result Pay(const Arguments& arguments)
{
    constexpr std::string_view Names[] = {"price",  "productId", "orderId",   "serverId",    "zoneName",
                                          "roleId", "roleName",  "roleLevel", "privateField"};
    boost::json::object payment;
    for (size_t i = 0; i < std::size(Names); ++i)
    {
        payment[{Names[i].data(), Names[i].size()}] = Text(arguments, i);
    }
    const std::lock_guard lock(g_mutex);
    std::erase_if(g_state.payments, [](const auto& request) { return request->IsDone(); });
    if (!g_state.paymentService.empty())
    {
        g_state.payments.push_back(std::make_unique<WebRequest>(
            WebRequest::Options{.url = g_state.paymentService, .body = boost::json::serialize(payment)}));
    }
    return std::nullopt;
}

Result ShowNotification(const Arguments& arguments)
{
    const std::lock_guard lock(g_mutex);
    const int32_t id = Int(arguments, 0);
    g_state.reminders[id] = {id,
                             Int(arguments, 1),
                             Int(arguments, 2),
                             Int(arguments, 3),
                             Text(arguments, 4),
                             Text(arguments, 5),
                             std::get<bool>(arguments[6])};
    return std::nullopt;
}

Result ClearNotification(const Arguments& arguments)
{
    const std::lock_guard lock(g_mutex);
    g_state.reminders.erase(Int(arguments, 0));
    return std::nullopt;
}

Result LoadAssetFile(const Arguments& arguments)
{
    const std::string root = Folders::PackagedContent();
    const std::string& path = Text(arguments, 0);
    const std::string file = root + "/" + path;
    return IsSafePath(path) && Files::IsInside(file, root) ? Files::Read(file) : std::nullopt;
}

Result PackageName(const Arguments&)
{
    return "com.quillmere.game";
}

Result OpenPage(const Arguments& arguments)
{
    const std::string& address = Text(arguments, 0);
    const bool isPage = address.starts_with("http://") || address.starts_with("https://");
    const bool isPlain =
        std::all_of(address.begin(), address.end(), [](unsigned char c) { return c > 0x20 && c != 0x7f; });
    if (!isPage || !isPlain)
    {
        throw Failure("No address of a page");
    }
    if (!IsIsolated() && SDL_OpenURL(address.c_str()) != 0) // starts the browser without a shell
    {
        Log::Warning("No browser for {}: {}", address, SDL_GetError());
    }
    return std::nullopt;
}

Result RestartGame(const Arguments&)
{
    {
        const std::lock_guard lock(g_mutex);
        g_state.restartAsked = true;
    }
    App::Post(App::Quit);
    return std::nullopt;
}

/// One fact's text, or the fixed one for tests.
Result Fact(const PhoneFact& fact)
{
    return IsIsolated() ? std::string(fact.fixed) : fact.read();
}

struct Method
{
    std::string_view className; // after the package
    std::string_view name;
    std::string_view arguments; // t a text, i a whole number, b a flag
    Result (*run)(const Arguments&);
};

constexpr Method Methods[] = {
    {"sdk.SdkManager", "init", "tt", Init},
    {"sdk.SdkManager", "login", "", Login},
    {"sdk.SdkManager", "logout", "", Nothing},
    {"sdk.SdkManager", "submitRoleData", "ttttt", Nothing},
    {"sdk.SdkManager", "pay", "ttttttttt", Pay},
    {"sdk.SdkManager", "activitypay", "ttttttttt", Nothing},
    {"qelv.log.LogMgr", "initLogServerAddress", "t", Nothing},
    {"qelv.log.LogMgr", "initClientInfo", "tt", Nothing},
    {"qelv.log.LogMgr", "initClientInfo", "t", Nothing},
    {"qelv.log.LogMgr", "initLogSavePath", "t", Nothing},
    {"qelv.log.LogMgr", "sendLog", "tt", Nothing},
    {"AlarmSetter", "ShowNotification", "iiiittb", ShowNotification},
    {"AlarmSetter", "ClearNotification", "i", ClearNotification},
    {"AssetLoad", "loadAssetFile", "t", LoadAssetFile},
    {"androidManifest.AndroidManifestInfo", "getPackageName", "", PackageName},
    {"browser.BrowerMgr", "browserLinked", "t", OpenPage},
    {"qelv.utils.Dllupdate", "SaveResFilePathToLocal", "t", Nothing},
    {"qelv.utils.Dllupdate", "CopyDLLFromSdcard", "t", Nothing},
    {"qelv.utils.Dllupdate", "RestartGame", "", RestartGame},
    {"qelv.utils.ApkUpdate", "InstallAPK", "tt", Nothing},
};

std::string KindsOf(const Arguments& arguments)
{
    std::string kinds;
    for (const Phone::Argument& argument : arguments)
    {
        kinds += "tib"[argument.index()];
    }
    return kinds;
}

std::string KeyOf(std::string_view className, std::string_view method)
{
    return fmt::format("{}.{}", className, method);
}

Result Run(std::string_view className, std::string_view method, const Arguments& arguments)
{
    const std::string_view name = className.starts_with(Package) ? className.substr(Package.size()) : "";
    const std::string kinds = KindsOf(arguments);
    if (name == "phoneInfo.PhoneInfo" && kinds.empty())
    {
        if (const PhoneFact* const fact = FindPhoneFact(method))
        {
            return Fact(*fact);
        }
    }
    const auto found = std::find_if(
        std::begin(Methods), std::end(Methods),
        [&](const Method& each) { return each.className == name && each.name == method && each.arguments == kinds; });
    if (found == std::end(Methods))
    {
        throw Failure(
            fmt::format("The phone has no {}.{} with {} such arguments", className, method, arguments.size()));
    }
    return found->run(arguments);
}

void Answer(std::string_view className, std::string_view method, std::function<Result()> answer)
{
    const std::lock_guard lock(g_mutex);
    g_state.answers[KeyOf(className, method)] = std::move(answer);
}

} // namespace

std::optional<std::string> Phone::Call(std::string_view className, std::string_view method, Arguments arguments)
{
    std::function<Result()> answer;
    {
        const std::lock_guard lock(g_mutex);
        g_state.journal.push_back({std::string(className), std::string(method), arguments});
        if (g_state.journal.size() > LongestJournal)
        {
            g_state.journal.pop_front();
        }
        const auto found = g_state.answers.find(KeyOf(className, method));
        answer = found == g_state.answers.end() ? nullptr : found->second;
    }
    return answer ? answer() : Run(className, method, arguments);
}

std::vector<Phone::Record> Phone::Journal()
{
    const std::lock_guard lock(g_mutex);
    return {g_state.journal.begin(), g_state.journal.end()};
}

void Phone::ClearJournal()
{
    const std::lock_guard lock(g_mutex);
    g_state.journal.clear();
}

void Phone::SetAnswer(std::string_view className, std::string_view method, std::optional<std::string> answer)
{
    Answer(className, method, [answer = std::move(answer)] { return answer; });
}

void Phone::SetFailure(std::string_view className, std::string_view method, std::string text)
{
    Answer(className, method, [text = std::move(text)]() -> Result { throw Failure(text); });
}

void Phone::SetAccount(std::string uid, std::string token)
{
    const std::lock_guard lock(g_mutex);
    g_state.uid = std::move(uid);
    g_state.token = std::move(token);
}

void Phone::SetPaymentService(std::string url)
{
    const std::lock_guard lock(g_mutex);
    g_state.paymentService = std::move(url);
}

std::vector<Phone::Reminder> Phone::Reminders()
{
    const std::lock_guard lock(g_mutex);
    std::vector<Reminder> reminders;
    for (const auto& [id, reminder] : g_state.reminders)
    {
        reminders.push_back(reminder);
    }
    return reminders;
}

bool Phone::IsRestartAsked()
{
    const std::lock_guard lock(g_mutex);
    return g_state.restartAsked;
}

void Phone::Reset(bool isolated)
{
    const std::lock_guard lock(g_mutex);
    g_state = State();
    g_state.isolated = isolated;
}

} // namespace engine
