#pragma once

#include "battle/skills/MoveEvent.h"
#include "battle/skills/MoveWraper.h"

#include <vector>

/// Pulls the allies of its unit towards it.
class PullAround : public MoveEvent
{
    COMPONENT(PullAround, MoveEvent)

public:
    float m_move_delay = 0;
    float m_move_time = 0;
    float m_move_percent = 0; // of the way
    float m_acc_time = 0.3f;
    float m_range = 0;

    void SetTarget(std::weak_ptr<const BaseEffect> effect) { SetEffect(std::move(effect)); }
    /// Whoever stands nearer than the range, but for large bosses.
    void SetPullList(Character& center, float range);

protected:
    void OnResume() override;
    void OnUpdate(float deltaTime) override;
    void OnPause() override;

private:
    Timer m_timer;
    std::vector<MoveWraper> m_pullList;
};
