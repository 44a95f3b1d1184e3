/*
 * Implements the nodes of the scene tree: their creation, flags, parents, places and components.
 * Each node stores its place relative to its parent and caches a world matrix, which setters
 * invalidate downwards and WorldMatrix rebuilds on demand. World positions, rotations and vectors
 * are turned into local ones by walking up the parents. Linking, waking and destruction go through
 * World, so changes to flags or parents end in World::RefreshActivity. Lookups come in two kinds:
 * by name along the tree, and by component type, where components marked as removed are passed
 * over.
 */
#include "engine/scene/SceneObject.h"

#include "engine/App.h"
#include "engine/base/Log.h"
#include "engine/scene/World.h"
#include "engine/time/Clock.h"

#include <algorithm>
#include <charconv>
#include <glm/gtc/quaternion.hpp>

namespace engine
{

namespace
{

float Sign(float value)
{
    // Zero counts as positive, so a flattened axis does not wipe out parts of a rotation in
    // Mirrored.
    return value < 0 ? -1.0f : 1.0f;
}

/// How a rotation below a mirrored node turns when seen from above it.
Quat Mirrored(const Quat& rotation, Vec3 scale)
{
    const float x = Sign(scale.x);
    const float y = Sign(scale.y);
    const float z = Sign(scale.z);
    // With a scale of (-1, 1, 1) x stays while y and z change sign, so a turn of 30 degrees about
    // y becomes one of -30. Doing it twice gives the first rotation back, which SetRotation relies
    // on.
    return {rotation.w, rotation.x * y * z, rotation.y * x * z, rotation.z * x * y};
}

Vec3 Divided(Vec3 vector, Vec3 scale)
{
    // Along a flattened axis the answer is 0 instead of an infinity or NaN that would spread into
    // positions.
    const auto divide = [](float a, float b) { return b == 0 ? 0 : a / b; };
    return {divide(vector.x, scale.x), divide(vector.y, scale.y), divide(vector.z, scale.z)};
}

/// Cuts the first name off a "/" path.
std::string_view TakeName(std::string_view& path)
{
    const size_t end = std::min(path.find('/'), path.size());
    const std::string_view name = path.substr(0, end);
    // "arm/hand" gives "arm" and leaves "hand"; the next call gives "hand" and leaves an empty
    // path, as the minimum keeps the cut within the text.
    path.remove_prefix(std::min(end + 1, path.size()));
    return name;
}

} // namespace

int32_t Layer::ByName(std::string_view name)
{
    constexpr std::pair<std::string_view, int32_t> Names[] = {
        {"Default", Default}, {"Water", Water}, {"UI", UI}, {"HighLight", HighLight}, {"Background", Background}};
    const auto found = std::find_if(std::begin(Names), std::end(Names), [&](const auto& n) { return n.first == name; });
    if (found != std::end(Names))
    {
        return found->second;
    }
    int32_t number = -1;
    const auto [end, error] = std::from_chars(name.data(), name.data() + name.size(), number);
    // Other names must be a whole number from 0 to 31: "7" gives 7, while "7a", "32" and an empty
    // text give -1.
    return error == std::errc() && end == name.data() + name.size() && number >= 0 && number < 32 ? number : -1;
}

SceneObject::~SceneObject() = default;

// --- creation

SceneObject* SceneObject::Create(std::string name, SceneObject* parent)
{
    SceneObject* object = new SceneObject;
    object->SetName(std::move(name));
    object->m_activeInHierarchy = !parent || parent->m_activeInHierarchy;
    World::The().Link(*object, parent);
    return object;
}

SceneObject* SceneObject::Copy(SceneObject& source, SceneObject* parent)
{
    SceneObject* copy = World::The().CopyDormant(source, parent);
    // The copy is complete before its dormancy ends, and only then is its activity worked out.
    copy->m_dormant = false;
    World::The().RefreshActivity(*copy);
    return copy;
}

SceneObject* SceneObject::CopyDormant(SceneObject& source, SceneObject* parent)
{
    return World::The().CopyDormant(source, parent);
}

void SceneObject::Wake()
{
    if (m_isTemplate)
    {
        Log::Error("{} is a template: only its copies wake", Name());
        return;
    }
    m_dormant = false;
    World::The().RefreshActivity(*this);
    // If the refresh leaves the object inactive, it is handed to WakeInactive, unless it is being
    // destroyed.
    if (!m_activeInHierarchy && !m_dying)
    {
        World::The().WakeInactive(*this);
    }
}

SceneObject* SceneObject::Find(std::string_view nameOrPath)
{
    const bool fromRoot = nameOrPath.starts_with('/');
    nameOrPath.remove_prefix(fromRoot);
    // Compares from the last name upwards: "arm/hand" fits a hand directly below an arm at any
    // depth, "/arm/hand" only if that arm has no parent.
    const auto matches = [&](const SceneObject* object)
    {
        std::string_view path = nameOrPath;
        while (object)
        {
            const size_t slash = path.rfind('/');
            // Without a slash rfind gives npos, and npos + 1 wraps to 0, so the whole rest is
            // compared.
            if (object->Name() != path.substr(slash + 1))
            {
                return false;
            }
            object = object->m_parent;
            if (slash == std::string_view::npos)
            {
                // The object is by now the parent of the first name in the path, so a leading
                // slash demands that there is none.
                return !fromRoot || !object;
            }
            path = path.substr(0, slash);
        }
        // The ancestors ran out before the names did.
        return false;
    };
    const auto search = [&](const auto& self, const std::vector<SceneObject*>& objects) -> SceneObject*
    {
        for (SceneObject* object : objects)
        {
            // Skips everything below an inactive object as well.
            if (!object->m_activeInHierarchy)
            {
                continue;
            }
            // Depth first: an object comes before its children, and its whole subtree before its
            // next sibling.
            SceneObject* found = matches(object) ? object : self(self, object->m_children);
            if (found)
            {
                return found;
            }
        }
        return nullptr;
    };
    return search(search, World::The().Roots());
}

void SceneObject::SendMessage(std::string objectName, std::string method, std::string text)
{
    // The object is looked up when the posted function runs, not at the time of the call. The
    // function owns its strings, so the caller's may be gone by then.
    App::Post(
        [objectName = std::move(objectName), method = std::move(method), text = std::move(text)]
        {
            if (SceneObject* object = Find(objectName))
            {
                object->Call(method, text);
            }
            else
            {
                Log::Warning("No object {} for the message {}", objectName, method);
            }
        });
}

void SceneObject::Call(std::string_view method, const MethodArgument& argument)
{
    // Works on a list of references taken beforehand, because a called method may add, remove or
    // destroy components; each one is tested again just before its turn.
    for (const Ref<Component>& component : detail::RefsTo(Components()))
    {
        if (component)
        {
            component->Call(method, argument);
        }
    }
}

// --- flags

void SceneObject::SetActive(bool active)
{
    if (active != m_active)
    {
        m_active = active;
        World::The().RefreshActivity(*this);
    }
}

void SceneObject::SetActiveWithSubtree(bool active)
{
    // Overwrites the own flag of every object below, so earlier choices there are lost. All flags
    // are set before the single refresh, which thus never sees a half-changed tree.
    for (SceneObject* object : Subtree())
    {
        object->m_active = active;
    }
    World::The().RefreshActivity(*this);
}

void SceneObject::SetLayer(int32_t layer)
{
    // A number out of range moves to the nearer end, so the -1 of Layer::ByName becomes 0.
    m_layer = std::clamp(layer, 0, 31);
}

void SceneObject::SetLayerOfSubtree(int32_t layer)
{
    for (SceneObject* object : Subtree())
    {
        object->SetLayer(layer);
    }
}

void SceneObject::SurviveSceneLoads()
{
    m_survivesSceneLoads = true;
}

// --- end

void SceneObject::Destroy()
{
    // Only queues the object, as DestroyAfter does with a delay; pointers to it still work when
    // this returns. DestroyAtOnce goes to World directly.
    World::The().m_destroyQueue.push_back({this, {}});
}

void SceneObject::DestroyAtOnce()
{
    World::The().DestroyNow(*this);
}

void SceneObject::DestroyAfter(float seconds)
{
    World::The().m_doomedLater.push_back({this, seconds, 0, Clock::FrameCount()});
}

// --- tree

void SceneObject::SetParent(SceneObject* parent, Attach attach)
{
    // A loop in the tree would keep Root, Path and every other walk to the top from ending.
    if (parent == this || (parent && parent->IsBelow(*this)))
    {
        Log::Warning("{} cannot go below itself", Path());
        return;
    }
    if (m_dying || (parent && parent->m_dying))
    {
        Log::Warning("{} cannot go below {} while one of them is being destroyed", Path(),
                     parent ? parent->Path() : "nothing");
        return;
    }
    // The world place has to be read before Unlink, as it depends on the old parent.
    const Vec3 position = Position();
    const Quat rotation = Rotation();
    // A copy, because WorldMatrix returns a reference to the cache, which the setters below
    // invalidate and later calls rebuild.
    const Mat4 matrix = WorldMatrix();
    // With the same parent the object is linked anew, but KeepWorld has nothing to work out and no
    // change of parent is told.
    const bool stays = parent == m_parent;
    World::The().Unlink(*this);
    World::The().Link(*this, parent);
    if (attach == Attach::Reset)
    {
        SetLocalPosition(Vec3(0));
        SetLocalRotation({1, 0, 0, 0});
        SetLocalScale(Vec3(1));
    }
    else if (attach == Attach::KeepWorld && !stays)
    {
        SetPosition(position);
        SetRotation(rotation);
        // The new local rotation, set one line above; the scale is measured along the axes it
        // gives.
        const Quat back = glm::inverse(m_rotation);
        for (int axis = 0; axis < 3; ++axis)
        {
            // The column is the object's own axis in the world, scale included. Taken into the
            // parent's space and turned back, its entry on that axis is the local scale: a column
            // (4, 0, 0) below an unturned parent of scale 2 gives 2.
            const Vec3 column = Vec3(matrix[axis]);
            // Below a flattened parent no scale keeps the place; the own number is worth more than 0.
            const float scale = (back * (parent ? parent->ToLocalVector(column) : column))[axis];
            m_scale[axis] = scale == 0 ? m_scale[axis] : scale;
        }
        // The scale was written directly, without the setter that would invalidate the matrices.
        PlaceChanged();
    }
    World::The().RefreshActivity(*this);
    if (!stays)
    {
        World::The().TellParentChanged(*this);
    }
}

SceneObject* SceneObject::Child(int32_t index) const
{
    return index >= 0 && index < ChildCount() ? m_children[index] : nullptr;
}

void SceneObject::MoveToEnd()
{
    std::vector<SceneObject*>& siblings = m_parent ? m_parent->m_children : World::The().m_roots;
    const auto found = std::find(siblings.begin(), siblings.end(), this);
    if (found != siblings.end())
    {
        // Moves this object behind the others without changing their order: A, B, C becomes B, C,
        // A.
        std::rotate(found, found + 1, siblings.end());
    }
}

SceneObject* SceneObject::Root()
{
    SceneObject* root = this;
    while (root->m_parent)
    {
        root = root->m_parent;
    }
    return root;
}

bool SceneObject::IsBelow(const SceneObject& ancestor) const
{
    // Starts at the parent, so no object is below itself.
    const SceneObject* object = m_parent;
    while (object && object != &ancestor)
    {
        object = object->m_parent;
    }
    return object;
}

SceneObject* SceneObject::FindChild(std::string_view path) const
{
    const SceneObject* object = this;
    // An empty path gives the object itself. Each name takes the first child so called, active or
    // not; one name without a match ends the search with null.
    while (object && !path.empty())
    {
        const std::string_view name = TakeName(path);
        const auto found = std::find_if(object->m_children.begin(), object->m_children.end(),
                                        [&](const SceneObject* child) { return child->Name() == name; });
        object = found == object->m_children.end() ? nullptr : *found;
    }
    return const_cast<SceneObject*>(object);
}

std::vector<SceneObject*> SceneObject::Subtree()
{
    std::vector<SceneObject*> all;
    const auto walk = [&](const auto& self, SceneObject* object) -> void
    {
        // Added before its children, so every parent precedes what lies below it. The list is a
        // snapshot and does not follow later changes to the tree.
        all.push_back(object);
        for (SceneObject* child : object->m_children)
        {
            self(self, child);
        }
    };
    walk(walk, this);
    return all;
}

std::string SceneObject::Path() const
{
    return m_parent ? m_parent->Path() + "/" + Name() : Name();
}

// --- place

void SceneObject::PlaceChanged()
{
    // Whoever has a valid matrix has valid ancestors, so below an invalid one all is invalid already.
    if (m_worldMatrixValid)
    {
        m_worldMatrixValid = false;
        for (SceneObject* child : m_children)
        {
            child->PlaceChanged();
        }
    }
}

const Mat4& SceneObject::WorldMatrix() const
{
    if (!m_worldMatrixValid)
    {
        m_worldMatrix = ComposeMatrix(m_position, m_rotation, m_scale);
        if (m_parent)
        {
            // Asking the parent makes all ancestors valid first, which is what lets PlaceChanged
            // stop at an invalid matrix.
            m_worldMatrix = m_parent->WorldMatrix() * m_worldMatrix;
        }
        m_worldMatrixValid = true;
    }
    return m_worldMatrix;
}

void SceneObject::SetLocalPosition(Vec3 position)
{
    // Setting the same value again spares the cached matrices of the whole subtree.
    if (position != m_position)
    {
        m_position = position;
        PlaceChanged();
    }
}

void SceneObject::SetLocalRotation(const Quat& rotation)
{
    if (rotation != m_rotation)
    {
        m_rotation = rotation;
        PlaceChanged();
    }
}

void SceneObject::SetLocalScale(Vec3 scale)
{
    if (scale != m_scale)
    {
        m_scale = scale;
        PlaceChanged();
    }
}

Vec3 SceneObject::LocalAngles() const
{
    return ToAngles(m_rotation);
}

void SceneObject::SetLocalAngles(Vec3 degrees)
{
    SetLocalRotation(FromAngles(degrees));
}

Vec3 SceneObject::Position() const
{
    return Vec3(WorldMatrix()[3]);
}

void SceneObject::SetPosition(Vec3 position)
{
    // The parent's space is the one in which the local position is stored, hence its ToLocal and
    // not the object's own.
    SetLocalPosition(m_parent ? m_parent->ToLocal(position) : position);
}

Quat SceneObject::Rotation() const
{
    Quat rotation = m_rotation;
    for (const SceneObject* object = m_parent; object; object = object->m_parent)
    {
        // Built from the rotations and not from the matrix, whose axes may be stretched, skewed or
        // mirrored. Of the parents' scales only the signs count.
        rotation = object->m_rotation * Mirrored(rotation, object->m_scale);
    }
    return rotation;
}

void SceneObject::SetRotation(const Quat& rotation)
{
    const auto toLocal = [](const auto& self, const SceneObject* object, const Quat& world) -> Quat
    {
        // Undoes Rotation from the top down: the recursion reaches the root first, and on the way
        // back each ancestor takes off its own turn and then its mirroring.
        return object
                   ? Mirrored(glm::inverse(object->m_rotation) * self(self, object->m_parent, world), object->m_scale)
                   : world;
    };
    SetLocalRotation(toLocal(toLocal, m_parent, rotation));
}

Vec3 SceneObject::Angles() const
{
    return ToAngles(Rotation());
}

void SceneObject::SetAngles(Vec3 degrees)
{
    SetRotation(FromAngles(degrees));
}

Vec3 SceneObject::WorldScale() const
{
    const Quat back = glm::inverse(Rotation());
    const Mat4& matrix = WorldMatrix();
    // Turning each column back leaves the scale on its own axis, with its sign: 3 below a parent
    // of scale 2 gives 6, and -3 gives -6. Skew from turned and unevenly scaled parents falls
    // away.
    return {(back * Vec3(matrix[0])).x, (back * Vec3(matrix[1])).y, (back * Vec3(matrix[2])).z};
}

Vec3 SceneObject::Forward() const
{
    // Forward is +z, up +y and right +x. Only the rotation is applied, so scales do not change the
    // length of these directions.
    return Rotation() * Vec3(0, 0, 1);
}

Vec3 SceneObject::Up() const
{
    return Rotation() * Vec3(0, 1, 0);
}

Vec3 SceneObject::Right() const
{
    return Rotation() * Vec3(1, 0, 0);
}

void SceneObject::SetForward(Vec3 direction)
{
    SetRotation(LookRotation(direction));
}

void SceneObject::LookAt(Vec3 point)
{
    SetForward(point - Position());
}

void SceneObject::Turn(Vec3 ownAxis, float degrees)
{
    // The turn is multiplied on the right, so the axis is the object's own and not the parent's.
    // Normalizing keeps rounding errors from adding up over many small turns.
    SetLocalRotation(glm::normalize(m_rotation * AngleAxis(degrees, ownAxis)));
}

Vec3 SceneObject::ToWorld(Vec3 localPoint) const
{
    return TransformPoint(WorldMatrix(), localPoint);
}

Vec3 SceneObject::ToLocal(Vec3 worldPoint) const
{
    const Vec3 point = m_parent ? m_parent->ToLocal(worldPoint) : worldPoint;
    // Undoes position, rotation and scale in that order, after the parents have undone theirs. At
    // position (10, 0, 0) with scale 2 and no turn, the world point (14, 0, 0) becomes (2, 0, 0).
    // Unlike an inverted matrix this also copes with a scale of 0.
    return Divided(glm::inverse(m_rotation) * (point - m_position), m_scale);
}

Vec3 SceneObject::ToLocalVector(Vec3 worldVector) const
{
    const Vec3 vector = m_parent ? m_parent->ToLocalVector(worldVector) : worldVector;
    // As in ToLocal but without the position, since a vector has a direction and length but no
    // place.
    return Divided(glm::inverse(m_rotation) * vector, m_scale);
}

// --- components

Component* SceneObject::Attach_(std::unique_ptr<Component> component)
{
    Component* added = component.get();
    // The owner is set and the component stored before Wake, so that its code can already use
    // both. In an inactive object it is not woken here.
    added->m_owner = this;
    m_components.push_back(std::move(component));
    if (m_activeInHierarchy)
    {
        World::The().Wake(std::vector{added});
    }
    return added;
}

Component* SceneObject::Add(std::string_view className)
{
    if (const ComponentType* type = ComponentType::Find(className))
    {
        return Add(*type);
    }
    Log::Error("No component class {} to add to {}", className, Path());
    return nullptr;
}

Component* SceneObject::Add(const ComponentType& type)
{
    // An abstract class has no create function; it can be searched for but not added.
    if (!type.create)
    {
        Log::Error("{} is an abstract class, not to be added to {}", type.name, Path());
        return nullptr;
    }
    return Attach_(std::unique_ptr<Component>(type.create()));
}

Component* SceneObject::Get(const ComponentType& type) const
{
    for (const std::unique_ptr<Component>& component : m_components)
    {
        // A removed component can still be in the list, so it is skipped here. Among several that
        // fit, the one attached first wins.
        if (!component->m_removed && component->Type().IsA(type))
        {
            return component.get();
        }
    }
    return nullptr;
}

Component* SceneObject::GetByClassName(std::string_view className) const
{
    const ComponentType* type = ComponentType::Find(className);
    return type ? Get(*type) : nullptr;
}

std::vector<Component*> SceneObject::Components() const
{
    // Takes this object only, whether active or not, and returns a new list that stays usable
    // while components are added.
    return FindComponents(Component::StaticType(), false, true, false);
}

std::vector<Component*> SceneObject::FindComponents(const ComponentType& type, bool subtree, bool withInactive,
                                                    bool firstOnly) const
{
    std::vector<Component*> found;
    const auto walk = [&](const auto& self, const SceneObject& object) -> void
    {
        for (const std::unique_ptr<Component>& component : object.m_components)
        {
            if (!component->m_removed && component->Type().IsA(type))
            {
                found.push_back(component.get());
                if (firstOnly)
                {
                    // Leaves before the children are visited; in the callers further up, the test
                    // on found keeps the remaining siblings out.
                    return;
                }
            }
        }
        for (const SceneObject* child : object.m_children)
        {
            // The child's own flag is enough, as the flags above it were tested on the way down.
            if (subtree && (withInactive || child->m_active) && !(firstOnly && !found.empty()))
            {
                self(self, *child);
            }
        }
    };
    // What lies in a dormant tree counts by its own flags, so that a template can be asked like any object.
    const SceneObject* root = this;
    bool switchedOn = m_active;
    // Stops at the nearest dormant object, itself included, so flags above that one do not count.
    // Otherwise one switched-off ancestor is enough to leave the result empty, unless inactive
    // ones are wanted.
    while (!root->m_dormant && root->m_parent)
    {
        root = root->m_parent;
        switchedOn = switchedOn && root->m_active;
    }
    if (withInactive || switchedOn)
    {
        walk(walk, *this);
    }
    return found;
}

std::vector<Component*> detail::FindAllOf(const ComponentType& type)
{
    std::vector<Component*> found;
    World::The().ForEachComponent(
        [&](Component& component)
        {
            // IsA also accepts derived classes, so asking for a base class finds all its kinds.
            if (component.Type().IsA(type))
            {
                found.push_back(&component);
            }
        });
    return found;
}

} // namespace engine
