#pragma once

#include "engine/scene/Component.h"

#include <string>

/// What the main screen has around the bracket.
class GCompGenPanel : public engine::Component
{
    COMPONENT(GCompGenPanel, engine::Component)

public:
    /// Only this season's bracket leads further. The way to the meeting ground is grey while it is closed, and tells
    /// why.
    void ShowOrHide(bool isShown);
    void SetTime(const std::string& text);
};
