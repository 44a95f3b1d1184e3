#pragma once

#include "battle/rules/BuffTypes.h"

#include <memory>

class BaseBuff;

namespace BuffFactory
{
/// A new buff of the type's kind; a plain one, and a line in the log, for a type without a kind.
std::unique_ptr<BaseBuff> BufferFactory(eBuffType type);
} // namespace BuffFactory
