#pragma once

#include "ui/UIBaseView.h"

#include <string>

/// Two things that the player gets for so many hours on line, and how long he has been there.
class ActivityOnlineGiftNoticeView : public UIBaseView
{
    COMPONENT(ActivityOnlineGiftNoticeView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::UI_OnlineGiftNotice;
    using Data = std::string; // the gift whose notice it is

private:
    void InitViewProperty() override;
    void OnBindViewElements() override;
    void InitData(const ViewData& data) override;
    void OnShowView() override;

    void SetReward(const std::string& giftId) const;
    void UpdateCD() const;
};
