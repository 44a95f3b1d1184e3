#pragma once

#include "engine/input/Input.h"

#include <array>

namespace engine::Key
{

constexpr KeyCode Insert = 0x40000049;
constexpr KeyCode LeftControl = 0x400000E0;
constexpr KeyCode LeftShift = 0x400000E1;
constexpr KeyCode RightControl = 0x400000E4;
constexpr KeyCode RightShift = 0x400000E5;

// Some keyboards have these. On all others they are typed as Ctrl+A, Ctrl+X, Ctrl+C, and Ctrl+V or Shift+Insert.
constexpr KeyCode SelectAll = 0x40000077;
constexpr KeyCode Cut = 0x4000007B;
constexpr KeyCode Copy = 0x4000007C;
constexpr KeyCode Paste = 0x4000007D;

/// All that do something to a text field, or lead away from it.
inline constexpr std::array HeededByFields = {Return, Tab,   Backspace, Delete, Home, End,
                                              Left,   Right, SelectAll, Cut,    Copy, Paste};

} // namespace engine::Key
