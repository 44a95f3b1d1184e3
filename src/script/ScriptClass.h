/*
 * Turns C++ functions, members and constructors into entries of a ScriptType that scripts reach
 * with plain ScriptValues. Each chained call on ScriptClass stores a closure that remembers the
 * function or member. When a script calls a method, the closure finds the object with ObjectIn if
 * it needs one, and Call checks the count, makes an Argument from each value, calls the function
 * and passes the result through ToScript. Parameter and result types are kept as addresses of
 * ScriptTypeOf functions and asked for later, so classes may name each other whatever the order of
 * their descriptions.
 */
#pragma once

#include "engine/scene/Component.h"
#include "script/LuaTable.h"
#include "script/ScriptType.h"

#include <array>
#include <fmt/format.h>
#include <tuple>

/// The object that a class shares with everybody. Scripts may keep it, though the present one may go at any time.
struct ScriptInstance
{
    // Taken from the function's declared result, so it is known before any object exists.
    const ScriptType* type;
    // Asks for the object anew at each call, so a script that keeps this holds no pointer that
    // could go stale.
    std::function<ScriptValue()> get;

    template <class T>
    static ScriptValue Of(T& (*instance)());
    /// The present object where the value is one of these; else the value itself.
    static ScriptValue Present(const ScriptValue& value);
};

namespace ScriptDetail
{

// Call lets a function return a changeable reference to one of these, but not to other classes.
template <class T>
constexpr bool IsObject = std::is_base_of_v<engine::Object, T>;

// Left undefined, so that naming Type for anything but a vector fails quietly and ListLike is
// merely false.
template <class T>
struct ListElement;
template <class E>
struct ListElement<std::vector<E>>
{
    using Type = E;
};
template <class T>
concept ListLike = requires
{
    typename ListElement<T>::Type;
};

/// In place of the class where there are only functions.
struct NoClass
{
};

// True for std::function alone; lambdas and function pointers don't count.
template <class T>
constexpr bool IsFunction = false;
template <class R, class... Args>
constexpr bool IsFunction<std::function<R(Args...)>> = true;

/// The type behind a handle, a pointer or a value that may be absent.
template <class T>
struct Behind
{
};
// Type keeps a const here, as for const T*; ScriptTypeOf strips it when it goes on with the type
// behind.
template <class T>
struct Behind<T*>
{
    using Type = T;
};
template <class T>
struct Behind<engine::Ref<T>>
{
    using Type = T;
};
template <class T>
struct Behind<std::shared_ptr<T>>
{
    using Type = T;
};
template <class T>
struct Behind<std::optional<T>>
{
    using Type = T;
};
// Also decides that a parameter is a value: a T* argument is held as a pointer and isn't checked
// for null, while a T& argument is.
template <class T>
concept Handle = requires
{
    typename Behind<T>::Type;
};

/// What can be taken as a value of its own; other classes are taken by pointer, so that scripts and client mean the
/// same object.
template <class T>
constexpr bool IsValue = !std::is_class_v<T> || std::is_same_v<T, std::string> || std::is_same_v<T, std::string_view> ||
                         std::is_same_v<T, ScriptValue> || std::is_same_v<T, ScriptPairs> || ListLike<T> ||
                         RecordFieldsDetail::MapLike<T> || IsFunction<T> || Handle<T>;

// Scripts write numbers where texts are wanted, leave out what is absent, and have tables for lists.
bool Take(const ScriptValue& value, std::string& out);
// Being no templates, these overloads win over the template below where the type is exactly
// theirs.
bool Take(const ScriptValue& value, bool& out);
bool Take(const ScriptValue& value, ScriptPairs& out);
// The caller sets fits to true first and combines it with the result of each item.
ScriptValue::List ItemsOf(const ScriptValue& value, bool& fits);
ScriptPairs PairsOf(const ScriptValue& value, bool& fits);

// Lists and maps are taken item by item through this same set of overloads, so a vector of vectors
// of strings works too. False means that something didn't fit; out may then be partly filled and
// shouldn't be used.
template <class T>
bool Take(const ScriptValue& value, T& out)
{
    bool fits = true;
    if constexpr (ListLike<T>)
    {
        for (const ScriptValue& item : ItemsOf(value, fits))
        {
            typename ListElement<T>::Type element{};
            // Take stands before fits, so the later items are still taken after a failure. With
            // three items and a bad second one, out has three elements and the answer is false.
            fits = Take(item, element) && fits;
            out.push_back(std::move(element));
        }
        return fits;
    }
    else if constexpr (RecordFieldsDetail::MapLike<T>)
    {
        // The range binds to a member of the temporary, which keeps the whole of it alive until
        // the loop ends.
        for (const auto& [key, mapped] : PairsOf(value, fits).items)
        {
            typename T::key_type outKey{};
            typename T::mapped_type outMapped{};
            fits = Take(key, outKey) && Take(mapped, outMapped) && fits;
            // If two script keys become the same key here, a map with unique keys keeps the first
            // value.
            out.emplace(std::move(outKey), std::move(outMapped));
        }
        return fits;
    }
    else
    {
        return value.Get(out);
    }
}

// The argument is counted from zero, as Call numbers them; the setters of fields pass 0 for their
// single value.
[[noreturn]] void ThrowUnfit(size_t argument, const ScriptType* wanted);
[[noreturn]] void ThrowNoObject(const ScriptType* wanted);
// Runs before any argument is taken, so a wrong count is told ahead of a value that doesn't fit.
void CheckCount(const ScriptValue::List& arguments, size_t parameters);

} // namespace ScriptDetail

