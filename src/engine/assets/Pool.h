#pragma once

#include "engine/base/Object.h"

#include <cstdint>
#include <deque>
#include <string>
#include <unordered_map>

namespace engine
{

class SceneObject;

/// Copies of templates that are taken and given back instead of being made and destroyed each time. Idle copies rest
/// below an object of the pool's name, which survives scene loads. Main thread only.
class Pool
{
public:
    struct Settings
    {
        int32_t preload = 0; // copies made at once
        bool cull = false;   // idle copies above the limit are destroyed after the delay
        int32_t cullAbove = 50;
        float cullDelay = 30; // seconds of game time
    };

    explicit Pool(std::string name);
    ~Pool();
    Pool(const Pool&) = delete;
    Pool& operator=(const Pool&) = delete;

    const std::string& Name() const { return m_name; }

    /// A template that is known already keeps its settings.
    void Add(SceneObject& original, const Settings& settings);
    bool Has(const SceneObject& original) const;
    /// The copy that has been idle longest or a new one, activated; place, size and fields stay as they were.
    SceneObject* Take(SceneObject& original, SceneObject* parent = nullptr);
    /// The same for widgets. They are drawn in the order in which they were made, so one that is older than its parent
    /// would lie behind the parent's ground: if there is no younger one, a new copy takes the place of an idle one.
    SceneObject& TakeInFront(SceneObject& original, SceneObject& parent);
    /// None if it did not come from this pool.
    SceneObject* TemplateOf(const SceneObject& copy) const;
    /// Deactivated and idle; a second time does nothing.
    void GiveBack(SceneObject& copy);
    /// Destroys all copies, in use or idle, and forgets the templates.
    void Clear();

private:
    struct Kind
    {
        Ref<SceneObject> original;
        Settings settings;
        std::deque<Ref<SceneObject>> idle; // the oldest first
        bool culling = false;
    };
    struct Copy
    {
        Ref<SceneObject> object;
        uint64_t original;
        bool idle;
    };
    SceneObject& Home();
    Kind& KindOf(SceneObject& original, const Settings& settings);
    SceneObject& Make(SceneObject& original, SceneObject* parent);
    void DestroyOldestIdle(Kind& kind);
    void Cull(uint64_t original);

    std::string m_name;
    Ref<SceneObject> m_home;
    std::unordered_map<uint64_t, Kind> m_kinds;  // by the template's instance id
    std::unordered_map<uint64_t, Copy> m_copies; // by the copy's
};

} // namespace engine
