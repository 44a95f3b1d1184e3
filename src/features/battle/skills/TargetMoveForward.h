#pragma once

/// How far something has come that speeds up, then slows down to a stand.
class TargetMoveForward
{
public:
    TargetMoveForward() = default;
    TargetMoveForward(float distance, float totalTime, float accTime) { Init(distance, totalTime, accTime); }

    /// It speeds up until accTime.
    void Init(float distance, float totalTime, float accTime);
    float GetMoveDistance(float elapsedTime) const;

private:
    float m_distance = 0;
    float m_totalTime = 0;
    float m_t1 = 0;
    float m_speed = 0; // at its fastest
};

/// How high something is that rises, then falls.
class TargetMoveHeight
{
public:
    TargetMoveHeight() = default;
    TargetMoveHeight(float height, float totalTime, float accTime) { Init(height, totalTime, accTime); }

    /// It rises until accTime.
    void Init(float height, float totalTime, float accTime);
    float GetMoveHeight(float elapsedTime) const;

private:
    float m_height = 0;
    float m_totalTime = 0;
    float m_t1 = 0;
};
