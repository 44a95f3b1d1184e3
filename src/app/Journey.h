#pragma once

#include "engine/scene/SceneObject.h"

#include <functional>
#include <string>
#include <string_view>

/// Follows the client from screen to screen. It survives scene loads.
class Journey : public engine::Component
{
    COMPONENT(Journey, engine::Component)

public:
    static constexpr std::string_view MainScreen = "main screen";

    static Journey& Begin();

    /// How far the client has come: "update", "login form", "load game", "role creation", "main screen", or a view's
    /// name; empty before the first one.
    const std::string& Reached() const { return m_reached; }
    /// Runs once, at the main screen.
    std::function<void()> onMainScreen = [] {};

    void OnLateFrame() override;

private:
    std::string m_place; // where the client is now
    std::string m_reached;
};
