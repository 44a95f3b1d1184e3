#pragma once

#include <memory>

struct ActivityRedEnvelopeTypeItem;

class ActivityRedEnvelopTypeLogic
{
public:
    /// Claims the saved gold and shows how the envelope is opened.
    static void GainRedEnvelopeReward(const std::shared_ptr<ActivityRedEnvelopeTypeItem>& item);
};
