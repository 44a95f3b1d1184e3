#include "welfare/fresher/FrshActFinalRewardView.h"

#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "engine/ui/ScrollView.h"
#include "items/rewards/RewardCells.h"
#include "playerdata/RewardText.h"
#include "ui/UIExtensions.h"
#include "ui/UIPoolManager.h"
#include "ui/UITableExtension.h"
#include "util/CodeText.h"
#include "util/Format.h"
#include "welfare/fresher/FrshActCfg.h"
#include "welfare/fresher/FrshActFinalRewardLogic.h"

#include <algorithm>
#include <utility>

COMPONENT_TYPE(FrshActFinalRewardView) {}
COMPONENT_TYPE(PartFrshFinalRewardItem) {}

void FrshActFinalRewardView::OnBindViewElements()
{
    OnClick("offset/Btn_Close", FrshActFinalRewardLogic::CloseBtnClick);
}

void FrshActFinalRewardView::OnShowView()
{
    FrshActFinalRewardLogic::InitView();
}

void FrshActFinalRewardView::BindTips(const std::string& text) const
{
    Find<Label>("offset/Scroll ViewTop/FinalLabel")->SetText(text);
}

void FrshActFinalRewardView::BindAllRewardList(int32_t percent) const
{
    using Stage = FrshActFinalRewardCfgHelper::Pointer;
    const auto isReached = [percent](const Stage& stage) { return stage->progress <= percent; };
    std::vector<Stage> stages = FrshActFinalRewardCfgHelper::Instance().GetAllCfg();
    std::ranges::sort(stages, {}, [&](const Stage& stage) { return std::pair(isReached(stage), stage->id); });
    UITableExtension::UpdateContainer<PartFrshFinalRewardItem>(
        Find<Grid>("offset/Scroll ViewBottem/Grid"), stages,
        UIPoolManager::Instance().GetUITemplate(PartFrshFinalRewardItem::Path, Id),
        [&](const Stage& stage, const PartFrshFinalRewardItem& item) { item.SetData(*stage, isReached(stage)); }, true);
    Find<ScrollView>("offset/Scroll ViewBottem")->ResetPosition();
}

void PartFrshFinalRewardItem::SetData(const FrshActFinalRewardCfg& stage, bool isReached) const
{
    UIUtility::SetText(*Owner(), "progress", FormatText(Text(TextKey::GoalsReached), stage.progress));
    UIUtility::Find(*Owner(), "IsReceive")->SetActive(isReached);
    RewardCells::Show(*UIUtility::Find(*Owner(), "Table"), ParseRewards(stage.reward, ';', ':'),
                      FrshActFinalRewardView::Id);
}
