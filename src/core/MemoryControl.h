#pragma once

namespace MemoryControl
{
/// Ends the textures, atlases, animations and sounds that are in use now, those of inactive objects too. What shows
/// them draws nothing until it loads them again.
void ForceReleaseAllMemory();
} // namespace MemoryControl
