#pragma once

#include <functional>
#include <string>

/// Tells during the start what has failed, or asks. The right button goes on, the left one ends the game.
void ShowContinueBox(const std::string& text, std::function<void()> onContinue);
