#include "core/LoadSceneLogic.h"
#include "engine/scene/Camera.h"
#include "engine/scene/Scene.h"
#include "engine/scene/SceneObject.h"
#include "lobby/SaloonMgr.h"
#include "localserver/World.h"
#include "support/ServerTest.h"
#include "util/TimeUtil.h"
#include "worldboss/WBBattleReadyView.h"
#include "worldboss/WBDataHolder.h"
#include "worldboss/WBMainView.h"
#include "worldboss/WBMainViewLogic.h"

using engine::SceneObject;

namespace
{

class WorldBossAtServerTest : public ServerTest
{
protected:
    void EnterLobby()
    {
        WBMainViewLogic::showView();
        StepUntil([] { return Views().IsOnShowing(WBMainView::Id); });
        StepFor(0.5f);
        UiDriver::Click("UI_WBMain/offset/Fight");
        StepUntil([] { return Views().IsOnShowing(WBBattleReadyView::Id); }, Frame);
        StepUntil([] { return InterLayer::LoadSceneLogic::Loading().empty(); }, Frame);
        StepFor(1);
    }
    /// On both sides.
    void PassTime(int32_t seconds) const
    {
        const int64_t later = int64_t{1000} * seconds;
        AtServer([&](LocalServer::Player& player) { player.world.clock.Set(player.world.clock.Now() + later); });
        TimeUtil::SetServerTime(TimeUtil::GetServerTime() + later);
    }
};

} // namespace

TEST_F(WorldBossAtServerTest, TheLobbyLeadsToHim)
{
    EnterLobby();
    Picture("WorldBossLobby");
    PassTime(20);
    StepUntil([] { return WBDataHolder::Instance().isFightState(); }, Frame);
    StepFor(1);
    Picture("WorldBossLobbyFight");
    UiDriver::Click("UI_WBBattleReady/offset/Inspire");
    StepFor(0.5f);
    Picture("WorldBossInspire");
    UiDriver::Click("UI_WBInspire/offset/CloseBtn");
    StepFor(0.5f);
    const engine::Vec3 boss = SaloonMgr::GetCamera3D()->WorldToScreen({57, 2, 0});
    UiDriver::ClickAt({boss.x, boss.y});
    StepUntil([] { return Views().IsOnShowing(ViewID::EmbattleView); }, Frame);
    StepFor(1);
    Picture("WorldBossLineup");
    UiDriver::Click("SingleTeamOperate/FuncKey");
    StepFor(0.5f);
    UiDriver::Click("RightButton");
    StepUntil([] { return Views().IsOnShowing(ViewID::UI_Battle_WorldBoss); }, Frame);
    StepFor(8);
    Picture("WorldBossBattle");
    AtServer([](LocalServer::Player& player) { player.world.clock.Set(player.world.clock.Now() + 900'000); });
    StepUntil([] { return Views().IsOnShowing(ViewID::UI_BattleTip); }, Frame);
    Picture("WorldBossGone");
    StepUntil([] { return UiDriver::IsShown("UI_WBFightEnd/Win/ToIndex"); }, Frame);
    StepFor(0.5f);
    Picture("WorldBossResult");
    UiDriver::Click("UI_WBFightEnd/Win/ToIndex");
    StepUntil([] { return engine::Scene::ActiveName() == "MainCitynew"; }, Frame);
}
