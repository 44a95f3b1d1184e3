#pragma once

#include "playerdata/TagItemInfo.h"
#include "ui/UIBaseView.h"

#include <cstddef>
#include <vector>

struct UIMagicFamWinViewData;

/// The stars of a won fight, then one after another what they have brought, and at last the buttons.
class UIMagicFamWinView : public UIBaseView
{
    COMPONENT(UIMagicFamWinView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::UI_MagicFamWin;

    void UpdateView(const UIMagicFamWinViewData& data);

private:
    void OnBindViewElements() override;

    void showView(const UIMagicFamWinViewData& data) const;
    void PlayAction();
    void ShowRow(size_t row);
    void ShowReward();
    void ShowRewardItem(int32_t place);

    std::vector<TagItemInfo> m_RewardData;
};
