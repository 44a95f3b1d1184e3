/*
 * Plays a queue of stations one at a time, each as a routine with a time limit. Begin fills the
 * queue and starts the first; OnLateFrame watches the one that runs, gives it up when its time is
 * over, and starts the next or ends the run. Play logs in if the station wants another account
 * than the present one, plays the station and waits for the main screen, where the next one sets
 * out. Errors in the log reach Fail by a posted call.
 */
#include "road/Road.h"

#include "engine/App.h"
#include "engine/base/CrashLog.h"
#include "engine/base/Log.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/UIEvents.h"
#include "road/Login.h"

#include <algorithm>

namespace
{

/// To the main screen.
constexpr float LongestLogin = 60;

// The login station has nothing to play, because Play does the login beforehand.
engine::Routine StayAtMainScreen(Traveller&)
{
    co_return;
}

} // namespace

COMPONENT_TYPE(Road) {}

Road& Road::Begin(AccountSettings account, std::vector<Station> stations, std::filesystem::path pictures)
{
    engine::SceneObject* object = engine::SceneObject::Create("Road");
    object->SurviveSceneLoads();
    auto* road = object->Add<Road>();
    road->m_account = std::move(account);
    road->m_stations = std::move(stations);
    // Read before the insertion, while front() is still the first station given; its login now
    // happens in the station put before it.
    const bool showsLogin = road->m_stations.empty() || road->m_stations.front().showsLogin;
    road->m_stations.insert(road->m_stations.begin(),
                            {.name = "login", .play = StayAtMainScreen, .showsLogin = showsLogin});
    // Reversed so that BeginNext can take the next one from the back.
    std::ranges::reverse(road->m_stations);
    road->m_player = std::make_unique<Traveller>(std::move(pictures));
    engine::Log::SetReceiver(
        [road = engine::Ref<Road>(road)](const std::string& text, const std::string&, engine::LogKind kind)
        {
            if (kind == engine::LogKind::Error || kind == engine::LogKind::Exception)
            {
                // The call runs later, when the road may be gone; the Ref tells.
                engine::App::Post([road, text] { road ? road->Fail(text) : void(); });
            }
        });
    road->BeginNext();
    return *road;
}

void Road::OnDestroyed()
{
    engine::Log::SetReceiver({});
}

void Road::BeginNext()
{
    const Station station = std::move(m_stations.back());
    m_stations.pop_back();
    m_present = station.name;
    engine::SetCrashPlace(m_present);
    m_hasFailed = false;
    m_since = engine::UIEvents::TimeShown();
    m_longest = station.longest;
    m_playing = StartRoutine([this, station] { return Play(station); });
}

engine::Routine Road::Play(Station station)
{
    // A station's own account has its name as password too: "newcomer" logs in with "newcomer".
    const AccountSettings account =
        station.account.empty() ? m_account : AccountSettings{station.account, station.account};
    if (account.name != m_loggedIn)
    {
        // A station of 150 seconds gets 210 if it has to log in first.
        m_longest += LongestLogin;
        // Stays empty until the login is through, which is how GiveUp knows that a login was lost
        // and not a station.
        m_loggedIn.clear();
        // The lambda may refer to the locals, as this coroutine keeps them while it waits.
        co_await engine::WaitForRoutine(StartRoutine([&] { return LogIn(*m_player, account, station.showsLogin); }));
        m_loggedIn = account.name;
    }
    co_await engine::WaitForRoutine(StartRoutine([&] { return station.play(*m_player); }));
    co_await m_player->See(ViewID::UI_MainViewNew);
}

void Road::OnLateFrame()
{
    const double time = engine::UIEvents::TimeShown() - m_since;
    if (m_playing.IsRunning() && time < m_longest)
    {
        return;
    }
    if (m_playing.IsRunning())
    {
        GiveUp();
    }
    engine::Log::Info("{} {} after {:.1f} s", m_present, m_hasFailed ? "failed" : "reached", time);
    if (!m_stations.empty())
    {
        return BeginNext();
    }
    // Disabled before onEnd is called, so that the end is told once.
    SetEnabled(false);
    onEnd();
}

void Road::GiveUp()
{
    Fail(fmt::format("not reached in {} s, waiting for {}", m_longest, m_player->Waiting()));
    m_player->SaveScreen("lost at " + m_present);
    StopAllRoutines();
    if (m_loggedIn.empty())
    {
        m_stations.clear(); // none of them can be reached
    }
    m_loggedIn.clear(); // the next one begins with a login, wherever this one has ended
}

void Road::Fail(const std::string& reason)
{
    // The exchange sets the mark and returns the old one, so later reasons for the same station
    // are dropped.
    if (!std::exchange(m_hasFailed, true))
    {
        m_failures.push_back(m_present + ": " + reason);
    }
}
