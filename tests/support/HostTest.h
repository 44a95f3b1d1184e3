#pragma once

#include "core/AppFacade.h"
#include "core/Manager.h"
#include "core/UIThreadEventMgr.h"
#include "support/EngineTest.h"

/// The engine with the object of the managers, and on it a component that hosts tasks and timers.
class HostTest : public EngineTest
{
protected:
    HostTest()
    {
        MultiTasks::UIThreadEventMgr::InitInUIThread([host = host] { return host.Get(); });
    }
    ~HostTest() override { MultiTasks::UIThreadEventMgr::Stop(); }

    const engine::Ref<engine::SceneObject> object = engine::SceneObject::Create("GameMain");
    const engine::Ref<engine::Component> host = object->Add<GameFramework::Manager>();
};
