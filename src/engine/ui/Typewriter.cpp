/*
 * Reveals a label's text at a steady rate. Restart hides the letters, OnFrame uncovers more of
 * them, and Finish shows all and runs the finish list, once for each run.
 */
#include "engine/ui/Typewriter.h"

#include "engine/time/Clock.h"
#include "engine/ui/Label.h"

namespace engine
{

COMPONENT_TYPE(Typewriter)
{
    type.Field("text", &Typewriter::m_text).Field("charactersPerSecond", &Typewriter::charactersPerSecond);
}

Label* Typewriter::GetLabel() const
{
    return Owner()->Get<Label>();
}

void Typewriter::SetText(std::string text)
{
    m_text = std::move(text);
    if (m_active)
    {
        Restart();
    }
}

void Typewriter::OnEnabled()
{
    if (!m_active) // else it goes on where it was
    {
        Restart();
    }
}

void Typewriter::Restart()
{
    Label* label = GetLabel();
    if (!label)
    {
        return;
    }
    if (!m_text.empty())
    {
        label->SetText(m_text);
    }
    label->ShowLetters(0);
    m_shown = 0;
    m_active = true;
}

void Typewriter::OnFrame()
{
    Label* label = GetLabel();
    if (!m_active || !label)
    {
        return;
    }
    // The fraction is carried on: 20 a second in frames of 0.02 adds 0.4 each, so the first letter
    // appears in the third.
    m_shown += charactersPerSecond * Clock::FrameTime();
    label->ShowLetters(static_cast<int32_t>(m_shown));
    // A rate of 0 or less shows everything at once.
    if (charactersPerSecond <= 0 || m_shown >= static_cast<float>(label->Layout().letters.size()))
    {
        Finish();
    }
}

void Typewriter::Finish()
{
    // Cleared before the list runs, so a callback may call Restart.
    if (!std::exchange(m_active, false))
    {
        return;
    }
    if (Label* label = GetLabel())
    {
        label->ShowLetters(-1);
    }
    onFinished.Run(this, "finish list");
}

} // namespace engine
