#pragma once

#include <functional>

/// The way home to the main screen, from battles and other scenes.
namespace MainCityOpenWindow
{
using Action = std::function<void()>;

/// Loads the main city. The screens that were open come back; then the action runs.
void BackMainSceen(Action recover);
/// The same, but no screen comes back. In the main city the main screen shows at once.
void BackMainSceenNoRecoverView(Action recover);
/// The action runs once, when the screens of the next scene are back.
void SetRecoverEvent(Action recover);
} // namespace MainCityOpenWindow
