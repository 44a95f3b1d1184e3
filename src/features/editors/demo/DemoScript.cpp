/*
 * Gives the demo scene's buttons their actions and registers two handlers for one event, but only
 * once the client has started. The handlers' removals gather in unsubscribe until the middle
 * button is pressed.
 */
#include "editors/demo/DemoScript.h"

#include "battle/units/UnitModelLoader.h"
#include "core/GameDebug.h"
#include "core/StartClientFor.h"
#include "core/UIEventMgr.h"
#include "engine/scene/Scene.h"
#include "engine/scene/SceneObject.h"
#include "ui/UIUtility.h"

COMPONENT_TYPE(DemoScript) {}

void DemoScript::OnWake()
{
    // Until the client has started, the buttons have no action from here.
    StartClientFor(*this, [this] { Begin(); });
}

void DemoScript::Begin()
{
    constexpr int32_t Chest = 500013;
    engine::SceneObject& buttons = *UIUtility::Find(*Owner(), "Controls/Bottom");
    UIUtility::SetClick(buttons, "LBTN", [] { engine::Scene::Load("Battle_Horizontal"); });
    UIUtility::SetClick(buttons, "MBTN", [this] { OnMiddleButton(); });
    UIUtility::SetClick(buttons, "RBTN", [] { UnitModelLoader::CreateModelFromPool(Chest); });
    for (const int32_t number : {1, 2})
    {
        // Each registration adds its removal, so one Run takes out both. The number is captured by
        // value, which lets the log tell handler 1 from handler 2.
        unsubscribe +=
            UIEventMgr::Register(TestEnum::eT1,
                                 [number](const std::string& event, const ScriptValue& argument)
                                 {
                                     // The handlers read the argument as a string, so whatever
                                     // raises eT1 has to send one, as OnMiddleButton does.
                                     GameDebug::LogWithFormat(engine::LogKind::Information,
                                                              "OnRaisedDel<TestEnum> evthandler #{} called with {},{}",
                                                              number, event, argument.As<std::string>());
                                 });
    }
}

void DemoScript::OnMiddleButton()
{
    // Raising comes first: with the handlers already removed, this press would reach neither of
    // them.
    UIEventMgr::Raise(TestEnum::eT1, "test middleBtnPressed");
    unsubscribe.Run();
}
