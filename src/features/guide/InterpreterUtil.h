#pragma once

#include "guide/language/Interpreter.h"

#include <memory>

/// What the guide's texts can ask and do. The player's data, AllPlayData, is what they are about.
namespace InterpreterUtil
{
/// The queries: player, if_then_else, hasItem, ...
std::shared_ptr<GuideExp::IntpContext> CreatePureCtx();
/// The same and the commands: ShowMainView, startPlot, ...
std::shared_ptr<GuideExp::IntpContext> CreateEffectCtx();

/// For conditions.
GuideExp::Interpreter CreateGuideIntp();
/// For commands. One that gives true has taken over the player's click.
GuideExp::Interpreter CreateGuideCmdIntp();
} // namespace InterpreterUtil
