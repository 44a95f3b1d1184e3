/*
 * Opens the main city's screen when its scene object wakes: guidance is initialised and resumed
 * first, then an event announces the main view, then the view is shown.
 */
#include "maincity/MainScene.h"

#include "core/GameDebug.h"
#include "core/MainSceneEvent.h"
#include "core/UIEventMgr.h"
#include "guide/GuidanceMgr.h"
#include "guide/Guides.h"
#include "maincity/FixLayerMgr.h"
#include "maincity/MainViewNewLogic.h"

namespace
{

constexpr int32_t OpeningGuide = 10000;

} // namespace

COMPONENT_TYPE(MainScene) {}

void MainScene::OnWake()
{
    // The registration is collected in m_untilDestroyed, so it shares this component's lifetime.
    m_untilDestroyed +=
        UIEventMgr::Register(MainSceneEvent::BackToMainCity, [] { GameDebug::Log("BackToMainCity message received"); });
    GuidanceMgr::Instance().init();
    GuidanceMgr::Instance().Resume();
    Guides::Instance().updateProgress(OpeningGuide, Guidance::FinishedProgress);
    // Goes out ahead of ShowMainView, with this component as its argument.
    UIEventMgr::Raise(MainSceneEvent::BeforeShowMainView, engine::Ref<engine::Component>(this));
    MainViewNewLogic::Instance().ShowMainView(MainViewNewOpenStateEnum::Normal);
    MainViewNewLogic::Instance().TestClientToLuaFunction("test1", 2222);
    FixLayer::FixLayerMgr::InitMgr();
}
