#include "platform/log/GuiConsole.h"

#include "engine/base/Device.h"
#include "engine/input/Input.h"
#include "engine/render/Graphics.h"
#include "engine/time/Clock.h"

#include <array>
#include <deque>
#include <limits>
#include <mutex>

using engine::LogKind;

/// What was logged, by kind.
struct GuiConsole::Texts
{
    /// The stack goes with errors, warnings and exceptions.
    void Add(const std::string& text, const std::string& stack, LogKind kind)
    {
        const std::lock_guard lock(mutex);
        std::deque<std::string>& texts = lists.at(static_cast<size_t>(kind));
        while (texts.size() >= MAX_LOG)
        {
            texts.pop_front();
        }
        texts.push_back(text);
        if (!stack.empty() && (kind == LogKind::Error || kind == LogKind::Warning || kind == LogKind::Exception))
        {
            texts.push_back(stack);
        }
    }

    std::vector<std::string> Of(LogKind kind)
    {
        const std::lock_guard lock(mutex);
        const std::deque<std::string>& texts = lists.at(static_cast<size_t>(kind));
        return {texts.begin(), texts.end()};
    }

    std::mutex mutex;
    std::array<std::deque<std::string>, 5> lists;
};

COMPONENT_TYPE(GuiConsole)
{
    type.Field("Visible", &GuiConsole::Visible);
}

void GuiConsole::OnWake()
{
    m_texts = std::make_shared<Texts>();
    engine::Log::SetReceiver([texts = m_texts](const std::string& text, const std::string& stack, LogKind kind)
                             { texts->Add(text, stack, kind); });
}

void GuiConsole::OnDestroyed()
{
    engine::Log::SetReceiver({});
}

void GuiConsole::OnFrame()
{
    const float now = engine::Clock::RealTime();
    if (engine::Input::Touches().size() >= 4 && now - m_toggledAt > 2)
    {
        Visible = !Visible;
        m_toggledAt = now;
        m_texts->Add(GetMemoryInfo(), "", LogKind::Error);
    }
    if (Visible)
    {
        Draw();
    }
}

void GuiConsole::Draw() const
{
    constexpr float MarginX = 16;
    constexpr float MarginY = 8;
    engine::Graphics::DebugWindow window;
    window.area = {MarginX, MarginY, static_cast<float>(engine::Device::ScreenWidth()) - 2 * MarginX,
                   static_cast<float>(engine::Device::ScreenHeight()) - 2 * MarginY};
    window.names = {"Error", "Assert", "Warning", "Log", "Exception"};
    window.chosen = static_cast<int32_t>(logTypeChoose);
    window.scroll = std::numeric_limits<float>::max(); // to the newest
    window.lines = m_texts->Of(logTypeChoose);
    engine::Graphics::ShowDebugWindow(std::move(window));
}

std::string GuiConsole::GetMemoryInfo()
{
    const engine::Device::Memory memory = engine::Device::MemoryUse();
    const auto megabytes = [](int64_t bytes) { return static_cast<double>(bytes) / (1 << 20); };
    return fmt::format("Mem Print: allocated {:.1f}MB, reserved {:.1f}MB, of it unused {:.1f}MB",
                       megabytes(memory.allocated), megabytes(memory.reserved), megabytes(memory.unused));
}
