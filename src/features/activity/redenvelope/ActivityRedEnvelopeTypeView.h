#pragma once

#include "activity/centre/IActivityItemView.h"
#include "activity/redenvelope/ActivityRedEnvelopeTypeItem.h"

#include <cstdint>
#include <string>

/// Shows an envelope for each day, and pays out what is in them.
class ActivityRedEnvelopeTypeView : public ActivityItemView<ActivityRedEnvelopeTypeItem>
{
public:
    ActivityRedEnvelopeTypeView();

    /// What a tap on an envelope tells: whether its day has come, and how many days are left until the gold can be had.
    static std::string GetClickTips(bool canGainReward, bool timeReach, int32_t dayDistance);

private:
    void Refresh() override;
    void ShowHead() const;
    void ShowPackets() const;
    void ShowPacket(SceneObject& packet, const ActivityRedEnvelopeTypeSubItem& entry) const;
    void ShowBottom() const;

    static void Claim(const std::shared_ptr<ActivityRedEnvelopeTypeItem>& item);
};
