#pragma once

#include "ui/ListView.h"
#include "ui/UIBaseView.h"

#include <cstdint>
#include <memory>
#include <tuple>

struct DefendRecord;

/// The log of the attacks on the player's realms.
class GroupSecretRecordView : public UIBaseView, public ListViewInterface
{
    COMPONENT(GroupSecretRecordView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::UI_GroupSecretRecord;

    void UpdateView() const;

private:
    void InitViewProperty() override { SetPopupViewProperty(); }
    void OnBindViewElements() override;
    void OnShowView() override;

    uint32_t CountOfRows(ListView& list) override;
    float SpacingForRow(ListView& list, int32_t row) override;
    std::shared_ptr<Cell> CellForRow(ListView& list, int32_t row) override;
};

/// An attack: by whom, when, what it has cost, and a button while its reward waits.
class GroupSecretRecordItem : public engine::Component
{
    COMPONENT(GroupSecretRecordItem, engine::Component)

public:
    void UpdateData(const DefendRecord& attack) const;
};

/// What the player got for defending his realms: how often he has, and the keys for it.
class UIGroupSecretDefendRewardView : public UIBaseView
{
    COMPONENT(UIGroupSecretDefendRewardView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::Part_GroupSecretReward;
    using Data = std::tuple<int32_t, int32_t>;

private:
    void InitViewProperty() override { SetPopupViewProperty(); }
    void OnBindViewElements() override;
    void InitData(const ViewData& data) override;
};
