/*
 * Fills the bar above a battle of the peak arena with the time, the number of the battle and both
 * players with their wins. The mode hands its data to SetBatteViewData, which keeps them in a
 * singleton, and ShowView reads them right after opening the screen. They must therefore be handed
 * over first; otherwise the screen opens without being filled.
 */
#include "peakarena/PeakArenaBattleView.h"

#include "battle/Battle.h"
#include "battle/hud/BattleViewUtil.h"
#include "core/PSingleton.h"
#include "engine/ui/Label.h"
#include "engine/ui/Pictures.h"
#include "ui/GameUtil.h"
#include "ui/SpriteUtil.h"
#include "ui/UIManager.h"

COMPONENT_TYPE(PeakArenaBattleView) {}

namespace
{

// Shares ownership, so the data stay alive between the two calls and until others replace them.
struct PeakArenaInfo : PSingleton<PeakArenaInfo>
{
    std::shared_ptr<IPeakBattleTopBarInfo> data;
};

} // namespace

PeakArenaBattleView* PeakArenaBattleView::ShowView()
{
    return UIManager::Instance().ShowView<PeakArenaBattleView>();
}

void PeakArenaBattleView::SetBattleTime(float seconds)
{
    BattleViewUtil::ShowWholeSeconds(*Find<Label>("Round/time_bg/time"), seconds);
}

void PeakArenaBattleView::UpdateView(const IPeakBattleTopBarInfo& info)
{
    SetBattleTime(static_cast<float>(Battle::Current().info.BattleTime));
    BattleViewUtil::ShowRoundNumber(*Find<Label>("Round/CurrentTimes/Label"), info.ShowBattleNum());
    SetRoleInfo("Round/Red", info.PlayerSelf());
    SetRoleInfo("Round/blue", info.PlayerEnemy());
}

void PeakArenaBattleView::SetRoleInfo(const std::string& side, const std::shared_ptr<IRoleHeadInfo>& player) const
{
    // Without a player, this side of the bar keeps what it showed before.
    if (!player)
    {
        return;
    }
    Find<Label>(side + "/name")->SetText(Label::Escape(player->ShowName()));
    GameUtil::LoadHeadIconByTempID(Find(side + "/Head/icon"), player->UserHeadIconPath());
    SpriteUtil::SetHeadFrameImage(Find<Sprite>(side + "/Head/bg"), player->UserQualityFrameId());
    int32_t mark = 0;
    for (SceneObject* const win : Find(side + "/VictoryTimes")->Children())
    {
        // Lights as many marks as there are wins: with one win, 0 < 1 shows the first mark and 1 <
        // 1 hides the second.
        win->SetActive(mark++ < player->WinNum());
    }
}

PeakArenaBattleView* PeakArenaBattleLogic::ShowView()
{
    PeakArenaBattleView* const view = PeakArenaBattleView::ShowView();
    const auto& info = PeakArenaInfo::Instance().data;
    if (view && info)
    {
        view->UpdateView(*info);
    }
    return view;
}

void PeakArenaBattleLogic::SetBatteViewData(const std::shared_ptr<IPeakBattleTopBarInfo>& info)
{
    PeakArenaInfo::Instance().data = info;
}
