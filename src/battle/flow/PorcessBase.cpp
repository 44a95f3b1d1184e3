/*
 * Here, requesting, pausing or resuming a process has no effect.
 */
#include "battle/flow/PorcessBase.h"

void PorcessBase::Request() {}

void PorcessBase::Pause() {}

void PorcessBase::Resume() {}
