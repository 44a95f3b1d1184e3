// The template bodies of ComponentType.h, which need the component class whole.
#pragma once

#include <tuple>

namespace engine
{

namespace detail
{

template <class T>
T* ToPointer(const Ref<T>& reference)
{
    return reference.Get();
}
template <class T>
T* ToPointer(T* reference)
{
    return reference;
}

/// Which calls a class, or a base of it below Component, has its own version of.
template <class FirstFrame, class Frame, class Animate, class Late, class Entered, class Left>
constexpr uint8_t OverriddenCalls(FirstFrame, Frame, Animate, Late, Entered, Left)
{
    using Plain = void (Component::*)();
    using PlainTrigger = void (Component::*)(Collider&);
    return (std::is_same_v<FirstFrame, Plain> ? 0 : CallsFirstFrame) | (std::is_same_v<Frame, Plain> ? 0 : CallsFrame) |
           (std::is_same_v<Animate, Plain> ? 0 : CallsAnimate) | (std::is_same_v<Late, Plain> ? 0 : CallsLate) |
           (std::is_same_v<Entered, PlainTrigger> && std::is_same_v<Left, PlainTrigger> ? 0 : CallsTrigger);
}

template <class T>
ComponentType MakeType(const char* name, const ComponentType* base, uint8_t calls, void (*describe)(TypeBuilder<T>&))
{
    ComponentType type;
    type.name = name;
    type.base = base;
    type.group = base->group;
    type.calls = calls;
    if constexpr (!std::is_abstract_v<T> && std::is_default_constructible_v<T>)
    {
        type.create = []() -> Component* { return new T; };
    }
    TypeBuilder<T> builder(type);
    describe(builder);
    return type;
}

} // namespace detail

namespace detail
{

template <class V>
constexpr FieldShape ShapeOf()
{
    return std::is_same_v<V, std::string> ? FieldShape::Text
           : std::is_same_v<V, bool>      ? FieldShape::Flag
           : std::is_arithmetic_v<V>      ? FieldShape::Number
                                          : FieldShape::Other;
}

/// Completes a field whose value the getter gives.
template <class V, class Get>
ComponentField WithShape(ComponentField field, [[maybe_unused]] Get getter)
{
    field.shape = ShapeOf<V>();
    if constexpr (requires(const V& value) { static_cast<Object*>(ToPointer(value)); })
    {
        field.shape = FieldShape::Reference;
        field.object = [getter](const Component& component) -> Object* { return ToPointer(getter(component)); };
    }
    return field;
}

} // namespace detail

template <class T>
template <class V>
TypeBuilder<T>& TypeBuilder<T>::Field(std::string name, V T::*member)
{
    m_type.fields.push_back(detail::WithShape<V>(
        {std::move(name),
         [member](Component& component, const FieldSource& source)
         { FieldCodec<V>::Read(source, static_cast<T&>(component).*member); },
         [member](const Component& from, Component& to, const CopyMap& map)
         { static_cast<T&>(to).*member = FieldCodec<V>::Copy(static_cast<const T&>(from).*member, map); },
         [member](const Component& component)
         { return FieldCodec<V>::Text(static_cast<const T&>(component).*member); }},
        [member](const Component& component) -> const V& { return static_cast<const T&>(component).*member; }));
    return *this;
}

template <class T>
template <class Get, class Set>
TypeBuilder<T>& TypeBuilder<T>::Field(std::string name, Get getter, Set setter)
{
    using V = std::decay_t<std::invoke_result_t<Get, const T&>>;
    const auto get = [getter](const Component& component) -> decltype(auto)
    { return std::invoke(getter, static_cast<const T&>(component)); };
    m_type.fields.push_back(
        detail::WithShape<V>({std::move(name),
                              [setter](Component& component, const FieldSource& source)
                              {
                                  V value{};
                                  FieldCodec<V>::Read(source, value);
                                  std::invoke(setter, static_cast<T&>(component), std::move(value));
                              },
                              [get, setter](const Component& from, Component& to, const CopyMap& map)
                              { std::invoke(setter, static_cast<T&>(to), FieldCodec<V>::Copy(get(from), map)); },
                              [get](const Component& component) { return FieldCodec<V>::Text(get(component)); }},
                             get));
    return *this;
}

template <class T>
template <class... Args>
TypeBuilder<T>& TypeBuilder<T>::Method(std::string name, void (T::*method)(Args...))
{
    static_assert(sizeof...(Args) <= 1, "a method called by name takes one argument or none");
    m_type.methods[std::move(name)] = [method](Component& component, const MethodArgument& argument)
    {
        T& self = static_cast<T&>(component);
        if constexpr (sizeof...(Args) == 0)
        {
            (self.*method)();
        }
        else
        {
            using Arg = std::decay_t<std::tuple_element_t<0, std::tuple<Args...>>>;
            const Arg* value = std::get_if<Arg>(&argument);
            (self.*method)(value ? *value : Arg{});
        }
    };
    return *this;
}

} // namespace engine
