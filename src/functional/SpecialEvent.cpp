/*
 * Sets up one lasting object that receives the system's notices, and decides at the start whether
 * the device is short of memory. Of the three notices, a memory warning sweeps assets, going to
 * the background is only logged, and coming back fires the stream that others listen to.
 */
#include "functional/SpecialEvent.h"

#include "core/CoreHooks.h"
#include "core/GameDebug.h"
#include "core/GameMainEvent.h"
#include "core/LocalDataMgr.h"
#include "core/UIEventMgr.h"
#include "engine/assets/Assets.h"
#include "engine/scene/SceneObject.h"

namespace
{
constexpr int32_t LowMemThreshHold = 512; // megabytes; those that have them are well

engine::Ref<SpecialEvent> g_instance;
bool g_lowMem = false;

/// The player chooses for his account, battles go by his role.
void StoreBattleEffects()
{
    const CoreHooks& core = CoreHooks::Instance();
    // Without a stored choice the default is 1, or 0 on a device with low memory.
    const int32_t chosen = LocalDataMgr::GetInt(core.accountId() + "GameFx", !SpecialEvent::LowMem());
    LocalDataMgr::SetInt(core.mainRoleId() + "GameFx", chosen);
}
} // namespace

COMPONENT_TYPE(SpecialEvent)
{
    // Messages find the methods by these strings, so they must stay as the system sends them.
    type.Method("ReceiveMemoryWarning", &SpecialEvent::ReceiveMemoryWarning)
        .Method("EnterBackground", &SpecialEvent::EnterBackground)
        .Method("EnterForeground", &SpecialEvent::EnterForeground);
}

void SpecialEvent::Init(int32_t memoryMegabytes)
{
    engine::SceneObject* object = engine::SceneObject::Create("SpecialEvent");
    object->SurviveSceneLoads();
    g_instance = object->Add<SpecialEvent>();
    // Strictly below: 511 is low, 512 is not. Until Init has run, LowMem answers false.
    g_lowMem = memoryMegabytes < LowMemThreshHold;
    if (g_lowMem)
    {
        CoreHooks::Instance().useLowBattleSetting();
    }
    // The component keeps the registration, so that it can be ended with it.
    g_instance->m_registrations += UIEventMgr::Register(GameMainEvent::OnLogin, StoreBattleEffects);
}

SpecialEvent* SpecialEvent::Instance()
{
    return g_instance.Get();
}

bool SpecialEvent::LowMem()
{
    return g_lowMem;
}

void SpecialEvent::ReceiveMemoryWarning(const std::string&)
{
    GameDebug::LogWarning("ReceiveMemoryWarning: dropping unused assets");
    engine::Assets::Sweep();
}

void SpecialEvent::EnterBackground(const std::string&)
{
    GameDebug::Log("DidEnterBackground");
}

void SpecialEvent::EnterForeground(const std::string&)
{
    GameDebug::Log("EnterForeground");
    m_foreground.Fire({});
}
