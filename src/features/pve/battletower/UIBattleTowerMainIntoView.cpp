/*
 * Shows the next group of floors with its rewards and the buttons around it. The floor rows and
 * reward icons are created once in binding, and UpdateDataAndUI then refills them from the
 * challenge reply. After a won fight AfterShowView plays an entry effect in two steps: PlayEntry
 * hides both areas and starts the effects, and ShowAreas, called by a delayed task, fades the
 * areas in. Without a win ShowAreas is called at once.
 */
#include "pve/battletower/UIBattleTowerMainIntoView.h"

#include "engine/ui/Label.h"
#include "functional/AsynUITask.h"
#include "items/widgets/PartItemIcon.h"
#include "protocol/BattleTowerServer/BattleTowerServer.pb.h"
#include "pve/battletower/BattleLayerBossItem.h"
#include "ui/SceneObjectExtension.h"
#include "ui/UIPoolManager.h"
#include "util/CodeText.h"
#include "util/Format.h"

#include <algorithm>

using MultiTasks::AsynUITask;
using SceneObjectExtension::StartTweenAlpha;

COMPONENT_TYPE(UIBattleTowerMainIntoView) {}

namespace
{

constexpr const char* FloorArea = "ZuoBian_2/ScrollView/Table";
constexpr const char* RewardArea = "ShouCi";
constexpr const char* EntryEffects[] = {"fx_BT_Main_Into", "fx_BT_Main_Into01"};

} // namespace

void UIBattleTowerMainIntoView::OnBindViewElements()
{
    constexpr float RowHeight = 130;
    constexpr float RewardScale = 0.8f;
    for (size_t i = 0; i < m_floors.size(); ++i)
    {
        SceneObject* const row = UIUtility::AddChildToTarget(
            Find(FloorArea), UIPoolManager::Instance().GetUITemplate(
                                 "Assets/Prefab/UI/MainCity/BattleTower/PART_BT_Monster.prefab", Id));
        // The three rows stand at y 0, -130 and -260.
        row->SetLocalPosition({0, -RowHeight * static_cast<float>(i), 0});
        m_floors[i] = row->GetOrAdd<BattleLayerBossItem>();
    }
    for (Ref<PartItemIcon>& icon : m_rewards)
    {
        icon = PartItemIcon::GetItemIcon(Find("ShouCi/Table"), true, false);
        icon->bPressShowTip = true;
        icon->SetScale(RewardScale);
    }
}

void UIBattleTowerMainIntoView::InitReactiveEvents()
{
    OnbattleBtnClick = Clicks("BtnContainer/BattleBtn");
    OnresetBtnClick = Clicks("ChongZhi/ResetBtn");
    OnchestBtnClick = Clicks("BaoXiang");
    OnstrategyBtnClick = Clicks("ZuoBian_2/GongLue");
    OnClose = OnbackBtnClick = Clicks("ReturnBtn");
}

void UIBattleTowerMainIntoView::UpdateDataAndUI(const BattleTowerDataMgr::Data& data)
{
    // Everything below needs the challenge reply; until it has come the view stays as it is.
    const auto* const challenge = data->OpenChallengeViewRspMsg_();
    if (!challenge)
    {
        return;
    }
    const auto& group = data->BattleGroup();
    // The smaller size keeps the index inside both the group and the fixed set of rows.
    for (size_t i = 0; i < std::min(group.size(), m_floors.size()); ++i)
    {
        m_floors[i]->UpdateItem(group[i]);
    }
    ShowRewards(*challenge);
    const auto* const main = data->OpenMainViewRspMsg_();
    Find<Label>("ShouCi/Label")->SetText(FormatText(Text(TextKey::FloorRange), data->MinFloor(), data->MaxFloor()));
    // The resets come from the main view's reply, which may be absent even when the challenge
    // reply is there; then 0 is shown.
    Find<Label>("ChongZhi/Label")
        ->SetText(FormatText(Text(TextKey::FloorResetsLeft), main ? main->leftresettimes() : 0));
    Find("ShouCi/FirstRewardTip")->SetActive(challenge->isfirst());
    // Without a positive group id, as with the -1 that Activated looks for, there is nothing to
    // fight and the buttons are hidden.
    SceneObjectExtension::SetVisible(Find("BtnContainer"), challenge->groupid() > 0);
}

