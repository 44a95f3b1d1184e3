#pragma once

#include <cstdint>

namespace engine
{
class Button;
}

/// The button of a list that takes all of its rewards at once, by NetMsg_OneKeyReward.
namespace OneKeyButton
{
/// Hidden below the level that this tuning value tells (PublicData::ONEKEYREWARD_TASK and its like), grey while there
/// is no reward.
void Show(engine::Button& button, int32_t levelValue, bool hasReward);
} // namespace OneKeyButton