/// The type of a parameter, result or field; none for void.
template <class T>
const ScriptType* ScriptTypeOf()
{
    using V = std::remove_cvref_t<T>;
    // The order of the branches matters: handles and strings are classes too and must be caught
    // before the last branch, and named enums before the plain ones. For const std::vector<int>&
    // the qualifiers go first, and the answer is the list of int.
    if constexpr (std::is_void_v<V>)
    {
        return nullptr;
    }
    else if constexpr (ScriptDetail::Handle<V>)
    {
        return ScriptTypeOf<typename ScriptDetail::Behind<V>::Type>();
    }
    else if constexpr (NamedEnum<V>)
    {
        return ScriptTypes::OfEnum(EnumNamesOf<V>());
    }
    else if constexpr (std::is_enum_v<V>)
    {
        // An enum without names is a number to scripts: one over uint8_t becomes "byte".
        return ScriptTypeOf<std::underlying_type_t<V>>();
    }
    else if constexpr (std::is_arithmetic_v<V>)
    {
        constexpr bool Signed = std::is_signed_v<V>;
        // Tested from top to bottom. bool comes first, since its size would make it a "byte", and
        // the real types come before the sizes, since a double has eight bytes like a "long".
        // Signedness matters only for what is left, so int64_t and uint64_t are both "long", but
        // int32_t is "int" and uint32_t is "uint".
        return ScriptTypes::Find(std::is_same_v<V, bool>        ? "bool"
                                 : std::is_same_v<V, float>     ? "float"
                                 : std::is_floating_point_v<V>  ? "double"
                                 : sizeof(V) == sizeof(int64_t) ? "long"
                                 : sizeof(V) == sizeof(uint8_t) ? "byte"
                                 : sizeof(V) == sizeof(int16_t) ? "char"
                                 : Signed                       ? "int"
                                                                : "uint");
    }
    else if constexpr (std::is_same_v<V, std::string> || std::is_same_v<V, std::string_view>)
    {
        return ScriptTypes::Find("string");
    }
    else if constexpr (std::is_same_v<V, ScriptValue>)
    {
        return ScriptTypes::Find("object");
    }
    else if constexpr (ScriptDetail::IsFunction<V>)
    {
        return ScriptTypes::Find("function");
    }
    else if constexpr (ScriptDetail::ListLike<V>)
    {
        // The element's type is dereferenced, so it has to be known to ScriptTypes by the time
        // that somebody asks for the list's.
        return ScriptTypes::ListOf(*ScriptTypeOf<typename ScriptDetail::ListElement<V>::Type>());
    }
    else if constexpr (RecordFieldsDetail::MapLike<V>)
    {
        return ScriptTypes::DictionaryOf(*ScriptTypeOf<typename V::key_type>(),
                                         *ScriptTypeOf<typename V::mapped_type>());
    }
    else if constexpr (std::is_base_of_v<engine::Component, V>)
    {
        return ScriptTypes::OfComponent(V::StaticType());
    }
    else
    {
        return ScriptTypes::OfClass(ClassInfoOf<V>());
    }
}

