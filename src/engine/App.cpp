/*
 * Runs the process's engine on the main thread: it starts and stops the systems in a set order and
 * drives them frame by frame. Run and Step move the clocks and hand over to RunFrame, which walks
 * a table of steps and guards each one, so that an exception ends that step and not the frame.
 * State that belongs to the main thread lies in g_state without a lock, while calls from other
 * threads come in through Post and its mutex and are run by the notices step. Start has to come
 * before frames are run, and a Stop asked for inside a frame only marks the end.
 */
#include "engine/App.h"

#include "engine/EngineComponents.h"
#include "engine/assets/Assets.h"
#include "engine/assets/Files.h"
#include "engine/audio/Mixer.h"
#include "engine/base/Log.h"
#include "engine/base/Preferences.h"
#include "engine/base/Threads.h"
#include "engine/input/Input.h"
#include "engine/phone/Phone.h"
#include "engine/render/Display.h"
#include "engine/scene/Contacts.h"
#include "engine/scene/Scene.h"
#include "engine/scene/Scheduler.h"
#include "engine/scene/World.h"
#include "engine/time/Clock.h"
#include "engine/ui/Layout.h"
#include "engine/ui/UIEvents.h"

#include <mutex>
#include <stdexcept>
#include <thread>
#include <utility>
#include <vector>

