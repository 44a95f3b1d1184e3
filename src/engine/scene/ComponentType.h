#pragma once

#include "engine/scene/FieldCodec.h"

#include <cstdint>
#include <functional>
#include <string>
#include <string_view>
#include <type_traits>
#include <unordered_map>
#include <vector>

namespace engine
{

class Component;
class SceneObject;

/// The order in which components are called inside a frame step.
enum class FrameGroup : uint8_t
{
    Services, // network events, timers, game step
    BattleManager,
    Units,
    RoleAI,
    Effects, // and projectiles
    Others,  // views among them
};

/// Calls that a class overrides; the others cost nothing.
enum ComponentCalls : uint8_t
{
    CallsFirstFrame = 1,
    CallsFrame = 2,
    CallsLate = 4,
    CallsAnimate = 16,
    CallsInFrames = CallsFirstFrame | CallsFrame | CallsLate | CallsAnimate,
    CallsTrigger = 8,
};

/// What a field's text stands for.
enum class FieldShape : uint8_t
{
    Text,
    Flag,
    Number,
    Reference, // a scene object, component or asset
    Other,
};

/// One field of a component class that templates can set, copies carry over and scripts can read.
struct ComponentField
{
    std::string name;
    /// Takes the value from a template's attribute or child element; throws FieldError on a bad value.
    std::function<void(Component&, const FieldSource&)> read;
    std::function<void(const Component& from, Component& to, const CopyMap&)> copy;
    std::function<std::string(const Component&)> text;
    FieldShape shape = FieldShape::Other;
    /// What a reference means; none for other fields.
    std::function<Object*(const Component&)> object;
};

/// A method that can be called by name, with an argument of its own kind or none.
using ComponentMethod = std::function<void(Component&, const MethodArgument&)>;

/// What the engine knows of a component class. There is one object per class: compare addresses.
class ComponentType
{
public:
    std::string name;
    const ComponentType* base = nullptr;
    Component* (*create)() = nullptr; // none for abstract classes
    uint8_t calls = 0;
    FrameGroup group = FrameGroup::Others;
    std::vector<ComponentField> fields; // own fields, those of the base are asked there
    std::unordered_map<std::string, ComponentMethod> methods;

    bool IsA(const ComponentType& other) const;
    const ComponentField* FindField(std::string_view field) const;
    const ComponentMethod* FindMethod(std::string_view method) const;
    /// Every field, those of the base classes first.
    void CopyFields(const Component& from, Component& to, const CopyMap& map) const;

    /// All classes that templates and scripts may name. Filled from written-out lists, one per folder, at start.
    static void Register(const ComponentType& type);
    static const ComponentType* Find(std::string_view className);
};

/// Fills in the type of one class; see COMPONENT_TYPE.
template <class T>
class TypeBuilder
{
public:
    explicit TypeBuilder(ComponentType& type) : m_type(type) {}

    /// A field by its member.
    template <class V>
    TypeBuilder& Field(std::string name, V T::*member);

    /// A field by its getter and setter.
    template <class Get, class Set>
    TypeBuilder& Field(std::string name, Get getter, Set setter);

    /// A method that others call by name: no argument, one text, one scene object, ... (see MethodArgument).
    template <class... Args>
    TypeBuilder& Method(std::string name, void (T::*method)(Args...));

    TypeBuilder& Group(FrameGroup group)
    {
        m_type.group = group;
        return *this;
    }

private:
    ComponentType& m_type;
};

namespace detail
{
template <class FirstFrame, class Frame, class Animate, class Late, class Entered, class Left>
constexpr uint8_t OverriddenCalls(FirstFrame, Frame, Animate, Late, Entered, Left);

template <class T>
ComponentType MakeType(const char* name, const ComponentType* base, uint8_t calls, void (*describe)(TypeBuilder<T>&));
} // namespace detail

} // namespace engine

/// Stands first in every component class: COMPONENT(ChatView, View)
#define COMPONENT(Class, Base)                                                                                         \
public:                                                                                                                \
    using Super = Base;                                                                                                \
    static const ::engine::ComponentType& StaticType();                                                                \
    const ::engine::ComponentType& Type() const override                                                               \
    {                                                                                                                  \
        return StaticType();                                                                                           \
    }                                                                                                                  \
                                                                                                                       \
private:                                                                                                               \
    static void Describe(::engine::TypeBuilder<Class>& type);

/// Stands once in the class's .cpp file: COMPONENT_TYPE(ChatView) { type.Field("rows", &ChatView::m_rows); }
#define COMPONENT_TYPE(Class)                                                                                          \
    const ::engine::ComponentType& Class::StaticType()                                                                 \
    {                                                                                                                  \
        static const ::engine::ComponentType type = ::engine::detail::MakeType<Class>(                                 \
            #Class, &Super::StaticType(),                                                                              \
            ::engine::detail::OverriddenCalls(&Class::OnFirstFrame, &Class::OnFrame, &Class::OnAnimate,                \
                                              &Class::OnLateFrame, &Class::OnTriggerEntered, &Class::OnTriggerLeft),   \
            &Class::Describe);                                                                                         \
        return type;                                                                                                   \
    }                                                                                                                  \
    void Class::Describe([[maybe_unused]] ::engine::TypeBuilder<Class>& type)