namespace ScriptDetail
{

/// One argument on its way into a parameter of type P.
template <class P, class V = std::remove_cvref_t<P>, bool Value = IsValue<V>>
struct Argument
{
    // For a string_view the text itself is held here. It lives in Call's tuple until the result
    // has been converted, so the view stays valid for the whole call.
    std::conditional_t<std::is_same_v<V, std::string_view>, std::string, V> value{};

    Argument(const ScriptValue& given, size_t place)
    {
        if (!Take(given, value))
        {
            ThrowUnfit(place, ScriptTypeOf<V>());
        }
    }
    // The cast gives what P asks for: a copy for a plain value, the held one for a reference, and
    // for && one that may be moved from. A function that changes a T& changes this held value, not
    // the script's.
    P Get() { return static_cast<P>(value); }
};
// A class that isn't a value: the script's own object is reached by pointer, and nothing is copied
// unless the parameter itself is taken by value.
template <class P, class V>
struct Argument<P, V, false>
{
    // Only who may change the object needs one that can be changed.
    using Pointed = std::conditional_t<std::is_same_v<P, V&>, V, const V>;
    // With Foo& as P this is Foo*; with Foo or const Foo& it is const Foo*.
    Pointed* pointer = nullptr;

    Argument(const ScriptValue& given, size_t place)
    {
        // Get may succeed and still leave a null pointer, which can't become a reference.
        if (!given.Get(pointer) || !pointer)
        {
            ThrowUnfit(place, ScriptTypeOf<V>());
        }
    }
    Pointed& Get() { return *pointer; }
};

// A map becomes pairs, and its mapped values pass through here again, so a map of maps works.
// Keys, and everything that isn't a map, go straight to ScriptValue.
template <class R>
ScriptValue ToScript(R&& result)
{
    using V = std::remove_cvref_t<R>;
    if constexpr (RecordFieldsDetail::MapLike<V>)
    {
        ScriptPairs pairs;
        for (const auto& [key, mapped] : result)
        {
            pairs.items.emplace_back(ScriptValue(key), ToScript(mapped));
        }
        return pairs;
    }
    else
    {
        return ScriptValue(result);
    }
}

// T may be const, which asks only for reading. The pointer decides, not the answer of Get, so null
// always ends in the throw.
template <class T>
T& ObjectIn(const ScriptValue& value)
{
    T* object = nullptr;
    value.Get(object);
    if (!object)
    {
        ThrowNoObject(ScriptTypeOf<T>());
    }
    return *object;
}

/// Calls the function with leading arguments of ours and the script's ones.
template <class R, class... Params, class F, size_t... I, class... Leading>
ScriptValue Call(const F& function, const ScriptValue::List& list, std::index_sequence<I...>, Leading&&... leading)
{
    CheckCount(list, sizeof...(Params));
    // A const lvalue like the list's items, so the choice below yields a reference and copies no
    // value. With three parameters and a list of two that passed the check, the third argument is
    // made from this.
    static const ScriptValue nothing;
    // In braces, so that the arguments are taken in their order.
    [[maybe_unused]] std::tuple<Argument<Params>...> arguments{
        Argument<Params>(I < list.size() ? list[I] : nothing, I)...};
    if constexpr (std::is_void_v<R>)
    {
        function(leading..., std::get<I>(arguments).Get()...);
        return {};
    }
    else
    {
        // An object that somebody else owns may go while a script still holds it.
        using V = std::remove_cvref_t<R>;
        // A function that returns int& won't build, while one that returns const std::string&
        // will.
        static_assert(!std::is_lvalue_reference_v<R> || std::is_const_v<std::remove_reference_t<R>> || IsObject<V>,
                      "give scripts a value, a handle or a shared pointer");
        return ToScript<R>(function(leading..., std::get<I>(arguments).Get()...));
    }
}

/// The signature of a function pointer or a lambda.
template <class F>
struct Signature : Signature<decltype(&F::operator())>
{
};
// The other forms end here. The primary template reads a lambda's call operator, so a lambda with
// auto parameters has no signature to find.
template <class R, class... P>
struct Signature<R (*)(P...)>
{
    using Result = R;
    using Params = std::tuple<P...>;
};
template <class R, class C, class... P>
struct Signature<R (C::*)(P...) const> : Signature<R (*)(P...)>
{
};
template <class R, class C, class... P>
struct Signature<R (C::*)(P...)> : Signature<R (*)(P...)>
{
};

// The tuple pointer is null and never read; it only lets the compiler deduce P.
template <class F, class R, class... P>
ScriptType::Method StaticMethod(F function, std::tuple<P...>*)
{
    ScriptType::Method method;
    method.isStatic = true;
    // Addresses of functions, not their results: nothing is looked up while classes are still
    // being described.
    method.parameters = {&ScriptTypeOf<P>...};
    method.result = std::is_void_v<R> ? nullptr : &ScriptTypeOf<R>;
    method.call = [function](const ScriptValue&, const ScriptValue::List& list, const ScriptType::Types&)
    { return Call<R, P...>(function, list, std::index_sequence_for<P...>()); };
    return method;
}

// Self is split off the parameters, so a lambda (const Foo&, int) shows scripts one parameter. Its
// const is kept for ObjectIn.
template <class F, class R, class Self, class... P>
ScriptType::Method ObjectMethod(F function, std::tuple<Self, P...>*)
{
    ScriptType::Method method;
    method.parameters = {&ScriptTypeOf<P>...};
    method.result = std::is_void_v<R> ? nullptr : &ScriptTypeOf<R>;
    method.call = [function](const ScriptValue& object, const ScriptValue::List& list, const ScriptType::Types&)
    {
        auto& self = ObjectIn<std::remove_reference_t<Self>>(object);
        return Call<R, P...>(function, list, std::index_sequence_for<P...>(), self);
    };
    return method;
}

/// A method as a function that takes the object first.
template <class T, class R, class C, class... P>
auto AsFunction(R (C::*method)(P...))
{
    // The object is a T even where the method belongs to a base C, so ObjectIn is asked for the
    // class being described.
    return [method](T& object, P... arguments) -> R { return (object.*method)(std::forward<P>(arguments)...); };
}
template <class T, class R, class C, class... P>
auto AsFunction(R (C::*method)(P...) const)
{
    return [method](const T& object, P... arguments) -> R { return (object.*method)(std::forward<P>(arguments)...); };
}
// Anything that isn't a pointer to a method; it must take the object first by itself.
template <class T, class F>
auto AsFunction(F function)
{
    return function;
}

} // namespace ScriptDetail

