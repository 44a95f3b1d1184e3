#pragma once

#include <variant>

namespace FP
{

/// Stands where a type is needed but no data is carried.
using Dummy = std::monostate;

} // namespace FP