namespace engine
{

namespace
{

struct State
{
    AppSettings settings;
    bool started = false;
    bool stepping = false;
    bool quitting = false;
    bool paused = false;
    bool resumed = false; // the components hear of it in the next frame
    std::vector<std::pair<int32_t, std::function<void()>>> sizeHandlers;
    int32_t lastSizeHandler = 0;
};

// Not locked, so only the main thread may use it. Start replaces it as a whole, which also clears
// the quitting flag and drops the size handlers of an earlier run.
State g_state;
std::thread::id g_mainThread = std::this_thread::get_id();

// Guards g_posted alone. It is not recursive, so no posted call may run or be destroyed while it
// is held: such a call may itself Post.
std::mutex g_postMutex;
std::vector<std::function<void()>> g_posted;

void RunGuarded(const char* doing, const std::function<void()>& call)
{
    try
    {
        call();
    }
    catch (...)
    {
        Log::CurrentException(doing);
    }
}

/// The phone's notices go to one object by its name, where there is one.
void TellSpecialEvent(const char* method)
{
    if (SceneObject* object = SceneObject::Find("SpecialEvent"))
    {
        object->Call(method, std::string());
    }
}

void RunNotices()
{
    // The flag is cleared before anyone is told, so a pause set by one of the calls below finds it
    // down and is announced as a new one.
    if (std::exchange(g_state.resumed, false))
    {
        World::The().TellPaused(false);
        TellSpecialEvent("EnterForeground");
    }
    std::vector<std::function<void()>> posted;
    {
        // The lock covers just the swap. A call that posts another puts it into the now empty
        // g_posted, and it runs in the next frame, so a call that keeps posting itself cannot hold
        // up this one.
        const std::lock_guard lock(g_postMutex);
        posted.swap(g_posted);
    }
    for (const std::function<void()>& call : posted)
    {
        RunGuarded("Posted call", call);
    }
}

struct FrameStep
{
    const char* name;
    void (*run)();
};

// Turns a method of a singleton into a plain function without arguments, the form that the table's
// run pointer needs.
template <class T, void (T::*call)()>
void Of()
{
    (T::The().*call)();
}

// What happens in a frame once the clocks have moved on, in this order. Each system of the engine has its lines here.
constexpr FrameStep FrameSteps[] = {
    // 1: input
    {"input", Input::Sample},
    // 2: notices
    {"notices", RunNotices},
    {"scene loads", Scene::RunLoads},
    // 3, 4: first-frame and per-frame calls
    {"first-frame calls", Of<World, &World::RunFirstFrameCalls>},
    {"frame calls", Of<World, &World::RunFrameCalls>},
    // 5: tweens, animators, particles
    {"animations", Of<World, &World::RunAnimations>},
    // 6: late calls
    {"late calls", Of<World, &World::RunLateCalls>},
    // 7: contacts
    {"contacts", Of<Contacts, &Contacts::Check>},
    // 8: routines and timed calls
    {"routines", Of<Scheduler, &Scheduler::RunDue>},
    // 9: widget events
    {"widget events", UIEvents::Run},
    // 10: layout
    {"layout", Layout::Run},
    // 11: destroy queue
    {"destroy queue", Of<World, &World::EmptyDestroyQueue>},
    // 12: drawing
    {"drawing", Display::DrawFrame},
    // 13: end of frame
    {"end of frame", Of<Scheduler, &Scheduler::RunEndOfFrame>},
    {"last destroy queue", Of<World, &World::EmptyDestroyQueue>},
};

void RunFrame()
{
    g_state.stepping = true;
    for (const FrameStep& step : FrameSteps)
    {
        RunGuarded(step.name, step.run);
        // Done after each step, also after one that threw, and not just once a frame.
        Scheduler::The().RunWaitersOfEnded();
    }
    World::The().FreeDestroyed();
    Assets::EndFrame();
    Preferences::EndFrame();
    g_state.stepping = false;
}

} // namespace

void App::Start(const AppSettings& settings)
{
    // Ends an earlier run before its settings are overwritten. As this comes before the folder
    // check, a refused Start leaves no engine running.
    Stop();
    if (Files::IsInside(settings.packagedContent, settings.persistentData) ||
        Files::IsInside(settings.persistentData, settings.packagedContent))
    {
        throw std::invalid_argument("The data folder and the packaged content must lie apart"); // one gets emptied
    }
    g_mainThread = std::this_thread::get_id();
    g_state = State();
    g_state.settings = settings;
    g_state.started = true;
    Clock::Reset();
    ThreadPool::Start();
    Preferences::Open(settings.preferences);
    Input::Reset();
    UIEvents::Reset();
    World::The().SetBeforeDestroying(UIEvents::EndPressesIn);
    RegisterEngineComponents();
    Assets::Start();
    Phone::Reset(!settings.window);
    if (settings.sound)
    {
        Mixer::Start();
    }
    Display::Start();
}

void App::Stop()
{
    // Inside a frame only the quitting flag is set and started stays true. Run then returns after
    // this frame, and Stop must be called again from outside to take things down.
    if (g_state.stepping)
    {
        Quit(); // the caller stands on what would be taken down
        return;
    }
    if (!std::exchange(g_state.started, false))
    {
        return;
    }
    // Set before the notices and the destruction, so that code running in either sees IsQuitting
    // as true.
    g_state.quitting = true;
    World::The().TellQuitting();
    ThreadPool::Stop();
    World::The().DestroyAll();
    Preferences::Save(); // also what the last calls have set
    Scene::Reset();
    Assets::Stop();
    Mixer::Stop();
    Display::Stop();
    std::vector<std::function<void()>> unheard; // what they hold may post again as it ends
    // Declared after unheard and thus released before it. The dropped calls are destroyed with the
    // mutex free, and a Post from one of their destructors does not deadlock.
    const std::lock_guard lock(g_postMutex);
    unheard.swap(g_posted);
}

const AppSettings& App::Settings()
{
    return g_state.settings;
}

void App::Step(float seconds)
{
    if (g_state.stepping)
    {
        Log::Error("A frame cannot run inside a frame");
        return;
    }
    if (g_state.paused)
    {
        Clock::AdvancePaused(seconds);
        return;
    }
    Clock::Advance(seconds);
    RunFrame();
}

void App::Run(float seconds)
{
    using Steady = std::chrono::steady_clock;
    const Steady::time_point begin = Steady::now();
    // Looked at between frames only, so the last frame may run past the limit.
    const auto isOver = [&] { return seconds > 0 && Steady::now() - begin >= std::chrono::duration<float>(seconds); };
    while (!g_state.quitting && !isOver())
    {
        const Steady::time_point start = Steady::now();
        // Read during a pause too, or the window could not bring the game back.
        Display::ReadEvents();
        if (!g_state.paused)
        {
            Clock::AdvanceMeasured();
            RunFrame();
        }
        // At least 1, so the division holds. A rate of 60 gives 16666 microseconds from the start
        // of the frame, its own work included; a frame that took longer is followed at once by the
        // next.
        const int32_t rate = std::max(Clock::TargetFrameRate(), 1);
        std::this_thread::sleep_until(start + std::chrono::microseconds(1'000'000 / rate));
    }
}

void App::Quit()
{
    g_state.quitting = true;
}

bool App::IsQuitting()
{
    return g_state.quitting;
}

void App::SetPaused(bool paused)
{
    if (paused == g_state.paused)
    {
        return;
    }
    g_state.paused = paused;
    Mixer::SetSilent(paused);
    if (!paused)
    {
        g_state.resumed = true;
    }
    else if (!std::exchange(g_state.resumed, false)) // else nobody has heard yet that it had gone on
    {
        UIEvents::EndPresses();
        World::The().TellPaused(true);
        TellSpecialEvent("EnterBackground");
        Preferences::Save(); // the phone may end a paused game without a word
    }
}

void App::WarnOfLowMemory()
{
    Post([] { TellSpecialEvent("ReceiveMemoryWarning"); });
}

// Calls keep their order. While the game is paused no frame runs, and they wait until it goes on.
void App::Post(std::function<void()> call)
{
    const std::lock_guard lock(g_postMutex);
    g_posted.push_back(std::move(call));
}

bool App::IsMainThread()
{
    return std::this_thread::get_id() == g_mainThread;
}

void App::SetScreenAwake(bool awake)
{
    Display::KeepAwake(awake);
}

void App::SetScreenSize(int32_t width, int32_t height)
{
    if (width == g_state.settings.width && height == g_state.settings.height)
    {
        return;
    }
    g_state.settings.width = width;
    g_state.settings.height = height;
    // Two changes before the next frame raise the event twice, and both times the handlers find
    // the latest size in Settings.
    Post(RaiseWindowSizeChanged);
}

std::function<void()> App::OnWindowSizeChanged(std::function<void()> handler)
{
    const int32_t id = ++g_state.lastSizeHandler;
    g_state.sizeHandlers.emplace_back(id, std::move(handler));
    // Goes by id, since positions shift when other entries are erased. Letting the returned
    // function go without calling it leaves the subscription in place.
    return [id] { std::erase_if(g_state.sizeHandlers, [id](const auto& entry) { return entry.first == id; }); };
}

void App::RaiseWindowSizeChanged()
{
    // Walks a copy, because a handler may subscribe or unsubscribe. One added meanwhile waits for
    // the next change; one removed meanwhile is skipped by the check below.
    for (const auto& [id, handler] : std::vector(g_state.sizeHandlers))
    {
        const auto stillThere = [id = id](const auto& entry) { return entry.first == id; };
        if (std::any_of(g_state.sizeHandlers.begin(), g_state.sizeHandlers.end(), stillThere))
        {
            RunGuarded("Window size handler", handler);
        }
    }
}

} // namespace engine
