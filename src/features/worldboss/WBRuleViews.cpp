/*
 * Fills two pop-ups, one with the text of the rules and one with the rewards by rank. The reward
 * view notes two heights when it is bound. At each showing it first finds out whether the player
 * has a reward of his own, then places the list of tiers accordingly and fills it with a
 * PartRewardRule for each table row. Both parts get their items through
 * WBRankAwardCfgHelper::GetCfg.
 */
#include "worldboss/WBRuleViews.h"

#include "core/GameDebug.h"
#include "core/ScriptOverride.h"
#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "engine/ui/ScrollView.h"
#include "items/rewards/RewardCells.h"
#include "tables/chineseString/ChineseString.h"
#include "ui/UIExtensions.h"
#include "ui/UIManager.h"
#include "ui/UIPoolManager.h"
#include "ui/UITableExtension.h"
#include "util/CodeText.h"
#include "util/Format.h"
#include "worldboss/WBDataHolder.h"
#include "worldboss/WBTables.h"

COMPONENT_TYPE(WBRuleView) {}
COMPONENT_TYPE(WBRewardRuleView) {}
COMPONENT_TYPE(PartRewardRule) {}

// --- the rules

void WBRuleLogic::ShowLogicView()
{
    SCRIPT_OVERRIDE("WBRuleLogic", "ShowLogicView");
    UIManager::Instance().ShowView<WBRuleView>();
}

void WBRuleView::OnBindViewElements()
{
    OnClick("offset/Btn_Close", [this] { Close(); });
}

void WBRuleView::OnShowView()
{
    constexpr const char* RuleKey = "WBossRuleKey";

    std::string text = ChineseCfgHelper::Instance().GetString(RuleKey);
    // A missing text is logged, and the player reads a substitute instead of an empty window.
    if (text.empty())
    {
        GameDebug::LogError(FormatText("无法找到世界boss规则配置，key为{0}", RuleKey));
        text = Text(TextKey::NoRulesYet);
    }
    Find<Label>("offset/Scroll View/Label")->SetText(text);
    Find<ScrollView>("offset/Scroll View")->ResetPosition();
}

// --- the rewards

void WBRewardRuleLogic::ShowView()
{
    SCRIPT_OVERRIDE("WBRewardRuleLogic", "ShowView");
    UIManager::Instance().ShowView<WBRewardRuleView>();
}

void WBRewardRuleView::OnBindViewElements()
{
    OnClick("offset/CloseBtn", [this] { Close(); });
    m_top = {0, Find("offset/Scroll View/CurrentRank")->LocalPosition().y, 0};
    // Has to be read before OnShowView first moves RankReward; afterwards the raised position
    // could be taken for the lower one.
    m_belowOwn = {0, Find("offset/Scroll View/RankReward")->LocalPosition().y, 0};
}

void WBRewardRuleView::OnShowView()
{
    const auto ranking = WBRankInfoHolder::Instance().Get();
    // Without a ranking, -1 is asked for. It lies below every positive offset, so no tier matches
    // and the player's own block stays hidden.
    const bool hasOwn = ShowOwn(ranking ? ranking->userRank : -1);
    Find("offset/Scroll View/RankReward")->SetLocalPosition(hasOwn ? m_belowOwn : m_top);
    UITableExtension::UpdateContainer<PartRewardRule>(
        Find<Table>("offset/Scroll View/RankReward/Table"), WBRankAwardCfgHelper::Instance().GetAllCfg(),
        UIPoolManager::Instance().GetUITemplate(PartRewardRule::Path, Id),
        [](const auto& tier, const PartRewardRule& row) { row.Show(*tier); }, true);
    Find<ScrollView>("offset/Scroll View")->ResetPosition();
}

/// False when he would get nothing.
bool WBRewardRuleView::ShowOwn(int32_t rank) const
{
    const std::vector<TagItemInfo> rewards = WBRankAwardCfgHelper::Instance().GetCfg(rank);
    SceneObject& own = *Find("offset/Scroll View/CurrentRank");
    own.SetActive(!rewards.empty());
    // The block is filled even while inactive, so a rank of -1 is written here but not seen.
    UIUtility::SetText(own, "RankLabel/Index", std::to_string(rank));
    UIUtility::SetText(own, "rule", FormatText(Text(TextKey::WorldBossPlace), rank));
    RewardCells::Show(*UIUtility::Find(own, "Table"), rewards, Id);
    return !rewards.empty();
}

void PartRewardRule::Show(const WBRankAwardCfg& tier) const
{
    constexpr float Scale = 0.8f;

    // The range is counted back from offset: an offset of 10 with a size of 7 reads as places 4 to
    // 10, and a size of 1 names the single place.
    const std::string ranks = tier.size == 1
                                  ? Text(TextKey::Ordinal) + std::to_string(tier.offset) + Text(TextKey::OrdinalPlace)
                                  : FormatText(Text(TextKey::PlaceRange), tier.offset - tier.size + 1, tier.offset);
    UIUtility::SetText(*Owner(), "rank", ranks);
    // Asks with the tier's own offset, because that rank finds its row even when it is the last
    // one, which answers to no other.
    RewardCells::Show(*UIUtility::Find(*Owner(), "Table"), WBRankAwardCfgHelper::Instance().GetCfg(tier.offset),
                      WBRewardRuleView::Id, Scale);
}
