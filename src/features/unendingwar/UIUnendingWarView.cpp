/*
 * Shows the chapters of the war with the player's coins and integral, and leads to its other
 * windows. The cards are made once at binding and only updated after that. Refresh updates them
 * and then asks UnendingWarLogic for the numbers, which come back through ShowInfo. While the
 * window is shown, new data from the server leads to the same refresh.
 */
#include "unendingwar/UIUnendingWarView.h"

#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "navigation/RedPointManager.h"
#include "net/DataSynHelper.h"
#include "playerdata/MagicFamDataHolder.h"
#include "ui/UIPoolManager.h"
#include "ui/UITableExtension.h"
#include "unendingwar/MagicFamChapterDataHolder.h"
#include "unendingwar/PartMagicFamDifficultyItem.h"
#include "unendingwar/UIMagicFamBuffExchangeLogic.h"
#include "unendingwar/UIMagicFamChestLogic.h"
#include "unendingwar/UnendingWarLogic.h"
#include "unendingwar/UnendingWarTables.h"

#include <algorithm>

COMPONENT_TYPE(UIUnendingWarView) {}

void UIUnendingWarView::OnBindViewElements()
{
    constexpr const char* Card = "Assets/Prefab/UI/MainCity/MagicFam/Part_FamItem.prefab";

    OnClick("offset/Btn_Back", [this] { Close(); });
    OnClick("offset/Btn_IntegralRank", UnendingWarLogic::OnIntegralRanking);
    OnClick("offset/Btn_IntegralReward", UnendingWarLogic::OnIntegralReward);
    OnClick("offset/Btn_Rule", UnendingWarLogic::OnGuiZhiClick);
    OnClick("offset/Btn_Store", UnendingWarLogic::OnDuiHuanJiangLiClick);
    const auto addCard = [this](const auto& chapter, PartMagicFamDifficultyItem& card)
    {
        card.Owner()->SetName("Part_FamItem_" + std::to_string(chapter->chapterId));
        // Kept in the order of the chapter table, because Refresh matches cards and chapters by
        // index.
        m_cards.emplace_back(&card);
    };
    UITableExtension::UpdateContainer<PartMagicFamDifficultyItem>(
        Find<Grid>("offset/Table"), MagicChapterCfgCfgHelper::Instance().GetAllCfg(),
        UIPoolManager::Instance().GetUITemplate(Card, Id), addCard, true);
}

void UIUnendingWarView::OnShowView()
{
    UnendingWarLogic::UpdateView();
    // Collected in untilHidden, so that the subscription lasts no longer than the window is shown.
    // OnShowView makes a new one each time.
    untilHidden +=
        DataSynHelper::WhenSynced<MagicFamDataHolder, MagicFamChapterDataHolder>(UnendingWarLogic::UpdateView);
    RedPointManager::Instance().AddRedPointEvent(
        RedPointType::MAGIC_SECRET_SCORE_REWARD, this,
        [this](const RedPointNode& node) { Find("offset/Btn_IntegralReward/redpoint")->SetActive(node.IsShow()); });
    UnendingWarLogic& war = UnendingWarLogic::Instance();
    // Both checks also make the chapter they find the current one, which the window opened next
    // can build on. Chests go first, and a choice of buffs is looked for only if no chest is
    // waiting, so at most one window opens on top.
    if (war.CheckNeedOpenBoxChapterId() > 0)
    {
        UIMagicFamChestLogic::Show(true);
    }
    else if (war.CheckNeedOpenSweepBuff() > 0)
    {
        UIMagicFamBuffExchangeLogic::Show(true);
    }
}

void UIUnendingWarView::Refresh() const
{
    const auto chapters = MagicChapterCfgCfgHelper::Instance().GetAllCfg();
    // Goes no further than the shorter of the two lists, so neither is read past its end.
    for (size_t i = 0; i < std::min(chapters.size(), m_cards.size()); ++i)
    {
        m_cards[i]->showUpdate(chapters[i]);
    }
    // The numbers are not passed in here: SetViewData looks this view up and calls its ShowInfo.
    UnendingWarLogic::SetViewData();
}

void UIUnendingWarView::ShowInfo(int32_t coins, int32_t integral) const
{
    Find<Label>("offset/MyIntegral/Label")->SetText(std::to_string(coins));
    Find<Label>("offset/AllIntegral/Label")->SetText(std::to_string(integral));
}
