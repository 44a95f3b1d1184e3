#pragma once

#include "battle/flow/StageEffectMgr.h"

/// Slow motion for so many seconds of real time.
class SlowDownEffect : public IStageEffectInterface
{
public:
    ~SlowDownEffect() override;

    /// Nothing while it runs.
    void SetTimeAndRate(float seconds, float rate);
    void Began();
    void Ended();
    void Update() override;

private:
    float m_totalTime = 0;
    float m_rate = 1;
    float m_time = 0;
    bool m_isActive = false;
};
