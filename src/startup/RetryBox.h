#pragma once

#include <functional>
#include <string>

/// Tells during the start what has failed. The right button goes on, the left one ends the game.
void ShowRetryBox(const std::string& text, std::function<void()> onRetry);
/// The same for a question, with another text on the right button.
void ShowContinueBox(const std::string& text, const std::string& button, std::function<void()> onContinue);
