#pragma once

#include "engine/scene/SceneObject.h"

#include <deque>

/// Keeps a few idle copies of one template.
class SceneObjectCache
{
public:
    explicit SceneObjectCache(engine::SceneObject& original, size_t cacheLength = 10)
        : m_original(&original), m_cacheLength(cacheLength)
    {
    }

    /// The one that has been idle longest, or a new copy; active.
    engine::SceneObject* GetItemFromPool();
    /// Destroyed when enough are idle already.
    void PutItemToPool(engine::SceneObject& object);
    /// Forgets the idle ones; they stay where they are.
    void Clear() { m_idle.clear(); }

private:
    engine::Ref<engine::SceneObject> m_original;
    size_t m_cacheLength;
    std::deque<engine::Ref<engine::SceneObject>> m_idle;
};
