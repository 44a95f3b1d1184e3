#pragma once

#include "ui/UIBaseView.h"

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

struct ArenaRuleCfg;

/// The rules of an arena, with the player's best place and what his present one brings each day.
class UIArenaRules : public UIBaseView
{
    COMPONENT(UIArenaRules, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::UIArenaRules;

    using Rules = std::vector<std::shared_ptr<const ArenaRuleCfg>>;

    /// Both arenas have the same prizes. None when the window can't be loaded.
    static UIArenaRules* ShowByRuleInfo(int32_t place, int32_t maxPlace, const std::string& desc,
                                        const Rules& ruleTable);

private:
    void InitViewProperty() override { SetPopupViewProperty(); }
    void OnBindViewElements() override;
    void OnShowView() override { ToTheStart(); }
    void OnActive() override { ToTheStart(); }

    void Show(int32_t place, int32_t maxPlace, const std::string& desc, const Rules& ruleTable);
    void ShowPrizes(int32_t place);
    void ToTheStart();
};