template <class T>
ScriptValue ScriptInstance::Of(T& (*instance)())
{
    // The lambda keeps the function's address and calls it only when somebody asks for the object.
    return ScriptInstance{ScriptTypeOf<T>(), [instance] { return ScriptValue(&instance()); }};
}

/// Describes a class to the scripts, once, in a function that its <Folder>Wiring.cpp names:
///
///     void DescribeLineups()
///     {
///         ScriptClass<ArmyInfo>("Quillmere.ArmyInfo").Constructor<>().Method("addHero", &ArmyInfo::addHero);
///         ScriptClass<>("Quillmere.ArmyInfoHelper").Static("buildArmy", ArmyInfoHelper::buildArmy);
///     }
///
/// Wherever a method can stand, a lambda will do that takes the object first. Methods of one name are overloads. Fields
/// that RECORD_FIELDS or COMPONENT_TYPE list needn't be told again.
template <class T = ScriptDetail::NoClass>
class ScriptClass
{
public:
    explicit ScriptClass(std::string name) : m_type(Add(std::move(name))) {}

    /// The members that it inherits from a described class; components need not tell it.
    template <class Base>
    ScriptClass& Inherits()
    {
        // Asked for at once, unlike the types of parameters, so the base should be described
        // before this.
        m_type.base = ScriptTypeOf<Base>();
        return *this;
    }

