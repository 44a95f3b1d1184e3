#pragma once

#include "engine/scene/SceneObject.h"

#include <filesystem>
#include <functional>
#include <string>
#include <string_view>

/// Follows the client from screen to screen and can leave a picture of each. It survives scene loads.
class Journey : public engine::Component
{
    COMPONENT(Journey, engine::Component)

public:
    /// Where a run without a player ends.
    static constexpr std::string_view MainScreen = "main screen";

    static Journey& Begin(std::filesystem::path pictures = {});

    /// How far the client has come: "update", "login form", "load game", "role creation", "main screen", or a view's
    /// name; empty before the first one.
    const std::string& Reached() const { return m_reached; }
    /// The present screen has its picture, if it gets one.
    bool IsPictured() const { return m_isPictured; }
    /// Runs once, at the main screen.
    std::function<void()> onMainScreen = [] {};
    /// The client then quits there.
    bool endsAtMainScreen = false;

    void OnLateFrame() override;

private:
    void Arrive(const std::string& place);

    std::filesystem::path m_pictures; // none: no pictures
    int32_t m_pictureCount = 0;
    std::string m_place; // where the client is now
    float m_since = 0;   // real time
    bool m_isPictured = true;
    std::string m_reached;
};
