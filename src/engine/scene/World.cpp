/*
 * Keeps the trees of scene objects and carries their components through waking, running, frame
 * calls and destruction. A change of flags or of the tree goes through RefreshActivity:
 * CollectChanges first settles who is active, then components are switched off, or woken and
 * enabled. Running components whose type wants frame calls enter a sorted list that the frame
 * steps walk and TidyCalled brings up to date between walks. Destruction has two stages:
 * DestroyNow and RemoveNow make the last calls and put the remains aside, and FreeDestroyed
 * releases the memory later. Callbacks may change the world under the caller, so lists are copied
 * before loops and flags are set before calls.
 */
#include "engine/scene/World.h"

#include "engine/base/Log.h"
#include "engine/scene/Scheduler.h"
#include "engine/time/Clock.h"

#include <algorithm>

namespace engine
{

World& World::The()
{
    static World* world = new World; // handles may be dropped while the process ends
    return *world;
}

void World::LogException(const Component& component, std::string_view call)
{
    const SceneObject* owner = component.Owner();
    Log::CurrentException(fmt::format("{}.{} on {}", component.Type().name, call, owner ? owner->Path() : "no object"));
}

// --- tree

SceneObject* World::CreateTemplate(std::string name)
{
    SceneObject* object = new SceneObject;
    object->SetName(std::move(name));
    object->m_dormant = true;
    object->m_activeInHierarchy = false;
    object->m_isTemplate = true;
    m_templates.push_back(object);
    return object;
}

// Adds the object as the newest child, or as the newest root without a parent. It does not take
// the object out of its old list: Unlink must come first, since it finds that list by the parent
// and the template flag that are overwritten here.
void World::Link(SceneObject& object, SceneObject* parent)
{
    object.m_parent = parent;
    object.m_isTemplate = false;
    (parent ? parent->m_children : m_roots).push_back(&object);
    object.PlaceChanged();
    if (parent && parent->m_dying)
    {
        for (SceneObject* node : object.Subtree())
        {
            node->m_dying = true; // made too late: it goes with its parent and never wakes
        }
    }
}

void World::Unlink(SceneObject& object)
{
    std::vector<SceneObject*>& siblings = object.m_parent       ? object.m_parent->m_children
                                          : object.m_isTemplate ? m_templates
                                                                : m_roots;
    // Mostly the last ones go first.
    const auto found = std::find(siblings.rbegin(), siblings.rend(), &object);
    if (found != siblings.rend())
    {
        // A reverse iterator's base() is one element further on, so it is advanced first: with B
        // found in A, B, C, found.base() is C and next(found).base() is B.
        siblings.erase(std::next(found).base());
    }
    object.m_parent = nullptr;
}

void World::ForEachComponent(const std::function<void(Component&)>& visit)
{
    // Both the roots and each root's components are walked as copies, because a visit may add or
    // destroy objects. A component removed meanwhile is still in memory but is skipped.
    for (SceneObject* root : std::vector(m_roots))
    {
        for (Component* component : ComponentsOf(root->Subtree()))
        {
            if (!component->m_removed)
            {
                visit(*component);
            }
        }
    }
}

// Copies in two passes: first all objects and bare components, noting in the map which copy
// belongs to which original, then the fields. CopyFields thus gets a complete map, even for
// references to objects further down the tree.
SceneObject* World::CopyDormant(SceneObject& source, SceneObject* parent)
{
    const std::vector<SceneObject*> originals = source.Subtree();
    CopyMap map;
    std::vector<std::pair<Component*, Component*>> components;
    for (SceneObject* original : originals)
    {
        SceneObject* copy = new SceneObject;
        copy->SetName(original->Name());
        copy->m_position = original->m_position;
        copy->m_rotation = original->m_rotation;
        copy->m_scale = original->m_scale;
        copy->m_layer = original->m_layer;
        copy->m_active = original->m_active;
        copy->m_activeInHierarchy = false;
        copy->isStatic = original->isStatic;
        copy->isHidden = original->isHidden;
        copy->isNotSaved = original->isNotSaved;
        if (original != &source)
        {
            // The parent's copy must be in the map already, so Subtree has to list parents before
            // children; at() would throw otherwise.
            Link(*copy, static_cast<SceneObject*>(map.at(original->m_parent)));
        }
        map.emplace(original, copy);
        for (Component* component : original->Components())
        {
            if (!component->Type().create)
            {
                Log::Error("{} on {} cannot be copied", component->Type().name, original->Path());
                // The copy goes on without this component, which is then missing from the map too.
                continue;
            }
            Component* twin = component->Type().create();
            twin->m_owner = copy;
            twin->m_enabled = component->m_enabled;
            copy->m_components.emplace_back(twin);
            map.emplace(component, twin);
            components.emplace_back(component, twin);
        }
    }
    SceneObject* copy = static_cast<SceneObject*>(map.at(&source));
    copy->SetName(source.Name() + "(Clone)");
    // Only the top is dormant. CollectChanges stops at it, so this one flag keeps the whole copy
    // asleep until it is cleared.
    copy->m_dormant = true;
    Link(*copy, parent);
    for (const auto& [from, to] : components)
    {
        // A component whose fields fail to copy is logged and stays in the tree; the others are
        // still copied.
        Guard(*to, "copy", [&, from = from, to = to] { from->Type().CopyFields(*from, *to, map); });
    }
    return copy;
}

std::vector<Component*> World::ComponentsOf(const std::vector<SceneObject*>& objects)
{
    std::vector<Component*> components;
    for (const SceneObject* object : objects)
    {
        for (const std::unique_ptr<Component>& component : object->m_components)
        {
            components.push_back(component.get());
        }
    }
    return components;
}

// --- life

void World::CollectChanges(SceneObject& object, bool parentActive, std::vector<SceneObject*>& on,
                           std::vector<SceneObject*>& off)
{
    // Brings m_activeInHierarchy up to date below the object and lists those that changed, parents
    // before children. No component is called here, so the callbacks that follow find the flags of
    // the whole subtree settled.
    const bool active = parentActive && object.m_active && !object.m_dormant && !object.m_dying;
    if (!active && !object.m_activeInHierarchy)
    {
        // Relies on the rule that nothing below an inactive object is active. With A off and its
        // child B switched on, a change to B ends here, and B is found later when A goes on.
        return; // all below is inactive too, and stays so
    }
    if (active != object.m_activeInHierarchy)
    {
        object.m_activeInHierarchy = active;
        (active ? on : off).push_back(&object);
    }
    for (SceneObject* child : object.m_children)
    {
        CollectChanges(*child, active, on, off);
    }
}

void World::RefreshActivity(SceneObject& object)
{
    std::vector<SceneObject*> on;
    std::vector<SceneObject*> off;
    // A root has no parent to hold it back and counts as being below an active one.
    CollectChanges(object, !object.m_parent || object.m_parent->m_activeInHierarchy, on, off);
    const std::vector<Component*> ending = ComponentsOf(off);
    for (Component* component : ending)
    {
        // Routines of all ending components stop before the first OnDisabled runs.
        component->StopAllRoutines();
    }
    for (Component* component : ending)
    {
        RefreshRunning(*component);
    }
    Wake(ComponentsOf(on));
}

void World::WakeInactive(SceneObject& object)
{
    // The object itself is taken whatever its own m_active says; below it, a child that is
    // switched off hides its whole branch. Only OnWake is called, as nothing here becomes active.
    // OnEnabled follows when the object does, without a second OnWake.
    std::vector<SceneObject*> nodes;
    CollectSwitchedOn(object, nodes);
    for (Component* component : ComponentsOf(nodes))
    {
        Wake(*component);
    }
}

void World::CollectSwitchedOn(SceneObject& object, std::vector<SceneObject*>& found)
{
    found.push_back(&object);
    for (SceneObject* child : object.m_children)
    {
        if (child->m_active)
        {
            CollectSwitchedOn(*child, found);
        }
    }
}

// Two passes, so that OnWake has been called on the whole list before the first OnEnabled: for A
// and B the order is wake A, wake B, enable A, enable B. A component can therefore count on its
// neighbours being awake when it is enabled.
void World::Wake(const std::vector<Component*>& components)
{
    // A call may switch off or destroy what comes after it; the memory stays until the frame's end.
    for (Component* component : components)
    {
        if (component->m_owner->m_activeInHierarchy)
        {
            Wake(*component);
        }
    }
    for (Component* component : components)
    {
        RefreshRunning(*component);
    }
}

void World::Wake(Component& component)
{
    if (!component.m_woken && !component.m_removed && !component.m_owner->m_dying && !m_isEnding)
    {
        // Set before the call, so that neither a nested activation nor an exception leads to a
        // second OnWake. A component that is not enabled wakes as well.
        component.m_woken = true;
        Guard(component, "OnWake", [&] { component.OnWake(); });
    }
}

void World::RefreshRunning(Component& component)
{
    // Works out from the flags whether the component should run and acts only on a difference, so
    // it may be called at any time and as often as needed. A new reason not to run belongs in this
    // condition.
    const bool running = component.m_woken && component.m_enabled && !component.m_removing && !component.m_dead &&
                         component.m_owner && component.m_owner->m_activeInHierarchy;
    if (running == component.m_running)
    {
        return;
    }
    // Stored before the callbacks: one that switches the component again gets here anew and must
    // compare with the new state.
    component.m_running = running;
    const ComponentType& type = component.Type();
    if (type.calls & CallsTrigger)
    {
        const int32_t change = running ? 1 : -1;
        // The object's count and the world's total move together, by one for each start and end of
        // running.
        component.m_owner->m_triggerListeners += change;
        m_triggerListeners += change;
    }
    if (!running)
    {
        // The entry stays in the list, which may be being walked, until TidyCalled drops it. A
        // component enabled again before that keeps its place, except for effects, which get a new
        // one.
        m_calledHasGaps |= component.m_called;
        Guard(component, "OnDisabled", [&] { component.OnDisabled(); });
        return;
    }
    if (type.calls & CallsInFrames)
    {
        // Entered before OnEnabled, so that a component that switches itself off in there already
        // has an entry to be tidied away.
        EnterCalled(component);
    }
    Guard(component, "OnEnabled", [&] { component.OnEnabled(); });
}

void World::TellParentChanged(SceneObject& object)
{
    for (Component* component : ComponentsOf(object.Subtree()))
    {
        if (component->IsRunning())
        {
            Guard(*component, "OnParentChanged", [&] { component->OnParentChanged(); });
        }
    }
}

// Marks the subtree as dying, switches it off, calls OnDestroyed, and only then takes the tree
// apart. During the calls the objects are still linked and can be reached.
void World::DestroyNow(SceneObject& object)
{
    if (!object.m_dying && m_beforeDestroying)
    {
        m_beforeDestroying(object);
    }
    // Asked again, because the call before destroying may have destroyed this object itself.
    if (object.m_dying)
    {
        return;
    }
    const std::vector<SceneObject*> subtree = object.Subtree();
    for (SceneObject* node : subtree)
    {
        node->m_dying = true;
    }
    // With the top dying, the whole subtree counts as inactive, so OnDisabled comes to all running
    // components before the first OnDestroyed.
    RefreshActivity(object);
    for (Component* component : ComponentsOf(subtree))
    {
        TellDestroyed(*component);
    }
    if (object.m_dead)
    {
        return; // an ancestor was destroyed inside one of these calls
    }
    const std::vector<SceneObject*> all = object.Subtree(); // with what those calls have added
    Unlink(object);
    for (SceneObject* node : all)
    {
        node->m_dead = true;
        for (std::unique_ptr<Component>& component : node->m_components)
        {
            Bury(std::move(component));
        }
        node->m_components.clear();
        node->Expire();
        // The memory is kept until FreeDestroyed, as callers further up the stack may still hold
        // plain pointers to these objects.
        m_deadObjects.push_back(node);
    }
}

void World::TellDestroyed(Component& component)
{
    RefreshRunning(component); // when it ends inside the call that switches its object off, its turn has not come yet
    // A component that never woke hears nothing of its end, and one that did hears it once, even
    // when its removal and its object's destruction overlap.
    if (component.m_woken && !component.m_toldDestroyed)
    {
        component.m_toldDestroyed = true;
        Guard(component, "OnDestroyed", [&] { component.OnDestroyed(); });
    }
}

void World::RemoveNow(Component& component)
{
    if (component.m_dead || !component.m_owner || component.m_removing)
    {
        return;
    }
    component.m_removed = true;
    // Keeps a second removal, begun inside OnDisabled or OnDestroyed, from getting past the check
    // above, and makes RefreshRunning end the component.
    component.m_removing = true;
    TellDestroyed(component);
    if (component.m_dead)
    {
        return; // the whole object was destroyed inside one of these calls
    }
    auto& siblings = component.m_owner->m_components;
    // Searched after the calls, since they may have changed the list. A component that is not dead
    // is still owned by its object, so it is found.
    const auto found = std::find_if(siblings.begin(), siblings.end(),
                                    [&](const auto& sibling) { return sibling.get() == &component; });
    // Moved out first: erasing the filled pointer would delete the component while its own calls
    // may still be on the stack.
    std::unique_ptr<Component> removed = std::move(*found);
    siblings.erase(found);
    Bury(std::move(removed));
}

void World::Bury(std::unique_ptr<Component> component)
{
    component->m_removed = true;
    component->m_dead = true;
    component->EndTasks();
    // Makes the next TidyCalled drop the entry, which must be gone before the memory is.
    m_calledHasGaps |= component->m_called;
    component->Expire();
    m_deadComponents.push_back(std::move(component));
}

void World::EmptyDestroyQueue()
{
    const int64_t frame = Clock::FrameCount();
    std::erase_if(m_doomedLater,
                  [&](DoomedLater& doomed)
                  {
                      // Counts a frame's time once, even if the queue is emptied twice in that
                      // frame. Waits of 0.4 s frames add up to 0.4, 0.8, 1.2. This is scaled time,
                      // so it stands still while the time scale is 0.
                      if (frame > std::exchange(doomed.since, frame))
                      {
                          doomed.passed += Clock::FrameTime();
                      }
                      const bool isDue = detail::IsReached(doomed.passed, doomed.seconds);
                      if (doomed.object && isDue)
                      {
                          m_destroyQueue.push_back({doomed.object, {}});
                      }
                      // Waits end too when their object has gone in another way.
                      return !doomed.object || isDue;
                  });
    // The queue is taken out whole, so what is queued during these calls waits for the next time.
    // Each reference is tested at its turn, as an earlier entry may have destroyed its object.
    for (const Doomed& doomed : std::exchange(m_destroyQueue, {}))
    {
        if (doomed.object)
        {
            DestroyNow(*doomed.object);
        }
        if (doomed.component)
        {
            RemoveNow(*doomed.component);
        }
    }
}

void World::FreeDestroyed()
{
    // Destructors may destroy more.
    while (!m_deadComponents.empty() || !m_deadObjects.empty())
    {
        // Pointers in the call list and in the scheduler have to go before the components they
        // lead to are deleted.
        TidyCalled();
        Scheduler::The().DropEnded();
        // Swapped out before clearing, so that destructors add to a fresh list, which the loop
        // then takes up.
        std::exchange(m_deadComponents, {}).clear();
        for (SceneObject* object : std::exchange(m_deadObjects, {}))
        {
            delete object;
        }
    }
}

void World::UnloadScene(bool atOnce)
{
    std::vector<SceneObject*> leaving;
    for (SceneObject* root : std::vector(m_roots))
    {
        if (root->m_survivesSceneLoads)
        {
            continue;
        }
        for (SceneObject* node : root->Subtree())
        {
            if (node->m_survivesSceneLoads)
            {
                // Survivors below a leaving root move to the top before that root is destroyed, or
                // they would go with it.
                node->SetParent(nullptr);
            }
        }
        leaving.push_back(root);
    }
    // References rather than pointers, because the calls of one root's end may destroy another
    // root.
    for (const Ref<SceneObject>& root : detail::RefsTo(leaving))
    {
        if (root && atOnce)
        {
            root->DestroyAtOnce();
        }
        else if (root)
        {
            // Ends running now, while the destruction itself waits in the queue.
            root->SetActive(false);
            root->Destroy();
        }
    }
}

void World::AddScene(SceneObject& objects)
{
    // Gathers the newly active objects of all roots first and wakes them in one go, so that OnWake
    // reaches the whole scene before the first OnEnabled.
    std::vector<SceneObject*> on;
    std::vector<SceneObject*> none;
    for (SceneObject* object : std::vector(objects.m_children))
    {
        Unlink(*object);
        Link(*object, nullptr);
        CollectChanges(*object, true, on, none);
    }
    // By now the top object is empty. It goes before the calls, so they do not meet it.
    objects.DestroyAtOnce();
    Wake(ComponentsOf(on));
}

void World::DestroyAll()
{
    // What the last calls create never wakes, so that this comes to an end.
    m_isEnding = true;
    size_t dead = 0;
    // Last calls may create new roots, so passes are repeated until one adds no dead objects. If
    // OnDestroyed creates an object, the second pass destroys it, and as it never woke, it creates
    // nothing in turn; the third pass finds nothing.
    do
    {
        dead = m_deadObjects.size();
        for (const std::vector<SceneObject*>& objects : {std::vector(m_roots), std::vector(m_templates)})
        {
            for (const Ref<SceneObject>& object : detail::RefsTo(objects))
            {
                if (object)
                {
                    DestroyNow(*object);
                }
            }
        }
    } while (m_deadObjects.size() > dead);
    m_destroyQueue.clear();
    m_doomedLater.clear();
    FreeDestroyed();
    // The world can be filled again afterwards.
    m_isEnding = false;
}

// --- frame calls

void World::LeaveCalled(Component& component)
{
    if (!std::exchange(component.m_called, false))
    {
        return;
    }
    for (std::vector<Called>* list : {&m_called, &m_newlyCalled})
    {
        const auto place = std::ranges::find(*list, &component, &Called::component);
        if (place != list->end())
        {
            place->component = nullptr; // the list may be walked at this moment
        }
    }
    m_calledHasGaps = true;
}

void World::EnterCalled(Component& component)
{
    const FrameGroup group = component.Type().group;
    uint64_t age = component.InstanceId();
    if (group == FrameGroup::Effects)
    {
        // They come from pools, whose copies go round: what counts is when this use of it began.
        age = ++m_effectStarts;
        // Gives up the old place, so that an effect used again is sorted by its new start and not
        // its former one.
        LeaveCalled(component);
    }
    if (!component.m_called)
    {
        component.m_called = true;
        // The group fills the top 8 bits and the age the rest, so the group decides first: group 2
        // with age 5 comes after group 1 with age 900. Ages must stay below 2^56. The new entry
        // waits in its own list, as m_called may be being walked.
        m_newlyCalled.push_back({static_cast<uint64_t>(group) << 56 | age, &component});
    }
}

void World::TidyCalled()
{
    // Besides deciding, it clears m_called of a component that is dropped; without that,
    // EnterCalled would take it as listed and never add it again.
    const auto gone = [](const Called& called)
    {
        if (!called.component)
        {
            return true;
        }
        if (!called.component->m_running)
        {
            called.component->m_called = false;
        }
        return !called.component->m_running;
    };
    if (m_calledHasGaps)
    {
        std::erase_if(m_called, gone);
        std::erase_if(m_newlyCalled, gone);
        m_calledHasGaps = false;
    }
    if (!m_newlyCalled.empty())
    {
        const auto earlier = [](const Called& a, const Called& b) { return a.order < b.order; };
        // m_called is sorted already, so only the new entries are sorted and then merged in: 3, 9
        // with new 5, 1 becomes 3, 9, 1, 5 and then 1, 3, 5, 9.
        std::sort(m_newlyCalled.begin(), m_newlyCalled.end(), earlier);
        const auto middle = m_called.insert(m_called.end(), m_newlyCalled.begin(), m_newlyCalled.end());
        std::inplace_merge(m_called.begin(), middle, m_called.end(), earlier);
        m_newlyCalled.clear();
    }
}

void World::RunCalls(ComponentCalls which, const char* name, void (Component::*call)())
{
    TidyCalled(); // nothing else changes the list, so that it is this step's snapshot
    for (const Called& called : m_called)
    {
        if (!called.component)
        {
            continue;
        }
        Component& component = *called.component;
        // Tested at each turn, as an earlier call in this walk may have stopped or removed the
        // component. One whose OnFirstFrame has not been called yet is passed over.
        if (component.m_running && component.m_firstFrameDone && !component.m_removed &&
            (component.Type().calls & which))
        {
            Guard(component, name, [&] { (component.*call)(); });
        }
    }
}

void World::RunFirstFrameCalls()
{
    TidyCalled();
    for (const Called& called : m_called)
    {
        if (!called.component)
        {
            continue;
        }
        Component& component = *called.component;
        if (component.m_running && !component.m_firstFrameDone && !component.m_removed)
        {
            // Set before the call, so that an exception does not bring OnFirstFrame back in the
            // next frame. Components enabled during this walk get theirs when this step runs
            // again.
            component.m_firstFrameDone = true;
            Guard(component, "OnFirstFrame", [&] { component.OnFirstFrame(); });
        }
    }
}

// Each of these steps tidies the list anew, so a component enabled again during one can already
// take part in the next.
void World::RunFrameCalls()
{
    RunCalls(CallsFrame, "OnFrame", &Component::OnFrame);
}

void World::RunAnimations()
{
    RunCalls(CallsAnimate, "OnAnimate", &Component::OnAnimate);
}

void World::RunLateCalls()
{
    RunCalls(CallsLate, "OnLateFrame", &Component::OnLateFrame);
}

void World::TellPaused(bool paused)
{
    ForEachComponent(
        [&](Component& component)
        {
            // Being awake is enough: disabled components and those on inactive objects are told as
            // well.
            if (component.m_woken)
            {
                Guard(component, "OnApplicationPaused", [&] { component.OnApplicationPaused(paused); });
            }
        });
}

void World::TellQuitting()
{
    ForEachComponent(
        [&](Component& component)
        {
            if (component.m_woken)
            {
                Guard(component, "OnApplicationQuitting", [&] { component.OnApplicationQuitting(); });
            }
        });
}

} // namespace engine
