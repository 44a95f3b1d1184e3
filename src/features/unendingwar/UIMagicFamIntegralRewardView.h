#pragma once

#include "playerdata/TagItemInfo.h"
#include "ui/UIBaseView.h"

#include <memory>
#include <vector>

struct DungeonScoreCfg;
struct UserMagicSecretData;

/// What so much total integral brings. A click takes it.
class MagicFamIntegralRewardItem : public engine::Component
{
    COMPONENT(MagicFamIntegralRewardItem, engine::Component)

public:
    void updateItem(const std::shared_ptr<const DungeonScoreCfg>& row);

    enum class State : int32_t
    {
        Waits, // for more integral
        CanGet,
        Got,
    };
    State updateState(const UserMagicSecretData& player) const;

private:
    void OnWake() override;

    std::shared_ptr<const DungeonScoreCfg> m_currentData;
};

/// The rewards for the total integral, all that the player has taken, and how the total comes about.
class UIMagicFamIntegralRewardView : public UIBaseView
{
    COMPONENT(UIMagicFamIntegralRewardView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::UI_MagicReward;

    void UpdateView() const;

private:
    void OnBindViewElements() override;
    void OnShowView() override;

    void ScrollToRow(int32_t row, int32_t count) const;
    void updateGotRewards(const std::vector<TagItemInfo>& rewards) const;
    void ShowCalculationFormula(bool isShown) const;

    engine::Vec3 m_scrollPos{0};
};
