#pragma once

#include "activity/ActivityUtil.h"

#include <cstdint>
#include <string>

namespace engine
{
class SceneObject;
}

/// The title area that nearly all kinds share: ActivityUtil::commonTitleTemplatePath.
namespace ActivityHead
{
/// The picture, the headline and the explanation; the last two are left out when they are empty.
void Show(engine::SceneObject& title, const std::string& titleBG, const std::string& bgTitle, const std::string& bg);
/// Those of the activity's row.
template <class Row>
void Show(engine::SceneObject& title, const Row& row)
{
    Show(title, row.titleBG, row.bgTitle, row.bg);
}

/// Counts down to the end of the period, or of the one that the server has set in its place.
void CountDown(engine::SceneObject& title, const std::string& activityId, int32_t version,
               const ActivityPeriod& period);
/// The same where the server has no say, or has had it.
void CountDown(engine::SceneObject& title, const ActivityPeriod& period);
} // namespace ActivityHead
