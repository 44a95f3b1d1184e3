#pragma once

namespace engine
{

/// What the keyboard does on a screen besides typing. Only what a click could reach takes part.
namespace KeyNavigation
{
/// Tab selects the next input, from the top left to the bottom right and round again. Return clicks the main button,
/// unless the selected input has a use for that key. Escape leaves the selected input, else it leads back. For the
/// widget events.
void Run();
} // namespace KeyNavigation

} // namespace engine
