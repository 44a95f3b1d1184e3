#pragma once

#include "engine/scene/Component.h"
#include "util/ViewID.h"

#include <cstdint>
#include <memory>

class Cell;
class ListView;
struct DailyActivityCfg;
namespace TaskService
{
class TaskInfo;
}

/// The row of a task of the day.
class DailyTaskItem : public engine::Component
{
    COMPONENT(DailyTaskItem, engine::Component)

public:
    static constexpr float RowHeight = 140;
    /// The list's row of DailyActivityMgr::AllTask, for the view that owns the list.
    static std::shared_ptr<Cell> CellFor(ListView& list, int32_t row, ViewID view);

    /// What the row shows stays when either is missing.
    void SetData(const std::shared_ptr<const DailyActivityCfg>& cfg,
                 const std::shared_ptr<const TaskService::TaskInfo>& task);

private:
    void OnWake() override;
    void ShowState(const DailyActivityCfg& cfg, const TaskService::TaskInfo& task) const;

    engine::Ref<engine::SceneObject> m_goButton; // its name tells where it leads, so it can't be found by it
};
