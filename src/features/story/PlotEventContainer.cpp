/*
 * Finds the handler for a step by its actionType and runs it; the constructor has the PlotSteps
 * functions register the handlers.
 */
#include "story/PlotEventContainer.h"

#include "story/steps/PlotSteps.h"

#include <utility>

PlotEventContainer& PlotEventContainer::Instance()
{
    static PlotEventContainer instance;
    return instance;
}

PlotEventContainer::PlotEventContainer()
{
    PlotSteps::AddActorSteps(*this);
    PlotSteps::AddCameraSteps(*this);
    PlotSteps::AddScreenSteps(*this);
    PlotSteps::AddBattleSteps(*this);
}

void PlotEventContainer::AddCommond(eActionType type, PlotHandler handler)
{
    m_handlers.try_emplace(type, std::move(handler));
}

bool PlotEventContainer::ExecuteCommond(const PlotCfg* step) const
{
    // A null step is treated like one without a handler, so it counts as done too.
    const auto handler = step ? m_handlers.find(step->actionType) : m_handlers.end();
    return handler == m_handlers.end() || handler->second(*step);
}
