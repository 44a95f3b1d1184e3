#pragma once

#include "core/PSingleton.h"
#include "util/ViewID.h"

#include <string>

/// Answers the guide's questions about the screen.
class GuideSupporter : public PSingleton<GuideSupporter>
{
public:
    /// A view by its name, in any letter case, or its number. False for any other text.
    bool IsVisible(const std::string& view) const;
    /// It is open, and neither it nor anything above it is switched off.
    bool IsVisible(ViewID view) const;
};
