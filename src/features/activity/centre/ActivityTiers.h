#pragma once

#include "activity/ActivityUtil.h"
#include "engine/base/Object.h"
#include "tables/GotoWay/GoToType.h"

#include <cstdint>
#include <functional>
#include <string>
#include <vector>

/// A goal of an activity and its gift.
struct ActivityTier
{
    std::string text;
    int32_t count = 0; // what the player has reached
    int32_t needed = 0;
    bool isTaken = false;
    GoToType goToType = GoToType::NONE; // where he gets on with it
    std::string gift;                   // of the common gifts
    std::function<void()> claim;

    bool IsReached() const { return count >= needed; }
};

/// The rows of goals that several kinds share: ActivityUtil::commonSubItemTemplatePath in the grid of
/// ActivityUtil::commonContainerTemplatePath or one like it.
class ActivityTiers
{
public:
    /// In place of those before. The goals stand as they are listed.
    void Show(engine::SceneObject& grid, const std::vector<ActivityTier>& tiers);
    void Hide() { ActivityUtil::PartItemInCacheListToPool(m_rows); }

private:
    ActivityUtil::Cache m_rows;
};
