#pragma once

#include "activity/centre/IActivityItemView.h"
#include "activity/chargerank/ActivityChargeRankItem.h"
#include "activity/chargerank/NetMsg_RechargeRank.h"
#include "ui/ListView.h"

/// Shows who has charged the most, what the first one gets, and where the player is.
class RechargeRankView : public ActivityItemView<ActivityChargeRankItem>, ListViewInterface
{
public:
    RechargeRankView();

private:
    void OnBind() override;
    /// Asks for the ranking, one at a time; all is shown when it is there.
    void Refresh() override;

    void ShowRanking() const;
    void ShowTopRewards() const;
    void ShowOwnPlace() const;

    uint32_t CountOfRows(ListView&) override;
    float SpacingForRow(ListView&, int32_t) override { return 95; }
    std::shared_ptr<Cell> CellForRow(ListView& list, int32_t row) override;

    NetMsg_RechargeRank::Reply m_ranking;
    std::weak_ptr<BaseTask> m_request;
};
