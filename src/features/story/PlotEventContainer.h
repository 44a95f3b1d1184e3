#pragma once

#include "story/PlotCfg.h"

#include <functional>
#include <map>

/// What steps tell the plot that plays.
enum class PlotSignal : int32_t
{
    None_Skip,                   // it can't be skipped
    None_Recovery_Battle_Camera, // the battle's camera stays where it is
};
ENUM_NAMES(PlotSignal, None_Skip, None_Recovery_Battle_Camera)

/// Does what a step says. True: it is done, and the next one may follow. False: the handler has the plot go on later,
/// see PlotPlayMgr::EndOfStep.
using PlotHandler = std::function<bool(const PlotCfg&)>;

/// Who does which kind of step.
class PlotEventContainer
{
public:
    static PlotEventContainer& Instance();

    /// The first handler of a kind stays.
    void AddCommond(eActionType type, PlotHandler handler);
    /// A step that nobody knows counts as done.
    bool ExecuteCommond(const PlotCfg* step) const;

private:
    PlotEventContainer();

    std::map<eActionType, PlotHandler> m_handlers;
};
