/*
 * Lends out copies of template objects and takes them back for reuse. Two maps keyed by instance
 * id carry the state: m_kinds holds a template's settings and its queue of idle copies, m_copies
 * tells which template a copy came from and whether it is idle. Taking draws on the queue and
 * falls back on Make; GiveBack fills the queue and may schedule Cull. Switching a copy on or off
 * runs component code that can call the pool again, so the books are brought up to date before
 * that.
 */
#include "engine/assets/Pool.h"

#include "engine/scene/SceneObject.h"

#include <algorithm>

namespace engine
{

namespace
{

/// Keeps the time for the idle copies.
class PoolHome : public Component
{
    COMPONENT(PoolHome, Component)
};
COMPONENT_TYPE(PoolHome) {}

} // namespace

Pool::Pool(std::string name) : m_name(std::move(name)) {}

Pool::~Pool()
{
    // Copies in use lie outside the home object, so destroying that alone would leave them behind.
    Clear();
    if (m_home)
    {
        m_home->DestroyAtOnce(); // its timed calls mean this pool
    }
}

SceneObject& Pool::Home()
{
    if (!m_home)
    {
        m_home = SceneObject::Create(m_name);
        m_home->SurviveSceneLoads();
        m_home->Add<PoolHome>();
    }
    return *m_home;
}

Pool::Kind& Pool::KindOf(SceneObject& original, const Settings& settings)
{
    // Settings count only for a new template. Take passes {}, so a template that was never added
    // gets the defaults: no preload and no culling.
    const auto [place, isNew] = m_kinds.try_emplace(original.InstanceId(), Kind{&original, settings, {}});
    Kind& kind = place->second; // stays, whatever the copies add as they wake
    if (isNew)
    {
        for (int32_t i = 0; i < settings.preload; ++i)
        {
            // GiveBack looks the template up in m_kinds, so this works only after the insertion
            // above.
            GiveBack(Make(original, &Home()));
        }
    }
    return kind;
}

void Pool::Add(SceneObject& original, const Settings& settings)
{
    KindOf(original, settings);
}

bool Pool::Has(const SceneObject& original) const
{
    return m_kinds.contains(original.InstanceId());
}

SceneObject& Pool::Make(SceneObject& original, SceneObject* parent)
{
    // Copies destroyed elsewhere leave dead entries, which are swept here.
    std::erase_if(m_copies, [](const auto& entry) { return !entry.second.object; });
    SceneObject* const copy = SceneObject::Copy(original, parent);
    m_copies[copy->InstanceId()] = {copy, original.InstanceId(), false};
    return *copy;
}

SceneObject* Pool::Take(SceneObject& original, SceneObject* parent)
{
    std::deque<Ref<SceneObject>>& idle = KindOf(original, {}).idle;
    while (!idle.empty() && !idle.front())
    {
        idle.pop_front(); // destroyed elsewhere
    }
    if (idle.empty())
    {
        SceneObject& made = Make(original, parent);
        made.SetActive(true);
        return &made;
    }
    SceneObject* const taken = idle.front().Get();
    // Out of the queue before it wakes, so that a component which calls Take meanwhile can't get
    // the same copy.
    idle.pop_front();
    m_copies[taken->InstanceId()].idle = false;
    taken->SetParent(parent, Attach::KeepLocal);
    taken->SetActive(true);
    return taken;
}

SceneObject& Pool::TakeInFront(SceneObject& original, SceneObject& parent)
{
    Kind& kind = KindOf(original, {});
    std::erase_if(kind.idle, [](const Ref<SceneObject>& copy) { return !copy; });
    const auto younger = std::ranges::find_if(kind.idle, [&parent](const Ref<SceneObject>& copy)
                                              { return copy->InstanceId() > parent.InstanceId(); });
    if (younger != kind.idle.end())
    {
        // Brings the younger copy to the front, where Take looks. With idle ids 3, 5, 9, 12 and
        // parent 7 the queue becomes 9, 3, 5, 12.
        std::rotate(kind.idle.begin(), younger, std::next(younger));
        return *Take(original, &parent);
    }
    if (!kind.idle.empty())
    {
        DestroyOldestIdle(kind);
    }
    SceneObject& made = Make(original, &parent);
    made.SetActive(true);
    return made;
}

SceneObject* Pool::TemplateOf(const SceneObject& copy) const
{
    const auto found = m_copies.find(copy.InstanceId());
    const auto kind = found == m_copies.end() ? m_kinds.end() : m_kinds.find(found->second.original);
    return kind == m_kinds.end() ? nullptr : kind->second.original.Get();
}

void Pool::GiveBack(SceneObject& copy)
{
    const auto found = m_copies.find(copy.InstanceId());
    // A copy queued twice would be handed to two takers.
    if (found == m_copies.end() || found->second.idle)
    {
        return;
    }
    found->second.idle = true;
    // Kept by value, since the iterator may be stale once SetActive returns.
    const uint64_t original = found->second.original;
    const Ref<SceneObject> kept = &copy;
    copy.SetActive(false);
    // Its components have heard of that, and may have used the pool, cleared it, or ended the copy.
    const auto place = m_kinds.find(original);
    if (!kept || place == m_kinds.end() || !m_copies.contains(copy.InstanceId()))
    {
        return;
    }
    copy.SetParent(&Home(), Attach::KeepLocal);
    Kind& kind = place->second;
    kind.idle.emplace_back(&copy);
    // The flag allows one pending Cull per template: with a limit of 50, the 51st idle copy
    // schedules it and the 52nd doesn't.
    if (kind.settings.cull && static_cast<int32_t>(kind.idle.size()) > kind.settings.cullAbove && !kind.culling)
    {
        kind.culling = true;
        // The id is captured, not the Kind, which Clear may have removed by then.
        Home().Get<PoolHome>()->CallLater(kind.settings.cullDelay, [this, original] { Cull(original); });
    }
}

void Pool::Cull(uint64_t original)
{
    const auto found = m_kinds.find(original);
    if (found == m_kinds.end())
    {
        return; // cleared meanwhile
    }
    Kind& kind = found->second;
    kind.culling = false;
    std::erase_if(kind.idle, [](const Ref<SceneObject>& copy) { return !copy; });
    while (static_cast<int32_t>(kind.idle.size()) > kind.settings.cullAbove)
    {
        DestroyOldestIdle(kind);
    }
}

void Pool::DestroyOldestIdle(Kind& kind)
{
    // Needs a live front, whose id is read before it goes.
    m_copies.erase(kind.idle.front()->InstanceId());
    kind.idle.front()->Destroy();
    kind.idle.pop_front();
}

void Pool::Clear()
{
    for (const auto& [id, copy] : m_copies)
    {
        if (copy.object)
        {
            copy.object->Destroy();
        }
    }
    m_copies.clear();
    m_kinds.clear();
}

} // namespace engine
