#pragma once

#include "tables/GotoWay/GoToType.h"

namespace GotoUtil
{
/// Opens the feature; nothing for NONE and TO_CONSUME.
void GoToView(GoToType target);
} // namespace GotoUtil
