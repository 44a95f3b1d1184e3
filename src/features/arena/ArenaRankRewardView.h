#pragma once

#include "ui/UIBaseView.h"

#include <cstdint>
#include <memory>

struct ArenaHistoryRewardCfg;
namespace ArenaService
{
class ArenaHistoryResponse;
}

/// What a best place brings. A click takes it.
class ArenaRankRewardItem : public engine::Component
{
    COMPONENT(ArenaRankRewardItem, engine::Component)

public:
    enum class RewardStatus : int32_t
    {
        Gained = 0,
        CanGain = 1,
        CanNotGain = 2,
    };
    void SetData(const std::shared_ptr<const ArenaHistoryRewardCfg>& row, RewardStatus status);

private:
    void OnWake() override;
    void OnBtnClick() const;

    std::shared_ptr<const ArenaHistoryRewardCfg> cfg;
    RewardStatus m_status = RewardStatus::CanNotGain;
};

/// The rewards for the best place that the player has ever held, and all that he has taken of them.
class ArenaRankRewardView : public UIBaseView
{
    COMPONENT(ArenaRankRewardView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::ArenaHistoryRankReward;

    void UpdateView(int32_t arenaMaxPlace, const ArenaService::ArenaHistoryResponse& historyReward, bool resetScroll);

private:
    void InitViewProperty() override { SetNormalViewProperty(); }
    void OnBindViewElements() override;
    void ScrollTo(int32_t stageId);
};

namespace ArenaRankRewardLogic
{
using History = std::shared_ptr<const ArenaService::ArenaHistoryResponse>;

void ShowView(int32_t arenaMaxPlace, const History& historyReward);
/// After a claim; the list stays where it is.
void UpdateView(int32_t arenaMaxPlace, const History& historyReward);
} // namespace ArenaRankRewardLogic
