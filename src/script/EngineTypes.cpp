/*
 * Describes the engine's types to the script layer. DescribeEngine is the entry point: it
 * describes Object, then runs the helpers for maths, scene objects, lookups that accept a missing
 * object, and assets. ScriptClass builds the descriptions, from member pointers where a method
 * fits as it is and from small lambdas where arguments or results need adapting. Wherever a script
 * names a class of components, the value goes through ComponentClass, which gives the component
 * type or throws.
 */
#include "script/ClientTypes.h"

#include "engine/audio/Audio.h"
#include "engine/base/Math.h"
#include "engine/render/Material.h"
#include "engine/scene/SceneObject.h"
#include "engine/time/Clock.h"
#include "script/ScriptClass.h"
#include "ui/GameUtil.h"
#include "ui/UIUtility.h"

#include <fmt/format.h>

using namespace engine;

namespace
{

/// Component classes as scripts name them: engine.Label, or "Label".
const ComponentType& ComponentClass(const ScriptValue& name)
{
    // The value is read both as a described type and as text, since scripts may pass either.
    const auto* type = name.As<const ScriptType*>();
    const auto text = name.As<std::string>();
    // A type passed directly wins over the text, which is looked up among the script types only
    // when there is none.
    type = type ? type : ScriptTypes::Find(text);
    // A script type without a component, such as a vector, doesn't end the search: the text is
    // then tried as the component's own name. So "Label" still resolves when no script type has
    // that name.
    const ComponentType* const component = type && type->component ? type->component : ComponentType::Find(text);
    // The throwing branch has no value, so the expression stays a reference to the found type and
    // nothing is copied.
    return component ? *component : throw ScriptArgumentError("this is no class of components");
}

// Adds what Vec2 and Vec3 share, so each caller adds just its own constructor, fields and text
// form. Scaling expects the vector on the left, as in v * 2, because the operands arrive in
// written order.
template <class V>
void DescribeVector(ScriptClass<V>& type)
{
    // The word template is needed because the builder's type depends on V. Lua hands a unary minus
    // its operand twice, which is why __unm takes a second value and ignores it.
    type.template Constructor<>()
        .Method("__add", [](const V& a, const V& b) { return a + b; })
        .Method("__sub", [](const V& a, const V& b) { return a - b; })
        .Method("__mul", [](const V& a, float factor) { return a * factor; })
        .Method("__div", [](const V& a, float divisor) { return a / divisor; })
        .Method("__unm", [](const V& a, const ScriptValue&) { return -a; })
        .Method("__eq", [](const V& a, const V& b) { return a == b; })
        .Method("Length", [](const V& a) { return glm::length(a); })
        .Method("Distance", [](const V& a, const V& b) { return glm::distance(a, b); })
        .Method("Dot", [](const V& a, const V& b) { return glm::dot(a, b); });
}

void DescribeMath()
{
    // The builder has a name here because DescribeVector takes it by non-const reference, which a
    // temporary can't bind to.
    ScriptClass<Vec2> vec2("engine.Vec2");
    vec2.Constructor([](float x, float y) { return Vec2(x, y); }).Field("x", &Vec2::x).Field("y", &Vec2::y);
    vec2.Method("__tostring", [](const Vec2& v) { return fmt::format("({}, {})", v.x, v.y); });
    DescribeVector(vec2);

    ScriptClass<Vec3> vec3("engine.Vec3");
    vec3.Constructor([](float x, float y, float z) { return Vec3(x, y, z); });
    vec3.Field("x", &Vec3::x).Field("y", &Vec3::y).Field("z", &Vec3::z);
    vec3.Method("__tostring", [](const Vec3& v) { return fmt::format("({}, {}, {})", v.x, v.y, v.z); });
    // The order of the operands matters: (1, 0, 0) with (0, 1, 0) gives (0, 0, 1), and swapping
    // them gives (0, 0, -1).
    vec3.Method("Cross", [](const Vec3& a, const Vec3& b) { return glm::cross(a, b); });
    vec3.Method("Normalized", [](const Vec3& v) { return Normalized(v); });
    DescribeVector(vec3);

    // No fields are described for a rotation, so scripts build and read it through angles or a
    // forward direction.
    ScriptClass<Quat>("engine.Quat")
        .Constructor<>()
        .Static("FromAngles", [](const Vec3& degrees) { return FromAngles(degrees); })
        .Static("LookRotation", [](const Vec3& forward) { return LookRotation(forward); })
        .Method("ToAngles", [](const Quat& rotation) { return ToAngles(rotation); });

    ScriptClass<Color>("engine.Color")
        .Constructor(
            [](float r, float g, float b) {
                // Without a fourth number alpha is 1, so Color(1, 0, 0) holds the same values as
                // Color(1, 0, 0, 1).
                return Color{r, g, b, 1};
            })
        .Constructor(
            [](float r, float g, float b, float a) {
                // The numbers are stored as given; nothing here clamps them to a range.
                return Color{r, g, b, a};
            })
        .Field("r", &Color::r)
        .Field("g", &Color::g)
        .Field("b", &Color::b)
        .Field("a", &Color::a)
        .Method("__eq", [](const Color& a, const Color& b) { return a == b; });
}

void DescribeSceneObject()
{
    using Objects = std::vector<SceneObject*>;
    using Components = std::vector<Component*>;
    // Children and Components return vectors by value, so a script's list doesn't change when the
    // object's own list does. SetParent always passes Attach::Reset, so scripts have no choice of
    // how to attach.
    ScriptClass<SceneObject>("engine.SceneObject")
        .Inherits<Object>()
        .Static("Create",
                [](const std::string& name, SceneObject* parent) { return SceneObject::Create(name, parent); })
        .Static("Copy", [](SceneObject& source, SceneObject* parent) { return SceneObject::Copy(source, parent); })
        .Static("Find", [](const std::string& path) { return SceneObject::Find(path); })
        .Static("SendMessage", &SceneObject::SendMessage)
        .Method("IsActive", &SceneObject::IsActive)
        .Method("IsActiveInHierarchy", &SceneObject::IsActiveInHierarchy)
        .Method("SetActive", &SceneObject::SetActive)
        .Method("SetActiveWithSubtree", &SceneObject::SetActiveWithSubtree)
        .Method("GetLayer", &SceneObject::GetLayer)
        .Method("SetLayer", &SceneObject::SetLayer)
        .Method("SetLayerOfSubtree", &SceneObject::SetLayerOfSubtree)
        .Method("SurviveSceneLoads", &SceneObject::SurviveSceneLoads)
        .Method("Destroy", &SceneObject::Destroy)
        .Method("DestroyAfter", &SceneObject::DestroyAfter)
        .Method("Parent", &SceneObject::Parent)
        .Method("SetParent", [](SceneObject& object, SceneObject* parent) { object.SetParent(parent, Attach::Reset); })
        .Method("ChildCount", &SceneObject::ChildCount)
        .Method("Child", &SceneObject::Child)
        .Method("Children", [](SceneObject& object) -> Objects { return object.Children(); })
        .Method("MoveToEnd", &SceneObject::MoveToEnd)
        .Method("FindChild", &SceneObject::FindChild)
        .Method("Path", &SceneObject::Path)
        .Method("LocalPosition", &SceneObject::LocalPosition)
        .Method("SetLocalPosition", &SceneObject::SetLocalPosition)
        .Method("LocalAngles", &SceneObject::LocalAngles)
        .Method("SetLocalAngles", &SceneObject::SetLocalAngles)
        .Method("LocalScale", &SceneObject::LocalScale)
        .Method("SetLocalScale", &SceneObject::SetLocalScale)
        .Method("Position", &SceneObject::Position)
        .Method("SetPosition", &SceneObject::SetPosition)
        .Method("Rotation", &SceneObject::Rotation)
        .Method("SetRotation", &SceneObject::SetRotation)
        // object:Get(engine.Label), object:Get(engine.Label, "offset/Title")
        .Method("Get",
                [](SceneObject& object, const ScriptValue& type, const std::string& path) -> Component*
                {
                    // The path is resolved before the class. With "offset/Title" missing, the
                    // result is none and the type isn't looked at, so a wrong class name throws
                    // only once the child exists.
                    SceneObject* const child = object.FindChild(path);
                    return child ? child->Get(ComponentClass(type)) : nullptr;
                })
        .Method("Add", [](SceneObject& object, const ScriptValue& type) { return object.Add(ComponentClass(type)); })
        .Method("Components", [](SceneObject& object) -> Components { return object.Components(); })
        .Method("Call", [](SceneObject& object, const std::string& method) { object.Call(method); });

    // ClassName reads the name from the same Type() that AddAnew tests.
    ScriptClass<Component>("engine.Component")
        .Inherits<Object>()
        .Method("Owner", &Component::Owner)
        .Method("IsEnabled", &Component::IsEnabled)
        .Method("SetEnabled", &Component::SetEnabled)
        .Method("Remove", &Component::Remove)
        .Method("StopAllRoutines", &Component::StopAllRoutines)
        .Method("ClassName", [](const Component& component) { return component.Type().name; });
}

/// None for a missing object, like all of these.
Component* AddAnew(SceneObject* object, const ScriptValue& type)
{
    // This comes before the class is resolved, so a missing object gives none even when the class
    // name is wrong.
    if (!object)
    {
        return nullptr;
    }
    // Resolving the class before the loop matters: if it throws, no component has been removed
    // yet.
    const ComponentType& wanted = ComponentClass(type);
    // The loop runs over a copy, because Remove may change the object's own list and invalidate
    // its iterators.
    for (Component* const component : std::vector<Component*>(object->Components()))
    {
        // Every match goes, not just the first: an object with two components of the class has
        // both removed and ends up asking for one new one.
        if (component->Type().IsA(wanted))
        {
            component->Remove();
        }
    }
    return object->Add(wanted);
}

void DescribeSceneObjectUtil()
{
    // The null check sits here once, so the functions below can pass on a missing object or
    // parent.
    const auto child = [](SceneObject* object, const std::string& name)
    { return object ? object->FindChild(name) : nullptr; };
    // The lambdas capture child by copy because they are called after this function has returned.
    // Peer searches from the parent: for an object under "Panel", the name "Icon" is looked up
    // from "Panel", and an object without a parent gives none.
    ScriptClass<>("Quillmere.SceneObjectUtil")
        .Static("Child", child)
        .Static("Peer", [child](SceneObject* object, const std::string& name)
                { return child(object ? object->Parent() : nullptr, name); })
        .Static("Get",
                [child](SceneObject* object, const std::string& name, const ScriptValue& type) -> Component*
                {
                    // None stands for a missing object as well as a missing child, and in both
                    // cases the class isn't resolved.
                    SceneObject* const found = child(object, name);
                    return found ? found->Get(ComponentClass(type)) : nullptr;
                })
        .Static("Add", AddAnew)
        .Static("ClearChild", &GameUtil::DeleteAllChild)
        .Static("AddChildToTarget",
                [](SceneObject* parent, SceneObject* added) { return UIUtility::AddChildToTarget(parent, added); })
        .Static("ChangeChildLayer", [](SceneObject& object, int32_t layer) { object.SetLayerOfSubtree(layer); });
}

void DescribeAssets()
{
    // Material adds no methods of its own; it is described so that scripts can hold one and pass
    // it on.
    ScriptClass<Material>("engine.Material").Inherits<Object>();
    ScriptClass<AudioClip>("engine.AudioClip").Inherits<Object>().Method("Length", &AudioClip::Length);
    ScriptClass<AudioSource>("engine.AudioSource")
        .Method("Clip", &AudioSource::Clip)
        .Method("Volume", &AudioSource::Volume)
        .Method("SetVolume", &AudioSource::SetVolume)
        .Method("Play", &AudioSource::Play)
        .Method("Pause", &AudioSource::Pause)
        .Method("Resume", &AudioSource::Resume)
        .Method("Stop", &AudioSource::Stop)
        .Method("IsPlaying", &AudioSource::IsPlaying);
}

} // namespace

void DescribeEngine()
{
    // Object goes first because the later descriptions name it as their base through Inherits.
    ScriptClass<Object>("engine.Object")
        .Method("InstanceId", &Object::InstanceId)
        .Method("Name", &Object::Name)
        .Method("SetName", &Object::SetName);
    DescribeMath();
    DescribeSceneObject();
    DescribeSceneObjectUtil();
    DescribeAssets();
    // No constructor is described, so scripts work with handles they are given.
    ScriptClass<RoutineHandle>("engine.RoutineHandle")
        .Method("IsRunning", &RoutineHandle::IsRunning)
        .Method("Stop", &RoutineHandle::Stop);
}
