#pragma once

#include "core/PSingleton.h"
#include "engine/base/Object.h"

#include <cstdint>
#include <memory>

namespace engine
{
class SceneObject;
class Sprite;
} // namespace engine
struct DailyActivityCfg;
class UIDailyView;
class View;

/// What can be done with the tasks of the day, wherever they are shown.
class DailyActivityLogic : public PSingleton<DailyActivityLogic>
{
public:
    // --- the window with nothing but them, which only scripts open

    static void RequestAndShow();
    /// The player has come back to this view: it is the window from now on.
    static void ShowHistoryCopyView(View& view);
    static void CloseShow();
    /// Has it show the present list, if it is open.
    static void ShowTaskList();

    // --- for their rows

    static void ShowReward(const std::shared_ptr<const DailyActivityCfg>& task, engine::SceneObject& grid);
    /// Takes the reward of the row's task, which its name tells: "3_1" is the third task with its reward to be taken.
    static void OnBtnTaskItemClick(engine::SceneObject& row);
    /// Leads to where the task is done, by the number that is the button's name.
    static void OnBtnGoClick(engine::SceneObject& button);

    /// For scripts that show a reward as a sprite: in its own proportions, lower for a currency of the arena.
    static void setSpriteSize(engine::Sprite& sprite, int32_t rewardType);

private:
    engine::Ref<UIDailyView> m_view;
};
