/*
 * Reuses copies of one template: those given back wait inactive in a queue, and the longest
 * waiting goes out first.
 */
#include "core/SceneObjectCache.h"

using engine::SceneObject;

SceneObject* SceneObjectCache::GetItemFromPool()
{
    SceneObject* object = nullptr;
    // An object may have been destroyed while it waited; its empty reference is dropped and the
    // next one tried.
    while (!object && !m_idle.empty())
    {
        object = m_idle.front().Get();
        m_idle.pop_front();
    }
    if (!object && m_original)
    {
        object = SceneObject::Copy(*m_original);
    }
    if (object)
    {
        object->SetActive(true);
    }
    return object;
}

void SceneObjectCache::PutItemToPool(SceneObject& object)
{
    if (m_idle.size() >= m_cacheLength)
    {
        object.DestroyAtOnce();
        return;
    }
    object.SetActive(false);
    m_idle.emplace_back(&object);
}
