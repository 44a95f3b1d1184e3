#pragma once

#include "battle/skills/BaseFlyController.h"

#include <vector>

/// A curve through all points but the first and the last, which give its ends their direction.
class CRSpline
{
public:
    /// Through these, which it completes at both ends; at least two.
    explicit CRSpline(const std::vector<engine::Vec3>& nodes);
    /// From 0 to 1.
    engine::Vec3 Interp(float t) const;

private:
    std::vector<engine::Vec3> m_pts;
};

/// Flies a curve, shots of a combo to different sides. Hits when it touches the target.
class CurveFly : public BaseFlyController
{
public:
    explicit CurveFly(const Shot& shot);
    void OnUpdate() override;

private:
    static std::vector<engine::Vec3> GetNodes(const Shot& shot, engine::Vec3 start, engine::Vec3 end);

    const CRSpline m_Path;
    float m_Percentage = 0;
    float m_RunningTime = 0;
};
