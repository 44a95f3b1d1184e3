#pragma once

#include "startup/VersionRewardInfo.h"
#include "ui/UIBaseView.h"

#include <functional>
#include <string>
#include <vector>

/// Offers an update that is a page to open, and what players get for it. It stays until it is closed by code.
class UIVersionRewardView : public UIBaseView
{
    COMPONENT(UIVersionRewardView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::VersionRewardView;

    void SetRewardItem(const std::vector<VersionRewardInfo>& rewards) { m_rewards.SetRewardItem(rewards); }
    void SetRewardDesc(const std::string& text);
    void SetConfirmBtnAction(std::function<void()> action) { OnClick("offset/Sure", std::move(action)); }
    void SetCancelBtnAction(std::function<void()> action) { OnClick("offset/Cancel", std::move(action)); }

private:
    void InitViewProperty() override { SetFixedViewProperty(); }
    void OnBindViewElements() override;
    void OnHideView() override { m_rewards.Clear(); }

    Ref<Label> lblRewardDesc;
    RewardGrid m_rewards;
};
