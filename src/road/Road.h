#pragma once

#include "app/Settings.h"
#include "engine/scene/Component.h"
#include "road/Station.h"
#include "road/Traveller.h"

#include <filesystem>
#include <functional>
#include <memory>
#include <string>
#include <vector>

/// The headless run: it logs in and plays the stations one after another. One that isn't reached in its time or leaves
/// an error in the log has failed; the others are played all the same. It survives scene loads.
class Road : public engine::Component
{
    COMPONENT(Road, engine::Component)

public:
    static Road& Begin(AccountSettings account, std::vector<Station> stations, std::filesystem::path pictures = {});

    /// After the last station.
    std::function<void()> onEnd = [] {};
    /// The names of those that failed, with their reasons.
    const std::vector<std::string>& Failures() const { return m_failures; }

    void OnLateFrame() override;
    void OnDestroyed() override;

private:
    void BeginNext();
    engine::Routine Play(Station station);
    void GiveUp();
    /// Only a station's first reason counts.
    void Fail(const std::string& reason);

    AccountSettings m_account;
    std::vector<Station> m_stations; // those to come, the next one last
    std::unique_ptr<Traveller> m_player;
    std::vector<std::string> m_failures;

    std::string m_present; // station
    bool m_hasFailed = false;
    std::string m_loggedIn; // account
    engine::RoutineHandle m_playing;
    double m_since = 0; // by the time shown, so that a busy machine has longer
    float m_longest = 0;
};
