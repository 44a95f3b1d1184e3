#pragma once

#include "engine/base/Math.h"
#include "engine/base/Object.h"
#include "engine/scene/Component.h"

#include <memory>
#include <span>
#include <string>
#include <string_view>
#include <vector>

namespace engine
{

/// How a child takes its place under a new parent.
enum class Attach
{
    KeepWorld, // stays where it is seen
    KeepLocal, // keeps position, rotation and scale as numbers
    Reset,     // position 0, no rotation, scale 1
};

/// The named layers in use; any number from 0 to 31 will do.
namespace Layer
{
constexpr int32_t Default = 0;
constexpr int32_t Water = 4;
constexpr int32_t UI = 5;
constexpr int32_t HighLight = 8;
constexpr int32_t Background = 9;
/// By name or number; -1 for an unknown one.
int32_t ByName(std::string_view name);
} // namespace Layer

/// A node of the scene: name, place, children and components. The scene owns it; others keep a Ref.
class SceneObject final : public Object
{
public:
    /// Empty, active, layer 0, at the origin.
    static SceneObject* Create(std::string name = {}, SceneObject* parent = nullptr);
    /// The whole subtree with components and field values, named "<name>(Clone)"; its life-cycle calls run inside.
    static SceneObject* Copy(SceneObject& source, SceneObject* parent = nullptr);
    /// The same without any life-cycle call, to be renamed and completed before Wake(). Until then it is inactive.
    static SceneObject* CopyDormant(SceneObject& source, SceneObject* parent = nullptr);
    /// Wakes the object's components even while it is switched off (views are stored so); below it, only those that
    /// are switched on.
    void Wake();

    /// Active objects of the scene by name or "/" path, tree order, first match.
    static SceneObject* Find(std::string_view nameOrPath);
    template <class T>
    static std::vector<T*> FindAll(); // whole process, inactive ones included

    /// Delivers (method, text) to the named object's components in step 2 of the next frame. Any thread.
    static void SendMessage(std::string objectName, std::string method, std::string text);
    /// Calls the method at once on every component that offers it.
    void Call(std::string_view method, const MethodArgument& argument = {});

    // --- flags
    bool IsActive() const { return m_active; }
    bool IsActiveInHierarchy() const { return m_activeInHierarchy; }
    void SetActive(bool active);
    void SetActiveWithSubtree(bool active);
    int32_t GetLayer() const { return m_layer; }
    void SetLayer(int32_t layer);
    void SetLayerOfSubtree(int32_t layer);
    void SurviveSceneLoads();
    bool isStatic = false;
    bool isHidden = false;
    bool isNotSaved = false;

    // --- end
    /// Gone at the frame's end; until then it exists in full.
    void Destroy();
    void DestroyAtOnce();
    /// After so many seconds of game time.
    void DestroyAfter(float seconds);

    // --- tree
    SceneObject* Parent() const { return m_parent; }
    /// The child becomes the last one; none makes it a root. Refused when the parent lies below this object.
    void SetParent(SceneObject* parent, Attach attach = Attach::KeepWorld);
    int32_t ChildCount() const { return static_cast<int32_t>(m_children.size()); }
    SceneObject* Child(int32_t index) const;
    /// A copy, safe to walk while children come and go.
    std::vector<SceneObject*> Children() const { return m_children; }
    void MoveToEnd();
    SceneObject* Root();
    bool IsBelow(const SceneObject& ancestor) const;
    /// "a/b/c" by child names, first match on each level, inactive ones included; the empty path is this object.
    SceneObject* FindChild(std::string_view path) const;
    /// This object and everything below, a node before its children.
    std::vector<SceneObject*> Subtree();
    /// Names from the root down, for log lines.
    std::string Path() const;

    // --- place
    Vec3 LocalPosition() const { return m_position; }
    void SetLocalPosition(Vec3 position);
    Quat LocalRotation() const { return m_rotation; }
    void SetLocalRotation(const Quat& rotation);
    Vec3 LocalAngles() const;
    void SetLocalAngles(Vec3 degrees);
    Vec3 LocalScale() const { return m_scale; }
    void SetLocalScale(Vec3 scale);
    Vec3 Position() const;
    void SetPosition(Vec3 position);
    Quat Rotation() const;
    void SetRotation(const Quat& rotation);
    Vec3 Angles() const;
    void SetAngles(Vec3 degrees);
    Vec3 WorldScale() const;
    Vec3 Forward() const;
    Vec3 Up() const;
    Vec3 Right() const;
    void SetForward(Vec3 direction);
    void LookAt(Vec3 point);
    void Turn(Vec3 ownAxis, float degrees);
    Vec3 ToWorld(Vec3 localPoint) const;
    Vec3 ToLocal(Vec3 worldPoint) const;
    const Mat4& WorldMatrix() const;

