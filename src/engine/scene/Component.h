#pragma once

#include "engine/base/Object.h"
#include "engine/scene/ComponentType.h"
#include "engine/scene/Routine.h"

#include <functional>
#include <string>
#include <string_view>

namespace engine
{

class Camera;
class Collider;
class SceneObject;

/// What gives a scene object its behaviour. Kinds derive from it and override the calls they need.
///
/// One that was built bare, without an object, gets no calls and runs no routines.
class Component : public Object
{
public:
    static const ComponentType& StaticType();
    virtual const ComponentType& Type() const = 0;

    /// The object it sits on; none for a component that was built bare.
    SceneObject* Owner() const { return m_owner; }
    /// The object's name.
    const std::string& Name() const override;
    void SetName(std::string name) override;

    /// The component's own flag.
    bool IsEnabled() const { return m_enabled; }
    void SetEnabled(bool enabled);
    /// Its flag is on and its object is active in the hierarchy.
    bool IsRunning() const;

    /// Takes the component off its object: gone for events and look-ups from now on, freed at the frame's end.
    void Remove();
    void RemoveAtOnce();

    // Life-cycle and frame calls. One that throws is logged with the object's path; the frame goes on.
    virtual void OnWake() {}
    virtual void OnEnabled() {}
    virtual void OnFirstFrame() {}
    virtual void OnFrame() {}
    /// After those: where tweens, animators and particle systems move on.
    virtual void OnAnimate() {}
    virtual void OnLateFrame() {}
    virtual void OnDisabled() {}
    virtual void OnDestroyed() {}
    /// Its object, or one above it, has a new parent. Only told while it runs.
    virtual void OnParentChanged() {}
    /// Another box has touched one of this object's, or crossed it since the last frame.
    virtual void OnTriggerEntered(Collider&) {}
    virtual void OnTriggerLeft(Collider&) {}
    virtual void OnApplicationPaused(bool) {}
    virtual void OnApplicationQuitting() {}
    /// A camera is about to draw a renderer of this object.
    virtual void OnWillBeDrawn(Camera&) {}

    /// Runs the routine's first step now, up to its first wait. On an inactive or destroyed host nothing starts.
    RoutineHandle StartRoutine(Routine routine);
    /// The same for a function with captures, which is kept until the routine has ended.
    RoutineHandle StartRoutine(std::function<Routine()> function);
    void StopAllRoutines();

    /// Calls once after a delay in game time; 0 means the next step 8, mostly this frame's. A name lets you cancel it.
    void CallLater(float delay, std::function<void()> call, std::string name = {});
    /// Calls again and again; started under the same name it replaces the first.
    void CallRepeatedly(std::string name, float delay, float interval, std::function<void()> call);
    void CancelCalls(std::string_view name);
    void CancelAllCalls();

    /// Calls a method that the class offers under this name; false when it has none.
    bool Call(std::string_view method, const MethodArgument& argument = {});

protected:
    Component() = default;

private:
    friend class SceneObject;
    friend class World;

    /// Whether it may begin something that goes on over frames; if not, the log says so.
    bool CanHost(std::string_view what, bool whileInactive);
    void EndTasks();

    SceneObject* m_owner = nullptr;
    bool m_enabled = true;
    bool m_woken = false;
    bool m_running = false; // between OnEnabled and OnDisabled
    bool m_firstFrameDone = false;
    bool m_removed = false;  // asked to go: no more calls, and look-ups pass it over
    bool m_removing = false; // its last calls are running
    bool m_toldDestroyed = false;
    bool m_dead = false;     // only its memory is left
    bool m_hasTasks = false; // has started a routine or timed call
    bool m_called = false;   // stands in the list of frame calls
};

} // namespace engine

#include "engine/scene/ComponentType.inl"
