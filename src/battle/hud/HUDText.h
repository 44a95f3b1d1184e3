#pragma once

#include "engine/base/Math.h"
#include "engine/scene/Component.h"

#include <string>

/// Texts that float up over a unit's head, one after the other, and a special one that pops up in its place.
class HUDText : public engine::Component
{
    COMPONENT(HUDText, engine::Component)

public:
    /// To the end of the queue; a disabled component ignores it.
    void Add(const std::string& text, const engine::Color& color, float stayDuration = 0);
    /// With its sign, rounded.
    void Add(float value, const engine::Color& color, float stayDuration = 0);
    /// The text of a key.
    void AddLocalized(const std::string& key, const engine::Color& color, float stayDuration = 0);
    void ShowSpecialText(const std::string& text, const engine::Color& color, float stayDuration = 0);
    /// Whether any text of the queue is to be seen.
    bool isVisible() const;
};
