#include "core/LoadSceneLogic.h"
#include "engine/scene/Scene.h"
#include "engine/scene/SceneObject.h"
#include "support/ServerTest.h"
#include "worldboss/WBMainView.h"
#include "worldboss/WBMainViewLogic.h"

using WorldBossAtServerTest = ServerTest;

TEST_F(WorldBossAtServerTest, TheWayToHimLeadsThroughTheLobby)
{
    WBMainViewLogic::showView();
    StepUntil([] { return Views().IsOnShowing(WBMainView::Id); });
    StepFor(0.5f);
    UiDriver::Click("UI_WBMain/offset/Fight");
    StepUntil([] { return engine::SceneObject::Find("PlaneCollider") != nullptr; }, Frame);
    StepUntil([] { return InterLayer::LoadSceneLogic::Loading().empty(); }, Frame);
}
