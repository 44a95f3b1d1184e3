#pragma once

#include "engine/base/Log.h"
#include "engine/scene/Component.h"

#include <cstdint>
#include <memory>
#include <string>

/// Shows the log on the screen; four fingers open and close it. For scenes that want one: it takes the place of the
/// log's earlier receiver.
class GuiConsole : public engine::Component
{
    COMPONENT(GuiConsole, engine::Component)

public:
    static constexpr size_t MAX_LOG = 200; // texts of one kind

    bool Visible = false;
    engine::LogKind logTypeChoose = engine::LogKind::Information;

    void OnWake() override;
    void OnFrame() override;
    void OnDestroyed() override;

    static std::string GetMemoryInfo();

private:
    struct Texts;
    void Draw() const;

    std::shared_ptr<Texts> m_texts; // other threads may still write to it when the console ends
    float m_toggledAt = 0;
};