    template <class... P>
    ScriptClass& Constructor()
    {
        // Shared ownership lets the object live as long as either the script or the client holds
        // it.
        return Constructor([](P... arguments) { return std::make_shared<T>(std::forward<P>(arguments)...); });
    }
    template <class F>
    ScriptClass& Constructor(F make)
    {
        // The private Static with one argument. Constructors don't go through AddMethod, so a
        // Hidden after one still means the member told before it.
        m_type.constructors.push_back(Static(make));
        return *this;
    }

    template <class F>
    ScriptClass& Method(const std::string& name, F method)
    {
        return AddMethod(name, Bound(method));
    }

    template <class F>
    ScriptClass& Static(const std::string& name, F function)
    {
        return AddMethod(name, Static(function));
    }

    /// A function over types that the caller chooses: (types, arguments).
    ScriptClass& Generic(const std::string& name, size_t parameters,
                         std::function<ScriptValue(T&, const ScriptType::Types&, const ScriptValue::List&)> function)
    {
        // Each parameter is shown as "object", and the count isn't checked on a call: the function
        // has to check and convert its arguments. It gets the types before the arguments, the
        // other way round from call.
        ScriptType::Method method;
        method.isGeneric = true;
        method.parameters.assign(parameters, &ScriptTypeOf<ScriptValue>);
        method.result = &ScriptTypeOf<ScriptValue>;
        method.call = [function = std::move(function)](const ScriptValue& object, const ScriptValue::List& arguments,
                                                       const ScriptType::Types& types)
        { return function(ScriptDetail::ObjectIn<T>(object), types, arguments); };
        return AddMethod(name, std::move(method));
    }

    template <class V, class C>
    ScriptClass& Field(const std::string& name, V C::*member)
    {
        ScriptType::Field field;
        field.type = &ScriptTypeOf<V>;
        // Reads through a const T, so an object that may not be changed can still be read.
        field.get = [member](const ScriptValue& object)
        { return ScriptDetail::ToScript(ScriptDetail::ObjectIn<const T>(object).*member); };
        // A const member gets no setter; an empty set is how a field says that it can't be
        // written.
        if constexpr (!std::is_const_v<V>)
        {
            // A value that doesn't fit throws before the assignment, so the member keeps its old
            // value.
            field.set = [member](const ScriptValue& object, const ScriptValue& value)
            { ScriptDetail::ObjectIn<T>(object).*member = ScriptDetail::Argument<V>(value, 0).Get(); };
        }
        return AddField(name, std::move(field));
    }

    template <class Get>
    ScriptClass& Property(const std::string& name, Get getter)
    {
        const ScriptType::Method get = Bound(getter);
        ScriptType::Field field;
        field.isProperty = true;
        field.type = get.result;
        field.get = [call = get.call](const ScriptValue& object) { return call(object, {}, {}); };
        return AddField(name, std::move(field));
    }
    template <class Get, class Set>
    ScriptClass& Property(const std::string& name, Get getter, Set setter)
    {
        // Makes the field first and then finds it again by name to add the setter; Hidden after
        // this still means the same field. Telling only a getter later would replace the field and
        // lose the setter.
        Property(name, getter);
        m_type.fields[name].set = [call = Bound(setter).call](const ScriptValue& object, const ScriptValue& value)
        { call(object, {value}, {}); };
        return *this;
    }

