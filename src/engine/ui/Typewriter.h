#pragma once

#include "engine/ui/CallbackList.h"
#include "engine/ui/Widget.h"

#include <string>

namespace engine
{

class Label;

/// Writes a text into the label of its object letter by letter. The label has the text's size from the start on.
class Typewriter : public Component
{
    COMPONENT(Typewriter, Component)

public:
    float charactersPerSecond = 20;
    /// The whole text, with mark-up; the label's own when it is empty.
    const std::string& Text() const { return m_text; }
    void SetText(std::string text);
    /// From the first letter.
    void Restart();
    /// Shows the rest now; the finish list runs.
    void Finish();
    bool IsActive() const { return m_active; }
    CallbackList onFinished;

    void OnEnabled() override;
    void OnFrame() override;

private:
    Label* GetLabel() const;

    std::string m_text;
    float m_shown = 0;
    bool m_active = false;
};

} // namespace engine
