/*
 * Shows the arena's rules, the player's best place and the prizes for his present one.
 * ShowByRuleInfo opens the window and passes copies of its arguments to Show, which sets the
 * texts, fills the prizes, lays out the table and scrolls to the start, in that order.
 */
#include "arena/UIArenaRules.h"

#include "arena/ArenaCfgHelper.h"
#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Pictures.h"
#include "engine/ui/ScrollView.h"
#include "ui/GameUtil.h"
#include "ui/UIExtensions.h"
#include "ui/UIManager.h"
#include "ui/UIPoolManager.h"
#include "ui/UITableExtension.h"

COMPONENT_TYPE(UIArenaRules) {}

UIArenaRules* UIArenaRules::ShowByRuleInfo(int32_t place, int32_t maxPlace, const std::string& desc,
                                           const Rules& ruleTable)
{
    return UIManager::Instance().OpenView<UIArenaRules>([=](UIArenaRules& view)
                                                        { view.Show(place, maxPlace, desc, ruleTable); });
}

void UIArenaRules::OnBindViewElements()
{
    OnClick("offset/BtnClose", [this] { Close(); });
}

void UIArenaRules::Show(int32_t place, int32_t maxPlace, const std::string& desc, const Rules& ruleTable)
{
    std::string rules;
    // Each row ends with a line break, the last one too: rows "A" and "B" become two lines in a
    // single label.
    for (const auto& row : ruleTable)
    {
        rules += row->rule + "\n";
    }
    Find<Label>("offset/Grid/Describe")->SetText(desc);
    Find<Label>("offset/Grid/History/historyPlace")->SetText(std::to_string(maxPlace));
    Find<Label>("offset/Scroll View/Rule")->SetText(rules);
    // The prizes must be in place before the outer table is laid out, since their number changes
    // the room they take.
    ShowPrizes(place);
    Find<Table>("offset/Grid")->LayOutNow();
    ToTheStart();
}

void UIArenaRules::ShowPrizes(int32_t place)
{
    constexpr const char* Prize = "Assets/Prefab/UI/MainCity/Arena/PART_Prize.prefab";
    // The prizes are looked up here by place, unlike the texts, which the caller passes in.
    UITableExtension::UpdateContainer<Picture>(
        Find<Table>("offset/Grid/Prize"), ArenaCfgHelper::Instance().GetArenaPrizePrizes(place),
        UIPoolManager::Instance().GetUITemplate(Prize, Id),
        [](const TagItemInfo& prize, Picture& icon)
        {
            // An item whose icon can't be loaded gets no number either, so no amount stands beside
            // a missing picture.
            const bool isKnown = GameUtil::LoadItemIcon(&icon, std::to_string(prize.itemID));
            UIUtility::SetText(*icon.Owner(), "Num", isKnown ? std::to_string(prize.itemNum) : "");
        },
        true);
}

void UIArenaRules::ToTheStart()
{
    Find<ScrollView>("offset/Scroll View")->ResetPosition();
}
