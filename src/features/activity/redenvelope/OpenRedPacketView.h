#pragma once

#include "ui/UIBaseView.h"

class OpenRedPacketViewData;

/// An envelope that opens and tells how much gold is in it. It closes by itself, and the gold follows as a reward.
class OpenRedPacketView : public UIBaseView
{
    COMPONENT(OpenRedPacketView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::UI_OpenRedPacket;

    void UpdateView(const OpenRedPacketViewData& data);

private:
    void InitViewProperty() override;
};