// Fills the two reward icons and hides those without a reward. A single reward stands at x 50,
// between the places 1 and 101 that two rewards take. Rewards beyond the second are not shown,
// which also keeps the index into Both in range.
void UIBattleTowerMainIntoView::ShowRewards(BattleTowerServer::IOpenChallengeViewRspMsg& challenge)
{
    constexpr engine::Vec3 Alone{50, 0, 0};
    constexpr engine::Vec3 Both[] = {{1, 1, 1}, {101, 0, 0}};
    const int32_t count = challenge.rewardinfomsg_size();
    for (int32_t i = 0; i < std::ssize(m_rewards); ++i)
    {
        PartItemIcon& icon = *m_rewards[i];
        icon.Owner()->SetActive(i < count);
        if (i < count)
        {
            icon.SetData(challenge.rewardinfomsg(i).type(), challenge.rewardinfomsg(i).count());
            icon.HotActive(false);
            icon.Owner()->SetLocalPosition(count == 1 ? Alone : Both[i]);
        }
    }
}

// --- after a won group

void UIBattleTowerMainIntoView::AfterShowView()
{
    if (BattleTowerDataMgr::battleTowerData().isLastFightWin())
    {
        // Reported before the effect starts, because the entry is to be played once for each win.
        BattleTowerDataMgr::Instance().WinShown();
        PlayEntry();
    }
    else
    {
        // With no fade time the areas are simply there, including any that an entry cut short by
        // hiding the window had left switched off.
        ShowAreas(0);
    }
}

void UIBattleTowerMainIntoView::PlayEntry()
{
    constexpr float UntilAreas = 0.8f;
    constexpr float Appearing = 0.5f;
    for (const char* const area : {FloorArea, RewardArea})
    {
        // The alpha is set to 0 as well, so that the later fade starts from nothing when ShowAreas
        // switches the area on.
        Find<Widget>(area)->SetAlpha(0);
        Find(area)->SetActive(false);
    }
    for (const char* const effect : EntryEffects)
    {
        Find(effect)->SetActive(true);
    }
    // The areas start to appear after 0.8 seconds and are fully visible 0.5 seconds later, at 1.3.
    // The task is kept in m_entry so that BeforeHideView can drop it if the window is hidden
    // first.
    m_entry += AsynUITask::Run(this, UntilAreas, [this] { ShowAreas(Appearing); });
}

void UIBattleTowerMainIntoView::ShowAreas(float seconds)
{
    for (const char* const area : {FloorArea, RewardArea})
    {
        Find(area)->SetActive(true);
        StartTweenAlpha(Find(area), seconds, 1);
    }
    for (const char* const effect : EntryEffects)
    {
        // The effects have done their part once the areas appear; switching them off also lets the
        // next entry start them afresh.
        Find(effect)->SetActive(false);
    }
}

void UIBattleTowerMainIntoView::Activated()
{
    const auto* const challenge = BattleTowerDataMgr::battleTowerData().OpenChallengeViewRspMsg_();
    // A group id of -1 means that no group is left, so the window leaves as if the back button had
    // been pressed. The event is handed to a task instead of being fired directly from here.
    if (challenge && challenge->groupid() == -1)
    {
        AsynUITask::Run(this, [this] { OnbackBtnClick.Fire({}); });
    }
}

void UIBattleTowerMainIntoView::UpdateHotPoint(bool show)
{
    Find("BaoXiang/HongDian")->SetActive(show);
}
