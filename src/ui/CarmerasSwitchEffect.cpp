/*
 * Runs a slideshow of scene objects: each frame adds its time, and once the current object has had
 * its share, the next one takes its place. Enabling starts all of it over with the entry, and the
 * entry is not in the round that follows unless the list holds it too.
 */
#include "ui/CarmerasSwitchEffect.h"

#include "engine/time/Clock.h"
#include "ui/SceneObjectExtension.h"

#include <utility>

using SceneObjectExtension::FastVisible;

static bool g_isFirstEntry = true; // none has started in this process

COMPONENT_TYPE(CarmerasSwitchEffect)
{
    type.Field("entry", &CarmerasSwitchEffect::entry)
        .Field("entyeDuration", &CarmerasSwitchEffect::entyeDuration)
        .Field("cameraObjList", &CarmerasSwitchEffect::cameraObjList)
        .Field("durationList", &CarmerasSwitchEffect::durationList);
}

void CarmerasSwitchEffect::OnEnabled()
{
    for (const auto& camera : cameraObjList)
    {
        FastVisible(camera.Get(), false);
    }
    // Comes after the loop, so that an entry which is also in the list ends up visible.
    m_current = FastVisible(entry.Get(), true);
    m_duration = entyeDuration;
    m_shown = 0;
    m_nextIndex = 0;
}

void CarmerasSwitchEffect::OnFirstFrame()
{
    if (std::exchange(g_isFirstEntry, false))
    {
        ShowNext();
    }
}

void CarmerasSwitchEffect::OnFrame()
{
    if (m_shown > m_duration)
    {
        ShowNext();
    }
    m_shown += engine::Clock::FrameTime();
}

void CarmerasSwitchEffect::ShowNext()
{
    if (cameraObjList.empty())
    {
        return;
    }
    FastVisible(m_current.Get(), false);
    m_current = FastVisible(cameraObjList[m_nextIndex].Get(), true);
    // An object without a duration of its own gets 0 and gives way as soon as some frame time has
    // been added.
    m_duration = m_nextIndex < durationList.size() ? durationList[m_nextIndex] : 0;
    m_shown = 0;
    m_nextIndex = (m_nextIndex + 1) % cameraObjList.size();
}
