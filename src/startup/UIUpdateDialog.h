#pragma once

#include "startup/VersionRewardInfo.h"
#include "ui/UIBaseView.h"

#include <string>
#include <vector>

/// What the newest version brings, and what players get for it; for those who are in the game.
class UIUpdateDialog : public UIBaseView
{
    COMPONENT(UIUpdateDialog, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::UI_UpdateDialog;

    void SetRewardItem(const std::vector<VersionRewardInfo>& rewards) { m_rewards.SetRewardItem(rewards); }
    void SetRewardDesc(const std::string& text);

private:
    void InitViewProperty() override { SetPopupViewProperty(); }
    void OnBindViewElements() override;
    void OnHideView() override { m_rewards.Clear(); }

    Ref<Label> lblRewardDesc;
    RewardGrid m_rewards;
};
