/*
 * Exposes Duration to the component system under that name. The callback handed to StartDisappear
 * is dropped and not called.
 */
#include "battle/units/DieToDisappear.h"

COMPONENT_TYPE(DieToDisappear)
{
    type.Field("Duration", &DieToDisappear::Duration);
}

void DieToDisappear::Init(Character&) {}

void DieToDisappear::StartDisappear(std::function<void()>) {}

void DieToDisappear::OnFrame() {}
