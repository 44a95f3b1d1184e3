#pragma once

#include "story/PlotCfg.h"

#include <functional>
#include <memory>

/// Texts that write themselves on the screen, one line after the other.
class DynamicTextLogic
{
public:
    /// The call comes once the last line is there.
    static void ShowView(const std::shared_ptr<const DynamicTextCfg>& cfg, const std::function<void()>& action);
    /// Only a script that replaces this gets the call.
    static void HideView(const std::function<void()>& action = [] {});
};
