#pragma once

#include "playerdata/TagItemInfo.h"
#include "ui/UIBaseView.h"

#include <cstdint>
#include <vector>

/// The rules of the war, between what the player's rank brings and what others would. UnendingWarTipsLogic opens it.
class UIUnendingWarTipsView : public UIBaseView
{
    COMPONENT(UIUnendingWarTipsView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::UIUnendingWarTips;

    /// A rank below 1 is none.
    void ShowRuleView(int32_t rank, const std::vector<TagItemInfo>& rewards) const;

private:
    void InitViewProperty() override { SetPopupViewProperty(); }
    void OnBindViewElements() override;

    void AddRules();
    void AddRanks() const;

    Ref<Label> m_rules;
};
