#pragma once

#include "util/ViewID.h"

#include <string>
#include <vector>

namespace engine
{
class LayoutContainer;
}

/// Writes what a VIP level gives, a row for each line, into a list of this view.
void ShowPrivilegeLines(engine::LayoutContainer& list, const std::vector<std::string>& lines, ViewID view);
