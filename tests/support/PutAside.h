#pragma once

#include "support/EngineTest.h"

/// The player puts his phone aside for so many seconds: no frame runs, but time goes on.
inline void PutAside(float seconds)
{
    engine::App::SetPaused(true);
    EngineTest::Step(seconds);
    engine::App::SetPaused(false);
}
