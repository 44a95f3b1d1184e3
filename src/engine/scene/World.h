#pragma once

#include "engine/scene/SceneObject.h"

#include <cstdint>
#include <functional>
#include <memory>
#include <vector>

namespace engine
{

/// All scene objects of the process and their life: who is active, who is called in a frame, who ends. Only the
/// scene's own classes and the frame loop use it; everybody else talks to scene objects and components.
class World
{
public:
    static World& The();

    /// Top objects of the scene, the newest last.
    const std::vector<SceneObject*>& Roots() const { return m_roots; }
    /// An object outside the scene that never wakes; its copies do.
    SceneObject* CreateTemplate(std::string name);
    /// Every component on every object but templates, in tree order.
    void ForEachComponent(const std::function<void(Component&)>& visit);

    /// Running components that want to hear of contacts.
    int32_t TriggerListeners() const { return m_triggerListeners; }

    // --- frame steps
    void RunFirstFrameCalls();
    void RunFrameCalls();
    void RunAnimations();
    void RunLateCalls();
    void EmptyDestroyQueue();
    /// Frees what was destroyed. Only when no call into a component can be running.
    void FreeDestroyed();

    /// Runs a call into a component; an exception is logged with the object's path and the call's name.
    template <class F>
    static void Guard(const Component& component, std::string_view call, F&& function)
    {
        try
        {
            function();
        }
        catch (...)
        {
            LogException(component, call);
        }
    }
    static void LogException(const Component& component, std::string_view call);

    /// Called with the top of every tree that is about to be destroyed, while it is still whole.
    void SetBeforeDestroying(std::function<void(const SceneObject&)> call) { m_beforeDestroying = std::move(call); }

    void TellPaused(bool paused);
    void TellQuitting();
    /// Destroys everything, templates too.
    void DestroyAll();
    /// Destroys the scene's objects at once, or leaves them inactive in the destroy queue; those that survive scene
    /// loads stay.
    void UnloadScene(bool atOnce);
    /// Takes over what lies below a template's top object: all wake, then all are enabled.
    void AddScene(SceneObject& objects);

private:
    friend class SceneObject;
    friend class Component;

    struct Called
    {
        uint64_t order;       // group, then age
        Component* component; // none once it has got another place
    };
    struct Doomed
    {
        Ref<SceneObject> object;
        Ref<Component> component;
    };
    struct DoomedLater
    {
        Ref<SceneObject> object;
        float seconds;
        double passed;
        int64_t since;
    };

    // Tree
    /// Those on their way out too.
    static std::vector<Component*> ComponentsOf(const std::vector<SceneObject*>& objects);
    void Link(SceneObject& object, SceneObject* parent);
    void Unlink(SceneObject& object);
    SceneObject* CopyDormant(SceneObject& source, SceneObject* parent);

    // Life
    /// After any change of flags or of the tree: switches the subtree's components off, or wakes and enables them.
    void RefreshActivity(SceneObject& object);
    void CollectChanges(SceneObject& object, bool parentActive, std::vector<SceneObject*>& on,
                        std::vector<SceneObject*>& off);
    void TellParentChanged(SceneObject& object);
    /// Wakes the object and what is switched on below it, though it is not active.
    void WakeInactive(SceneObject& object);
    void CollectSwitchedOn(SceneObject& object, std::vector<SceneObject*>& found);
    void Wake(const std::vector<Component*>& components);
    void Wake(Component& component);
    void RefreshRunning(Component& component);
    void DestroyNow(SceneObject& object);
    void RemoveNow(Component& component);
    void TellDestroyed(Component& component);
    void Bury(std::unique_ptr<Component> component);

    // Frame calls
    void RunCalls(ComponentCalls which, const char* name, void (Component::*call)());
    void TidyCalled();
    void EnterCalled(Component& component);
    void LeaveCalled(Component& component);

    std::vector<SceneObject*> m_roots;
    std::vector<SceneObject*> m_templates;

    std::vector<Called> m_called; // in calling order; those no longer running are dropped when the next step begins
    std::vector<Called> m_newlyCalled;
    bool m_calledHasGaps = false;
    uint64_t m_effectStarts = 0;

    int32_t m_triggerListeners = 0;
    bool m_isEnding = false; // everything is being destroyed

    std::function<void(const SceneObject&)> m_beforeDestroying;
    std::vector<Doomed> m_destroyQueue;
    std::vector<DoomedLater> m_doomedLater;
    std::vector<SceneObject*> m_deadObjects;
    std::vector<std::unique_ptr<Component>> m_deadComponents;
};

} // namespace engine
