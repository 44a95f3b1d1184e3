#include "core/LoadSceneLogic.h"
#include "engine/scene/Scene.h"
#include "engine/scene/SceneObject.h"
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
    StepUntil([] { return WBDataHolder::Instance().isFightState(); });
    StepFor(1);
    Picture("WorldBossLobbyFight");
    UiDriver::Click("UI_WBBattleReady/offset/Inspire");
    StepFor(0.5f);
    Picture("WorldBossInspire");
}
