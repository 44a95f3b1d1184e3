#pragma once

#include "tables/RedPoint/RedPointMap.h"

#include <string>

/// Tells the server that the player has seen an activity, so that it puts out its red point of this type.
void ReportSeen(CONFIG_RedPoint::RedPointMap::RedPointType type, const std::string& activityId);
