/*
 * Draws the crusade window from RBCrusadeLogic and sends the tab clicks back to it. Refresh picks
 * one of two scroll views by the logic's state and fills its grid with parts made from a pooled
 * template. The view keeps no copy of rewards or log, so each Refresh shows the present state. A
 * reward part fills a smaller grid of its own in the same way.
 */
#include "randomboss/RBCrusadeView.h"

#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Pictures.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/Toggle.h"
#include "ui/GameUtil.h"
#include "ui/UIExtensions.h"
#include "ui/UIPoolManager.h"
#include "ui/UITableExtension.h"
#include "util/CodeText.h"
#include "util/Format.h"

COMPONENT_TYPE(RBCrusadeView) {}
COMPONENT_TYPE(RBPartCrusadeRewardItem) {}
COMPONENT_TYPE(RBPartCrusadeDetailItem) {}

void RBCrusadeView::OnBindViewElements()
{
    OnClick("offset/Sent", [this] { Close(); });
    // The tabs don't switch the view themselves. The logic decides and then calls Refresh, which
    // lets it hold back the log tab until there is a log.
    OnClick("offset/AnNiu/Liebiao", [] { RBCrusadeLogic::Instance().OnClickRewardEvent(); });
    OnClick("offset/AnNiu/Suipian", [] { RBCrusadeLogic::Instance().OnClickCrusadeEvent(); });
}

void RBCrusadeView::Refresh() const
{
    const bool isReward = RBCrusadeLogic::Instance().RewardState();
    // Set from the state, not from the click: while the log is still being fetched this puts the
    // mark back on the rewards tab.
    Find<Toggle>(isReward ? "offset/AnNiu/Liebiao" : "offset/AnNiu/Suipian")->SetValue(true);
    Find("offset/ScrollView_jiangli")->SetActive(isReward);
    Find("offset/ScrollView_dongtai")->SetActive(!isReward);
    isReward ? UpdateRewardView() : UpdateCrusadeView();
}

void RBCrusadeView::UpdateRewardView() const
{
    // Each entry pairs a title with its rewards, and the logic has already left out the empty
    // groups.
    UITableExtension::UpdateContainer<RBPartCrusadeRewardItem>(
        Find<Grid>("offset/ScrollView_jiangli/Grid"), RBCrusadeLogic::Instance().RewardDatas(),
        UIPoolManager::Instance().GetUITemplate(RBPartCrusadeRewardItem::Path, Id),
        [](const auto& group, const RBPartCrusadeRewardItem& part, int32_t index)
        {
            part.Owner()->SetName("Part_TaoFaxiangqing_jiangli_" + std::to_string(index));
            part.ShowItem(group.first, group.second);
        },
        true);
    // Comes after the grid is filled, so that the list starts from the beginning with its new
    // content.
    Find<ScrollView>("offset/ScrollView_jiangli")->ResetPosition();
}

void RBCrusadeView::UpdateCrusadeView() const
{
    const RBCrusadeLogic& logic = RBCrusadeLogic::Instance();
    UITableExtension::UpdateContainer<RBPartCrusadeDetailItem>(
        Find<Grid>("offset/ScrollView_dongtai/Grid"), logic.CrusadeDatas(),
        UIPoolManager::Instance().GetUITemplate(RBPartCrusadeDetailItem::Path, Id),
        [name = logic.BossName()](const auto& fight, const RBPartCrusadeDetailItem& line, int32_t index)
        {
            line.Owner()->SetName("Part_TaoFaxiangqing_" + std::to_string(index));
            line.ShowItem(*fight, name);
        },
        true);
    Find<ScrollView>("offset/ScrollView_dongtai")->ResetPosition();
}

void RBPartCrusadeRewardItem::ShowItem(const std::string& title, const std::vector<TagItemInfo>& rewards) const
{
    UIUtility::SetText(*Owner(), "Name", title);
    auto* const row = UIUtility::Find<engine::Grid>(*Owner(), "RewardTable");
    // The row's first child serves as the template for the entries, so the prefab must have at
    // least one child under RewardTable.
    UITableExtension::UpdateContainer<engine::Widget>(
        row, rewards, row->Owner()->Child(0),
        [](const TagItemInfo& reward, const engine::Widget& entry, int32_t index)
        {
            entry.Owner()->SetName("Part_reward_" + std::to_string(index));
            // The icon is looked up by the item's id as text, while the amount is written after an
            // X: 5 pieces read "X 5".
            GameUtil::LoadItemIcon(UIUtility::Find<engine::Picture>(*entry.Owner(), "Sprite"),
                                   std::to_string(reward.itemID));
            UIUtility::SetText(*entry.Owner(), "Label", "X " + std::to_string(reward.itemNum));
        });
}

void RBPartCrusadeDetailItem::ShowItem(const BattleNewsData& fight, const std::string& bossName) const
{
    // The text depends on whether this fight struck the last blow. The player's name is escaped,
    // since a label would otherwise take markup characters in it as formatting.
    UIUtility::SetText(*Owner(), "Name",
                       FormatText(Text(fight.finalHit ? TextKey::StruckLastBlow : TextKey::JoinedCrusade),
                                  engine::Label::Escape(fight.playerName)));
    // An empty bossName, from a boss without a monster row, leaves just a gap in the sentence.
    UIUtility::SetText(*Owner(), "Harm", FormatText(Text(TextKey::DamageToBoss), bossName, fight.damage));
}
