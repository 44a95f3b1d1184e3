#pragma once

#include "engine/base/Math.h"

#include <string>
#include <string_view>

namespace engine
{

// What can be seen of a thing that has only a name.

/// One of a few colours that go well together, always the same for a name. "(Clone)" does not count, nor do numbers
/// below 100, which tell things of one kind apart.
Color ColorOfName(std::string_view name);

/// "icon_item_3001" becomes "3001", "UI_ButtonBack(Clone)" "Back": the telling end of a technical name, cut to a
/// number of characters.
std::string ShortName(std::string_view name, size_t longest);

/// Whether a name contains one of some words as a word: "bg" is in "img_bg2" and "MainBg", not in "Subgroup".
bool HasWord(std::string_view name, std::initializer_list<std::string_view> words);

} // namespace engine
