#pragma once

#include "story/PlotCfg.h"

#include <memory>
#include <string>
#include <string_view>
#include <vector>

/// A plot's file, as the writer keeps it.
namespace PlotFile
{
using Steps = std::vector<std::shared_ptr<PlotCfg>>;

/// In the order in which they play, numbered from 1 on without gaps. None for what is no plot.
Steps Read(std::string_view json);
/// Each step on a line, with its number, its kind and what differs from a new one.
std::string Write(const Steps& steps);
} // namespace PlotFile
