#pragma once

#include <string>

namespace engine
{

/// What is copied in one program and pasted in another. A headless run keeps its own.
namespace Clipboard
{
std::string Text();
void SetText(const std::string& text);
} // namespace Clipboard

} // namespace engine
