#pragma once

#include "engine/base/Math.h"
#include "engine/scene/Component.h"

#include <vector>

struct PointInfo
{
    engine::Vec3 position{0};
    engine::Vec3 rotation{0};
};
FIELD_RECORD(PointInfo, position, rotation)

struct BezierInfo
{
    float minDistance = 0; // to the target; the upper end isn't included
    float maxDistance = 0;
    float speed = 0;
    std::vector<PointInfo> pointInfo;
};
FIELD_RECORD(BezierInfo, minDistance, maxDistance, speed, pointInfo)

/// On a projectile: the curve that it flies, by distance.
class BezierEditor : public engine::Component
{
    COMPONENT(BezierEditor, engine::Component)

public:
    std::vector<BezierInfo> bezierList;
};
