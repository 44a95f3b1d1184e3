#pragma once

#include "navigation/RedPointManager.h"

#include <string>

/// Tells the server that the player has seen what waits for him in an activity: it puts out the red point.
void ReportActivitySeen(RedPointType redPoint, const std::string& activityId);
