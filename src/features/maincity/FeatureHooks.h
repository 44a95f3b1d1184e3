#pragma once

#include "util/ViewID.h"

#include <cstdint>
#include <functional>
#include <memory>
#include <optional>
#include <string>
#include <utility>

namespace GameUtil
{
void FunctionNotOpen();
}

/// A way into a feature. One that isn't there yet tells the player that the feature is closed.
template <class... Args>
class FeatureEntry
{
public:
    template <class F>
    FeatureEntry& operator=(F open)
    {
        m_open = std::move(open);
        return *this;
    }
    void operator()(Args... args) const
    {
        if (m_open)
        {
            m_open(std::move(args)...);
        }
        else
        {
            GameUtil::FunctionNotOpen();
        }
    }

private:
    std::function<void(Args...)> m_open;
};

/// What the main screen and the city lead to and ask for. Each feature fills in its own at start, in its
/// <Folder>Wiring.cpp; nothing here has to know how it does it. Main thread only.
struct FeatureHooks
{
    static FeatureHooks& Instance()
    {
        static FeatureHooks hooks;
        return hooks;
    }

    // --- the story
    /// A plot that stops the battle has the screen. From PlotStatusMgr.
    std::function<bool()> isScreenTaken = [] { return false; };
};
