/*
 * Gives the distance or the height for an elapsed time by closed formulas. Nothing changes after
 * Init, so times can be asked for in any order. Past the end, the way stays at its full length and
 * the height at 0.
 */
#include "battle/skills/TargetMoveForward.h"

#include <algorithm>

/// Assets may leave a time at 0, or make the first part longer than the whole.
static float FirstPart(float totalTime, float accTime)
{
    // Keeps the first part between 0 and the whole, so that neither part divides by 0 for times
    // from 0 on.
    return std::clamp(accTime, 0.0f, std::max(totalTime, 0.0f));
}

void TargetMoveForward::Init(float distance, float totalTime, float accTime)
{
    m_distance = distance;
    m_totalTime = totalTime;
    m_t1 = FirstPart(totalTime, accTime);
    // Speed rises and falls evenly, so its peak is twice the mean: 4 in 2 s gives 4. With accTime
    // 0.5 it has come 1 by then.
    m_speed = totalTime > 0 ? 2 * distance / totalTime : 0;
}

float TargetMoveForward::GetMoveDistance(float elapsedTime) const
{
    if (elapsedTime >= m_totalTime)
    {
        return m_distance;
    }
    if (elapsedTime < m_t1)
    {
        return m_speed * elapsedTime * elapsedTime / (2 * m_t1);
    }
    const float slowing = elapsedTime - m_t1;
    return m_speed * (m_t1 / 2 + slowing - slowing * slowing / (2 * (m_totalTime - m_t1)));
}

void TargetMoveHeight::Init(float height, float totalTime, float accTime)
{
    m_height = height;
    m_totalTime = totalTime;
    m_t1 = FirstPart(totalTime, accTime);
}

float TargetMoveHeight::GetMoveHeight(float elapsedTime) const
{
    if (elapsedTime >= m_totalTime)
    {
        return 0;
    }
    if (elapsedTime < m_t1)
    {
        const float share = elapsedTime / m_t1;
        return m_height * share * share;
    }
    // The fall starts slowly and gets faster: from a height of 2, halfway through the falling
    // time, it is still at 1.5.
    const float share = (elapsedTime - m_t1) / (m_totalTime - m_t1);
    return m_height * (1 - share * share);
}
