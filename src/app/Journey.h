#pragma once

#include "engine/scene/SceneObject.h"
#include "util/ViewID.h"

#include <filesystem>
#include <string>

/// Follows the client from screen to screen and can leave a picture of each. It survives scene loads.
class Journey : public engine::Component
{
    COMPONENT(Journey, engine::Component)

public:
    static Journey& Begin(std::filesystem::path pictures = {});

    /// The furthest screen: "login form", "main screen", or a view's name; empty before the first view.
    const std::string& Reached() const { return m_reached; }
    bool HasReachedMainScreen() const { return m_hasReachedMainScreen; }

    void OnLateFrame() override;

private:
    void Arrive(ViewID view);

    std::filesystem::path m_pictures; // none: no pictures
    int32_t m_pictureCount = 0;
    ViewID m_current = ViewID::Invaild;
    float m_since = 0; // real time
    bool m_isPictured = true;
    std::string m_reached;
    bool m_hasReachedMainScreen = false;
};
