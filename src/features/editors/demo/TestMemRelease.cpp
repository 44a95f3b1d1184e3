/*
 * Two components meet in the static array obj: one puts a copy of an asset there and drops it in
 * timed stages, the other logs what the first entries still hold. The stages run in a fixed order,
 * destroying the copy, clearing the references, then recycling memory.
 */
#include "editors/demo/TestMemRelease.h"

#include "core/AssetManager.h"
#include "engine/base/Log.h"
#include "engine/time/Clock.h"

#include <algorithm>
#include <utility>

using engine::SceneObject;

std::array<engine::Ref<SceneObject>, 7> TestMemRelease::obj;

COMPONENT_TYPE(TestMemRelease)
{
    type.Field("asset", &TestMemRelease::m_asset);
}

void TestMemRelease::OnWake()
{
    obj[0] = m_asset ? SceneObject::Copy(*m_asset) : nullptr;
}

void TestMemRelease::OnFrame()
{
    timeCal += engine::Clock::FrameTime();
    // Stage 0 waits until more than 1 second has passed, stage 1 for 2 and stage 2 for 3. Stage 3
    // means that all is done.
    if (m_stage == 3 || timeCal <= static_cast<float>(m_stage + 1))
    {
        return;
    }
    // Even after one very long frame the stages run in separate frames.
    switch (m_stage++) // one a frame
    {
    case 0:
        if (obj[0])
        {
            obj[0]->Destroy();
        }
        break;
    case 1:
        // The references go one stage before RecycleMemory, so neither these entries nor m_asset
        // point to anything by then.
        std::fill_n(obj.begin(), Released, nullptr);
        m_asset = nullptr;
        break;
    default:
        AssetManager::RecycleMemory();
    }
}

COMPONENT_TYPE(TestMemRelease2)
{
    type.Method("SetNull", &TestMemRelease2::SetNull);
}

void TestMemRelease2::OnFrame()
{
    constexpr float Start = 6;
    timeCal += engine::Clock::FrameTime();
    if (timeCal <= Start)
    {
        return;
    }
    std::array<std::string, TestMemRelease::Released> names;
    for (size_t i = 0; i < names.size(); ++i)
    {
        const auto& object = TestMemRelease::obj[i];
        names[i] = object ? object->Name() : "null";
    }
    // The exchange stores the new names and compares them with the old ones in one step. m_told
    // begins with empty strings, while a lost object reads as "null", so even if all are gone the
    // first comparison finds a difference and logs.
    if (names == std::exchange(m_told, names))
    {
        return;
    }
    for (const std::string& name : names)
    {
        engine::Log::Info("transform.GetComponent<TestMemRelease>().obj  {}", name);
    }
}
