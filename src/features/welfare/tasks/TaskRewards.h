#pragma once

#include "items/rewards/ShowRewardLogic.h"

#include <string>

namespace CONFIG_task
{
struct taskCfg;
}
namespace engine
{
class SceneObject;
}
struct DailyActivityCfg;

/// What tasks of both kinds pay, and how their rows show it.
namespace TaskRewards
{
ShowRewardLogic::List Of(const CONFIG_task::taskCfg& task);
ShowRewardLogic::List Of(const DailyActivityCfg& task);

/// Gives the grid a cell for each reward. The template has the children "Icon", "HunYu", "Bg", "Quality" and a label.
void Show(engine::SceneObject& grid, const ShowRewardLogic::List& rewards, const std::string& cellPath,
          const char* label);
} // namespace TaskRewards
