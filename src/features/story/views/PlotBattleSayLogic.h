#pragma once

#include "core/PSingleton.h"
#include "story/PlotCfg.h"

#include <functional>
#include <memory>

/// Somebody speaks while the battle goes on.
class PlotBattleSayLogic : public PSingleton<PlotBattleSayLogic>
{
public:
    /// The call comes when the view has closed, unless the plot was skipped meanwhile.
    void ShowView(const std::shared_ptr<const PlotCfg>& cfg, const std::function<void()>& closeAct);
};
