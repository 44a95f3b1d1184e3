/*
 * Lends out copies of templates from four pools, each with an engine pool for the copies and a map
 * of the templates preloaded into it. The functions that create go through Create, which looks for
 * a preloaded template, loads one otherwise, and takes a copy; they then bring the copy into its
 * starting state. Those that give back go through Delete, which returns the copy to its pool or
 * destroys an object that the pool doesn't know.
 */
#include "core/Pools.h"

#include "core/AssetManager.h"
#include "core/ReusableComponent.h"
#include "engine/anim/Animator.h"
#include "engine/assets/Pool.h"
#include "engine/scene/Collider.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/UIEvents.h"

#include <map>

using engine::SceneObject;

namespace
{
/// Far from every camera.
constexpr engine::Vec3 HidePosition{10000};

struct TypePool
{
    engine::Pool objects;
    std::map<std::string, engine::Ref<SceneObject>> preloaded; // templates by path
};

// The array stands in the order of PoolType, whose number is the index. ALL would lie past its
// end, so callers name a pool or ask IsPool first.
TypePool& PoolOf(PoolType type)
{
    // Never destroyed, since views give their objects back to the very end.
    static TypePool* const pools = new TypePool[]{{engine::Pool("Common"), {}},
                                                  {engine::Pool("Model"), {}},
                                                  {engine::Pool("Audio"), {}},
                                                  {engine::Pool("Battle"), {}}};
    return pools[static_cast<int32_t>(type)];
}

bool IsPool(PoolType type)
{
    return type >= PoolType::COMMMON_POOL && type < PoolType::ALL;
}

SceneObject* Create(PoolType type, const std::string& assetPath, SceneObject* parent)
{
    if (assetPath.empty())
    {
        return nullptr;
    }
    TypePool& pool = PoolOf(type);
    const auto preloaded = pool.preloaded.find(assetPath);
    SceneObject* original = preloaded == pool.preloaded.end() ? nullptr : preloaded->second.Get();
    // An entry can be there and yet be empty, for instance after a preload that failed; the
    // template is then loaded as if it had no entry.
    if (!original)
    {
        original = AssetManager::LoadRes<SceneObject>(assetPath, true);
    }
    if (!original)
    {
        return nullptr;
    }
    const bool isWidget = type == PoolType::COMMMON_POOL;
    // Without a parent there is nothing to lie in front of, so such a widget is taken like any
    // other object.
    return isWidget && parent ? &pool.objects.TakeInFront(*original, *parent) : pool.objects.Take(*original, parent);
}

void ResetTransform(SceneObject& object)
{
    object.SetLocalPosition({0, 0, 0});
    object.SetLocalRotation({1, 0, 0, 0});
    object.SetLocalScale({1, 1, 1});
    if (const SceneObject* parent = object.Parent())
    {
        object.SetLayerOfSubtree(parent->GetLayer());
    }
    // Activated last, so that whatever starts on activation finds the object already in its place
    // and layer.
    object.SetActive(true);
}

void Delete(PoolType type, SceneObject* object)
{
    if (!object)
    {
        return;
    }
    engine::Pool& pool = PoolOf(type).objects;
    if (!pool.TemplateOf(*object))
    {
        object->Destroy();
        return;
    }
    // Ending a press can run handlers that destroy the object. The reference is empty then, and
    // the object must not be touched any more.
    const engine::Ref<SceneObject> kept = object;
    engine::UIEvents::EndPressesIn(*object); // while its components still know what to do then
    if (!kept)
    {
        return;
    }
    pool.GiveBack(*object);
    if (auto* component = object->Get<ReusableComponent>())
    {
        component->OnGC();
    }
}
} // namespace

void Pools::Preload(PoolType type, const std::string& assetPath, int32_t amount, bool isCull, int32_t cullAbove)
{
    if (!IsPool(type) || assetPath.empty())
    {
        return;
    }
    TypePool& pool = PoolOf(type);
    // A failed load leaves an empty entry behind, which doesn't count as preloaded, so the next
    // call tries again.
    engine::Ref<SceneObject>& original = pool.preloaded[assetPath];
    if (original)
    {
        return;
    }
    original = AssetManager::LoadRes<SceneObject>(assetPath, true);
    if (original)
    {
        pool.objects.Add(*original, {.preload = amount, .cull = isCull, .cullAbove = cullAbove});
    }
}

SceneObject* Pools::CreateFromCommonPool(const std::string& assetPath, SceneObject* parent)
{
    SceneObject* object = Create(PoolType::COMMMON_POOL, assetPath, parent);
    if (object)
    {
        ResetTransform(*object);
    }
    return object;
}

SceneObject* Pools::CreateFromModelPool(const std::string& assetPath, SceneObject* parent)
{
    SceneObject* object = Create(PoolType::MODEL_POOL, assetPath, parent);
    if (object)
    {
        ResetTransform(*object);
        if (auto* collider = object->Get<engine::BoxCollider>())
        {
            collider->SetEnabled(true);
        }
        if (auto* animator = object->Get<engine::Animator>())
        {
            animator->keepState = true; // nobody asks for its pose again when another window has hidden it
            animator->SetController(animator->Controller()); // whatever it did before
        }
    }
    return object;
}

SceneObject* Pools::CreateFromBattlePool(const std::string& assetPath, SceneObject* parent, bool active, bool isReset)
{
    SceneObject* object = Create(PoolType::BATTLE_POOL, assetPath, parent);
    if (object && isReset)
    {
        ResetTransform(*object);
    }
    else if (object)
    {
        object->SetActive(active);
    }
    return object;
}

void Pools::DeleteFromCommonPool(SceneObject* object)
{
    Delete(PoolType::COMMMON_POOL, object);
}

void Pools::DeleteFromModelPool(SceneObject* object)
{
    if (object)
    {
        // The position is set before Delete checks for null, hence the check here. ResetTransform
        // brings the model back to the origin when it is next taken.
        object->SetLocalPosition(HidePosition);
        Delete(PoolType::MODEL_POOL, object);
    }
}

void Pools::DeleteFromBattlePool(SceneObject* object)
{
    Delete(PoolType::BATTLE_POOL, object);
}

void Pools::ClearPool(PoolType type)
{
    if (IsPool(type))
    {
        TypePool& pool = PoolOf(type);
        // The copies go before the references to their templates. Once the map is empty, a later
        // Preload loads anew instead of returning early.
        pool.objects.Clear();
        pool.preloaded.clear();
    }
}

void Pools::ClearAllPool()
{
    // The pools are named one by one because ClearPool does nothing for ALL.
    for (const PoolType type :
         {PoolType::COMMMON_POOL, PoolType::MODEL_POOL, PoolType::AUDIO_POOL, PoolType::BATTLE_POOL})
    {
        ClearPool(type);
    }
}
