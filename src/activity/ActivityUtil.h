#pragma once

#include <string>

/// What the activities have in common.
namespace ActivityUtil
{
/// Shows what a common gift holds as something that the player has got: at once, or when its turn comes among the
/// queued pop-ups. Nothing for an unknown gift.
void ShowRewardListPopUpView(const std::string& giftId, bool toPopupList);
} // namespace ActivityUtil
