#pragma once

#include "guide/language/Absyn.h"

#include <string>

namespace GuideExp::ExpParser
{
/// The text's syntax tree; none, with a line in the debug log, for a text that is no expression or nested too deeply.
Absyn::ExpPtr Parse(const std::string& text);
} // namespace GuideExp::ExpParser
