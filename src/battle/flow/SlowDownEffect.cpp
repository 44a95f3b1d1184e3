/*
 * Slow motion has no effect here, and the time and rate are not stored.
 */
#include "battle/flow/SlowDownEffect.h"

SlowDownEffect::~SlowDownEffect() = default;

void SlowDownEffect::SetTimeAndRate(float, float) {}

void SlowDownEffect::Began() {}

void SlowDownEffect::Ended() {}

void SlowDownEffect::Update() {}
