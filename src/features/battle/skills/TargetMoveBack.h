#pragma once

#include "battle/skills/MoveEvent.h"

/// After another event has carried its unit up to somebody: back to the line on which it stood, or it would fight on in
/// front of its neighbour or behind him. Along the field it stays where it is. When the effect is broken off it is back
/// at once.
class TargetMoveBack : public MoveEvent
{
    COMPONENT(TargetMoveBack, MoveEvent)

public:
    float DelayTime = 1;
    float TotalTime = 0.25f;

protected:
    void OnResume() override;
    void OnUpdate(float deltaTime) override;
    void OnPause() override;

private:
    Timer m_timer;
    engine::Ref<Character> m_owner;
    float m_line = 0; // across the field
};