    // --- components; templates accept base classes, tree order, removed ones are passed over
    template <class T>
    T* Add();
    /// None, with a log line, for an abstract class or an unknown class name.
    Component* Add(const ComponentType& type);
    Component* Add(std::string_view className);
    template <class T>
    T* Get() const;
    template <class T>
    T* GetOrAdd();
    template <class T>
    std::vector<T*> GetAll() const;
    /// The first in the subtree, this object included.
    template <class T>
    T* GetInSubtree(bool withInactive = false) const;
    template <class T>
    std::vector<T*> GetAllInSubtree(bool withInactive = false) const;
    /// The nearest on this object or an ancestor.
    template <class T>
    T* GetAbove() const;
    /// Child by path, then its component; none when either is missing.
    template <class T>
    T* Get(std::string_view path) const;
    Component* Get(const ComponentType& type) const;
    Component* GetByClassName(std::string_view className) const;
    std::vector<Component*> Components() const;

private:
    friend class World;
    friend class Component;
    friend class Contacts;

    SceneObject() = default;
    ~SceneObject() override;

    Component* Attach_(std::unique_ptr<Component> component);
    std::vector<Component*> FindComponents(const ComponentType& type, bool subtree, bool withInactive,
                                           bool firstOnly) const;
    void PlaceChanged();
    /// A world direction or length in local terms; flat axes give 0.
    Vec3 ToLocalVector(Vec3 worldVector) const;

    SceneObject* m_parent = nullptr;
    std::vector<SceneObject*> m_children;
    std::vector<std::unique_ptr<Component>> m_components;
    Vec3 m_position{0};
    Quat m_rotation{1, 0, 0, 0};
    Vec3 m_scale{1};
    mutable Mat4 m_worldMatrix{1};
    mutable bool m_worldMatrixValid = false;
    int32_t m_layer = 0;
    int32_t m_triggerListeners = 0; // running components that want to hear of contacts
    bool m_active = true;
    bool m_activeInHierarchy = true;
    bool m_dormant = false;
    bool m_dying = false; // its last calls are running
    bool m_dead = false;  // only its memory is left
    bool m_isTemplate = false;
    bool m_survivesSceneLoads = false;
};

template <class T>
T* SceneObject::Add()
{
    return static_cast<T*>(Attach_(std::make_unique<T>()));
}

template <class T>
T* SceneObject::Get() const
{
    return static_cast<T*>(Get(T::StaticType()));
}

template <class T>
T* SceneObject::GetOrAdd()
{
    T* component = Get<T>();
    return component ? component : Add<T>();
}

template <class T>
T* SceneObject::Get(std::string_view path) const
{
    const SceneObject* child = FindChild(path);
    return child ? child->Get<T>() : nullptr;
}

namespace detail
{
template <class T>
std::vector<T*> Cast(const std::vector<Component*>& components)
{
    std::vector<T*> result;
    result.reserve(components.size());
    for (Component* component : components)
    {
        result.push_back(static_cast<T*>(component));
    }
    return result;
}
std::vector<Component*> FindAllOf(const ComponentType& type);

/// Handles to walk along while any of the objects may end.
template <class T>
std::vector<Ref<T>> RefsTo(const std::vector<T*>& objects)
{
    return {objects.begin(), objects.end()};
}
} // namespace detail

template <class T>
std::vector<T*> SceneObject::GetAll() const
{
    return detail::Cast<T>(FindComponents(T::StaticType(), false, true, false));
}

template <class T>
T* SceneObject::GetInSubtree(bool withInactive) const
{
    const std::vector<Component*> found = FindComponents(T::StaticType(), true, withInactive, true);
    return found.empty() ? nullptr : static_cast<T*>(found.front());
}

template <class T>
std::vector<T*> SceneObject::GetAllInSubtree(bool withInactive) const
{
    return detail::Cast<T>(FindComponents(T::StaticType(), true, withInactive, false));
}

template <class T>
T* SceneObject::GetAbove() const
{
    for (const SceneObject* object = this; object; object = object->Parent())
    {
        if (T* component = object->Get<T>())
        {
            return component;
        }
    }
    return nullptr;
}

template <class T>
std::vector<T*> SceneObject::FindAll()
{
    return detail::Cast<T>(detail::FindAllOf(T::StaticType()));
}

} // namespace engine
