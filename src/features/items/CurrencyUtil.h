#pragma once

#include <cstdint>

namespace engine
{
class Label;
}

/// Labels with a price: red when the player can't pay it.
namespace CurrencyUtil
{
void SetCoinNumDisplay(engine::Label& label, int32_t num);
void SetDiamondNumDisplay(engine::Label& label, int32_t num);
} // namespace CurrencyUtil
