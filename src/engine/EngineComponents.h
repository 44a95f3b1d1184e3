#pragma once

namespace engine
{

/// Makes the engine's component classes known to templates and scripts. The game registers its own the same way.
void RegisterEngineComponents();

} // namespace engine
