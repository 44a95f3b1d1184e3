#pragma once

#include "engine/base/Math.h"
#include "story/PlotCfg.h"

#include <string>

struct PlotModelInfo;

/// What several kinds of steps do.
namespace PlotUtils
{
engine::Vec3 PositionOf(const PlotCfg& step);
engine::Vec3 AnglesOf(const PlotCfg& step);
/// Where a place on the grid of lineups, "3,1", lies in the world.
engine::Vec3 GetVec3PosByPosition(const std::string& place);

/// The model that comes: the player's own, or the step's.
std::string ModelOf(const PlotCfg& step);
/// The step's actor. None, and a line in the log that begins with the text, when he isn't there.
const PlotModelInfo* FindActor(const PlotCfg& step, const char* notFound);
/// He stands still again when he has done, unless he is told otherwise.
void PlayAction(const PlotModelInfo& actor, const std::string& actionName);
} // namespace PlotUtils
