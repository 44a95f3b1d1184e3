/*
 * Registers the pull component and its five tuning fields in the Effects frame group. The frame
 * calls move nobody.
 */
#include "battle/skills/PullAround.h"

COMPONENT_TYPE(PullAround)
{
    // Each key is plain text beside the member pointer, so renaming a member does not rename its
    // key.
    type.Group(engine::FrameGroup::Effects)
        .Field("m_move_delay", &PullAround::m_move_delay)
        .Field("m_move_time", &PullAround::m_move_time)
        .Field("m_move_percent", &PullAround::m_move_percent)
        .Field("m_acc_time", &PullAround::m_acc_time)
        .Field("m_range", &PullAround::m_range);
}

void PullAround::SetPullList(Character&, float) {}

void PullAround::OnResume() {}

void PullAround::OnUpdate(float) {}
