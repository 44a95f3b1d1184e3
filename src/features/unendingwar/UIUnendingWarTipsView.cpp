/*
 * Shows the rules of the war, with the player's own rank above them and the rewards of other ranks
 * below. What doesn't depend on the player is built once, when the elements are bound.
 * ShowRuleView fills in the rank each time and moves the parts below it, as the rank's part needs
 * less room without rewards. It relies on m_rules, so binding has to come first.
 */
#include "unendingwar/UIUnendingWarTipsView.h"

#include "core/ScriptOverride.h"
#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "engine/ui/ScrollView.h"
#include "ui/UIExtensions.h"
#include "ui/UIManager.h"
#include "ui/UIPoolManager.h"
#include "unendingwar/UnendingWarLogic.h"
#include "unendingwar/UnendingWarRewards.h"
#include "unendingwar/UnendingWarTables.h"
#include "unendingwar/UnendingWarTipsLogic.h"
#include "util/CodeText.h"

COMPONENT_TYPE(UIUnendingWarTipsView) {}

namespace
{

constexpr float RewardScale = 0.8f;

} // namespace

// The rank is the one that UnendingWarLogic holds at this moment. A window already open doesn't
// follow later changes until this is called again.
void UnendingWarTipsLogic::show()
{
    SCRIPT_OVERRIDE("UnendingWarTipsLogic", "show");
    const int32_t rank = UnendingWarLogic::Instance().myRanking;
    if (const auto* const view = UIManager::Instance().ShowView<UIUnendingWarTipsView>())
    {
        view->ShowRuleView(rank, MagicScoreRankCfgHelper::Instance().getCurrentReward(rank));
    }
}

void UIUnendingWarTipsView::OnBindViewElements()
{
    OnClick("offset/CloseBtn", [this] { Close(); });
    AddRules();
    AddRanks();
}

// Keeps the label in m_rules because its height, known only once the text is set, decides where
// the ranks begin.
void UIUnendingWarTipsView::AddRules()
{
    SceneObject* const rules =
        UIPoolManager::Instance().GetUITemplate("Assets/Prefab/UI/MainCity/MagicFam/Part_rule.prefab", Id);
    UIUtility::AddChildToTarget(Find("offset/Scroll View/CombatRules/Table"), rules);
    m_rules = UIUtility::Find<Label>(*rules, "Label");
    std::string text;
    for (const TextKey key :
         {TextKey::RuleOfNewDay, TextKey::RuleOfDifficulties, TextKey::RuleOfScores, TextKey::RuleOfStars,
          TextKey::RuleOfHealing, TextKey::RuleOfLineups, TextKey::RuleOfRanking, TextKey::RuleOfMail})
    {
        // The texts are joined with nothing between them, so any line break has to be part of the
        // texts themselves.
        text += Text(key);
    }
    m_rules->SetText(text);
}

// Adds one line for each band of ranks. It adds without clearing, so it must run just once for a
// view.
void UIUnendingWarTipsView::AddRanks() const
{
    constexpr float First = -48;
    constexpr float Distance = 110;

    SceneObject* const table = Find("offset/Scroll View/RankReward/Table");
    const auto bands = MagicScoreRankCfgHelper::Instance().getTopTenInfos();
    for (size_t i = 0; i < bands.size(); ++i)
    {
        // The last rank of a band stands for the whole band: it is the number shown and the one
        // that the rewards are looked up by.
        const int32_t rank = bands[i]->rankEnd;
        SceneObject* const band = UIPoolManager::Instance().GetUITemplate(
            "Assets/Prefab/UI/MainCity/MagicFam/Part_RankRewardItems.prefab", Id);
        UIUtility::AddChildToTarget(table, band);
        band->SetName("Part_RewardItem_" + std::to_string(i));
        // The lines go downwards, at -48, -158, -268 and so on.
        band->SetLocalPosition({0, First - Distance * static_cast<float>(i), 0});
        UIUtility::SetText(*band, "rank", Text(TextKey::Ordinal) + std::to_string(rank) + Text(TextKey::OrdinalPlace));
        UnendingWarRewards::Show(*UIUtility::Find<engine::Table>(*band, "Table"),
                                 MagicScoreRankCfgHelper::Instance().getCurrentReward(rank), Id, false, RewardScale);
    }
}

void UIUnendingWarTipsView::ShowRuleView(int32_t rank, const std::vector<TagItemInfo>& rewards) const
{
    constexpr float RulesWithoutRank = 155;
    constexpr float RulesBelowRank = 55;
    constexpr float Gap = 50;

    // Everything below follows from this: the two texts, whether there are rewards, and where the
    // rules start.
    const bool isRanked = rank > 0;
    SceneObject& own = *Find("offset/Scroll View/CurrentRank");
    UIUtility::SetText(own, "RankLabel",
                       isRanked ? Text(TextKey::CurrentRank) + std::to_string(rank) : Text(TextKey::NotRankedInWar));
    UIUtility::SetText(own, "rule",
                       isRanked ? Text(TextKey::KeepPlace) + std::to_string(rank) + Text(TextKey::PlaceForTheseRewards)
                                : Text(TextKey::RankForRewards));
    // Without a rank the table gets an empty list, whatever the caller has passed.
    UnendingWarRewards::Show(*UIUtility::Find<engine::Table>(own, "Table"),
                             isRanked ? rewards : std::vector<TagItemInfo>(), Id, false, RewardScale);

    // The rules start 100 higher without a rank, to close the space that the rewards would take.
    const float rules = isRanked ? RulesBelowRank : RulesWithoutRank;
    Find("offset/Scroll View/CombatRules")->SetLocalPosition({0, rules, 0});
    // The ranks hang below the rules. With a rank and rules 400 high they start at 55 - 400 - 50 =
    // -395, without one at -295.
    Find("offset/Scroll View/RankReward")->SetLocalPosition({0, rules - m_rules->Height() - Gap, 0});
    // Comes last, after the parts have been moved, so that the view is reset to the content as it
    // now stands.
    Find<ScrollView>("offset/Scroll View")->ResetPosition();
}