    /// A variable of the class.
    template <class V>
    ScriptClass& StaticField(const std::string& name, V* place)
    {
        // Only the address is kept, so the variable must live as long as scripts can run.
        ScriptType::Field field;
        field.isStatic = true;
        field.type = &ScriptTypeOf<V>;
        field.get = [place](const ScriptValue&) { return ScriptDetail::ToScript(*place); };
        if constexpr (!std::is_const_v<V>)
        {
            field.set = [place](const ScriptValue&, const ScriptValue& value)
            { *place = ScriptDetail::Argument<V>(value, 0).Get(); };
        }
        return AddField(name, std::move(field));
    }

    template <class F>
    ScriptClass& StaticProperty(const std::string& name, F getter)
    {
        // The getter runs at each reading, and takes no arguments.
        const ScriptType::Method read = Static(getter);
        ScriptType::Field field;
        field.isStatic = true;
        field.isProperty = true;
        field.type = read.result;
        field.get = [call = read.call](const ScriptValue&) { return call({}, {}, {}); };
        return AddField(name, std::move(field));
    }

    /// The object that T's static function gives by reference, as the static property of that name.
    ScriptClass& Instance(const std::string& name, T& (*instance)())
    {
        ScriptType::Field field;
        field.isStatic = true;
        field.isProperty = true;
        field.type = &ScriptTypeOf<T>;
        // Gives a ScriptInstance rather than the object, so a script that stores the property
        // still reaches the present one later.
        field.get = [instance](const ScriptValue&) { return ScriptInstance::Of(instance); };
        return AddField(name, std::move(field));
    }

    /// Only LuaReflectionTool reaches the member that was told last.
    ScriptClass& Hidden()
    {
        *m_hidden = true;
        return *this;
    }

private:
    // Components are registered with both their class and their StaticType, other classes with the
    // class alone, and NoClass with neither.
    static ScriptType& Add(std::string name)
    {
        if constexpr (std::is_same_v<T, ScriptDetail::NoClass>)
        {
            return ScriptTypes::Add(std::move(name), nullptr, nullptr);
        }
        else if constexpr (std::is_base_of_v<engine::Component, T>)
        {
            return ScriptTypes::Add(std::move(name), &ClassInfoOf<T>(), &T::StaticType());
        }
        else
        {
            return ScriptTypes::Add(std::move(name), &ClassInfoOf<T>(), nullptr);
        }
    }

    template <class F>
    static ScriptType::Method Static(F function)
    {
        using Signature = ScriptDetail::Signature<F>;
        return ScriptDetail::StaticMethod<F, typename Signature::Result>(
            function, static_cast<typename Signature::Params*>(nullptr));
    }

    template <class F>
    static ScriptType::Method Bound(F method)
    {
        // After this step methods and lambdas look alike: a method void(int) of T becomes a
        // function (T&, int).
        const auto function = ScriptDetail::AsFunction<T>(method);
        using Function = std::remove_const_t<decltype(function)>;
        using Signature = ScriptDetail::Signature<Function>;
        return ScriptDetail::ObjectMethod<Function, typename Signature::Result>(
            function, static_cast<typename Signature::Params*>(nullptr));
    }

    // The same name again adds an overload, whereas AddField replaces the earlier field.
    ScriptClass& AddMethod(const std::string& name, ScriptType::Method method)
    {
        ScriptType::Overloads& overloads = m_type.methods[name];
        overloads.push_back(std::move(method));
        m_hidden = &overloads.back().isHidden;
        return *this;
    }
    ScriptClass& AddField(const std::string& name, ScriptType::Field field)
    {
        ScriptType::Field& place = m_type.fields[name] = std::move(field);
        m_hidden = &place.isHidden;
        return *this;
    }

    // Belongs to ScriptTypes, not to this builder, which is usually gone at the end of the
    // statement.
    ScriptType& m_type;
    // The mark of the last method or field, null until there is one, so Hidden must follow a
    // member. It may point into a vector of overloads, and each AddMethod sets it anew after the
    // vector has grown.
    bool* m_hidden = nullptr;
};
