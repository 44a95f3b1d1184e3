#pragma once

#include "guild/GroupDonateLogic.h"
#include "ui/BaseView.h"

/// What the player can give to his guild: money on one tab, tokens on the other.
class GroupDonateView : public FRP::BaseView<GroupDonateView, GroupDonateLogic::Data>
{
    COMPONENT(GroupDonateView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::GuildDonateView;

    FRP::IEventStream<FP::Dummy> OnMoneyDonateBtnClick;
    FRP::IEventStream<FP::Dummy> OnTokenDonateBtnClick;
    FRP::EventStream<int32_t> OnDonateClick; // a donation's id

private:
    void InitViewProperty() override { SetPopupViewProperty(); }
    void InitReactiveEvents() override;
    void UpdateDataAndUI(const GroupDonateLogic::Data& data) override;
    void AfterShowView() override;

    void ShowGuild(const GroupDonateViewData& data) const;
    void ShowDonations(const GroupDonateViewData& data) const;
};

/// One of them.
class GroupDonateItemScript : public engine::Component
{
    COMPONENT(GroupDonateItemScript, engine::Component)

public:
    void UpdateItem(const std::shared_ptr<const DonateInfo>& donation) const;

    std::function<void(int32_t donateId)> OnDonateBtnClick;

private:
    static std::string CostOf(const GroupDonateCfg& row);
};
