/*
 * Keeps one registry for the whole process that leads from a name, a C++ class, a component type
 * or an enumeration to its ScriptType. Descriptions fill it through Add and AddEnum; the Of...
 * functions, ListOf and DictionaryOf make what is still lacking on first demand. Fields and
 * methods listed for templates and tables become functions that check the object at each use.
 * Addresses stand for types, so descriptions have to run before anything looks up the same
 * classes. Nothing here locks.
 */
#include "script/ScriptType.h"

#include "engine/scene/Component.h"
#include "engine/scene/SceneObject.h"
#include "script/ScriptClass.h"
#include "script/ScriptFields.h"
#include "util/Numbers.h"

#include <boost/core/demangle.hpp>
#include <set>
#include <typeindex>
#include <unordered_map>

namespace
{

// The vector owns the types and the maps only point at them. Each type has its own allocation, so
// these pointers stay good while the vector grows.
struct Registry
{
    std::vector<std::unique_ptr<ScriptType>> all;
    std::map<std::string, const ScriptType*, std::less<>> byName;
    std::unordered_map<std::type_index, ScriptType*> byClass;
    std::unordered_map<const engine::ComponentType*, ScriptType*> byComponent;
    std::unordered_map<const EnumNames*, const ScriptType*> byEnum;
    std::vector<const ScriptType*> described;
    std::set<void (*)()> descriptions;

    // These names carry no namespace, so Find meets them at its first try.
    Registry()
    {
        for (const char* plain :
             {"int", "float", "double", "bool", "byte", "char", "uint", "long", "string", "object", "function"})
        {
            New(plain);
        }
    }

    // The first type under a name keeps it. A later one of the same name is still owned and
    // returned, but Find goes on giving the first.
    ScriptType& New(const std::string& name)
    {
        ScriptType& type = *all.emplace_back(std::make_unique<ScriptType>(name));
        byName.try_emplace(name, &type);
        return type;
    }
};

Registry& Types()
{
    // Never deleted, so that addresses of types hold even while static objects are destroyed at
    // exit.
    static Registry* types = new Registry;
    return *types;
}

// Casting const away is allowed because New makes every type as a non-const object.
ScriptType& Named(const std::string& name)
{
    const auto found = Types().byName.find(name);
    return found != Types().byName.end() ? const_cast<ScriptType&>(*found->second) : Types().New(name);
}

// Checks at each access, since a script may keep a value longer than its component lives. The
// error is a ScriptArgumentError, so Call can go on to another overload.
engine::Component& ComponentIn(const ScriptValue& object, const engine::ComponentType& type)
{
    auto* const component = object.As<engine::Component*>();
    if (!component || !component->Type().IsA(type))
    {
        throw ScriptArgumentError("this is no " + type.name + ", or it is gone");
    }
    return *component;
}

// Listed fields other than references come as text and are converted by their shape. A flag whose
// text is no boolean reads as false.
ScriptValue FieldOf(const engine::Component& component, const engine::ComponentField& field)
{
    switch (field.shape)
    {
    case engine::FieldShape::Flag:
        return TryParseBool(field.text(component)).value_or(false);
    case engine::FieldShape::Number:
        return ParseDouble(field.text(component));
    case engine::FieldShape::Reference:
        return field.object(component);
    default:
        return field.text(component);
    }
}

// Listed methods take one argument at most: the first is used and further ones are ignored.
// Objects and components are tried before text.
engine::MethodArgument ArgumentFrom(const ScriptValue::List& arguments)
{
    if (arguments.empty() || arguments[0].IsNothing())
    {
        return {};
    }
    if (auto* const object = arguments[0].As<engine::SceneObject*>())
    {
        return object;
    }
    if (auto* const component = arguments[0].As<engine::Component*>())
    {
        return component;
    }
    std::string text;
    if (!ScriptDetail::Take(arguments[0], text))
    {
        ScriptDetail::ThrowUnfit(0, ScriptTypes::Find("string"));
    }
    return text;
}

/// What templates can set and what can be called by name. Templates set fields before the component comes alive, so
/// that scripts only read them.
void AddListedMembers(ScriptType& type, const engine::ComponentType& component)
{
    for (const engine::ComponentField& field : component.fields)
    {
        // The lambda keeps references, so the component type and its list of fields must live as
        // long as the registry. With no setter given, the field is read-only.
        type.fields[field.name] = {.type = &ScriptTypeOf<ScriptValue>,
                                   .get = [&field, &component](const ScriptValue& object)
                                   { return FieldOf(ComponentIn(object, component), field); }};
    }
    // The capture refers to the method inside the component type, not to the loop's own binding.
    // There is a single overload, so Call runs it even with three arguments, and ArgumentFrom then
    // takes the first.
    for (const auto& [name, method] : component.methods)
    {
        type.methods[name] = {
            {.parameters = {&ScriptTypeOf<ScriptValue>},
             .call = [&method = method, &component](const ScriptValue& object, const ScriptValue::List& arguments,
                                                    const ScriptType::Types&) -> ScriptValue
             {
                 method(ComponentIn(object, component), ArgumentFrom(arguments));
                 return {};
             }}};
    }
}

/// Of just this class: its fields are found by their distance from the record's beginning.
const ScriptValue::Record& RecordIn(const ScriptValue& object, const ScriptType& type, const ClassInfo& info)
{
    const auto* const record = std::get_if<ScriptValue::Record>(&object.Held());
    // The classes must be equal; a derived record is refused too. ThrowNoObject must not return,
    // because the record may be null here and is dereferenced below.
    if (!record || *record->type->type != *info.type)
    {
        ScriptDetail::ThrowNoObject(&type);
    }
    return *record;
}

void AddListedMembers(ScriptType& type, const ClassInfo& info)
{
    for (const RecordField& field : info.fields().Fields())
    {
        ScriptType::Field& member = type.fields[field.name];
        member.type = &ScriptTypeOf<ScriptValue>;
        member.get = [&field, &type, &info](const ScriptValue& object)
        { return ScriptFields::Get(RecordIn(object, type, info), field); };
        member.set = [&field, &type, &info](const ScriptValue& object, const ScriptValue& value)
        {
            // Set reports an unfit value by returning false; scripts get an exception that names
            // the field.
            if (!ScriptFields::Set(RecordIn(object, type, info), field, value))
            {
                throw ScriptArgumentError(field.name + " can't take this value");
            }
        };
    }
}

} // namespace

// The levels include this type: 1 searches it alone, 2 its base as well, 0 nothing. The nearest
// field hides those of the same name further up.
const ScriptType::Field* ScriptType::FindField(std::string_view field, int32_t levels) const
{
    const ScriptType* type = this;
    for (int32_t level = 0; type && level < levels; ++level, type = type->base)
    {
        if (const auto found = type->fields.find(field); found != type->fields.end())
        {
            return &found->second;
        }
    }
    return nullptr;
}

// Overloads of different levels aren't merged: one "Show" in a derived type hides every "Show" of
// its bases.
const ScriptType::Overloads* ScriptType::FindMethods(std::string_view method, int32_t levels) const
{
    const ScriptType* type = this;
    for (int32_t level = 0; type && level < levels; ++level, type = type->base)
    {
        if (const auto found = type->methods.find(method); found != type->methods.end())
        {
            return &found->second;
        }
    }
    return nullptr;
}

void ScriptTypes::Describe(std::initializer_list<void (*)()> descriptions)
{
    for (const auto describe : descriptions)
    {
        // Noted before it runs, so a description that leads back here doesn't start itself again.
        // One that throws isn't repeated either.
        if (Types().descriptions.insert(describe).second)
        {
            describe();
        }
    }
}

// For "Mail" it tries "Mail", then "Quillmere.Mail", then a component called "Mail". The last step
// may add a type to the registry.
const ScriptType* ScriptTypes::Find(std::string_view name)
{
    const auto& byName = Types().byName;
    for (const std::string& full : {std::string(name), std::string(MainNamespace).append(name)})
    {
        if (const auto found = byName.find(full); found != byName.end())
        {
            return found->second;
        }
    }
    // Component types are searched by their bare names, so a prefix that the caller wrote has to
    // go.
    if (name.starts_with(MainNamespace))
    {
        name.remove_prefix(MainNamespace.size());
    }
    const engine::ComponentType* const component = engine::ComponentType::Find(name);
    return component ? OfComponent(*component) : nullptr;
}

// Holds what Add and AddEnum made, which includes components first met in OfComponent. Don't look
// up types while iterating: a new component is appended and may move the elements.
const std::vector<const ScriptType*>& ScriptTypes::Described()
{
    return Types().described;
}

// A class without listed fields goes by its demangled C++ name and starts without members.
const ScriptType* ScriptTypes::OfClass(const ClassInfo& info)
{
    const auto found = Types().byClass.find(*info.type);
    if (found != Types().byClass.end())
    {
        return found->second;
    }
    // A record of the same name may stand in another namespace, so the name leads to the first one only.
    ScriptType& type = Types().New(info.fields ? std::string(MainNamespace) + info.fields().Name()
                                               : boost::core::demangle(info.type->name()));
    Types().byClass[*info.type] = &type;
    if (info.fields)
    {
        AddListedMembers(type, info);
    }
    return &type;
}

const ScriptType* ScriptTypes::OfComponent(const engine::ComponentType& component)
{
    const auto found = Types().byComponent.find(&component);
    if (found != Types().byComponent.end())
    {
        return found->second;
    }
    return &Add(std::string(MainNamespace) + component.name, nullptr, &component);
}

// Components go by their own Type(), other objects by their exact dynamic class. A subclass that
// isn't registered counts as a plain engine::Object, even if its base is registered.
const ScriptType* ScriptTypes::OfObject(const engine::Object& object)
{
    if (const auto* const component = dynamic_cast<const engine::Component*>(&object))
    {
        return OfComponent(component->Type());
    }
    const auto found = Types().byClass.find(typeid(object));
    return found != Types().byClass.end() ? found->second : ScriptTypeOf<engine::Object>();
}

// The address of the names is the key, so an enumeration needs one EnumNames object. A new slot
// starts as null and is filled through the reference.
const ScriptType* ScriptTypes::OfEnum(const EnumNames& names)
{
    const ScriptType*& type = Types().byEnum[&names];
    if (!type)
    {
        ScriptType& made = Types().New(std::string(MainNamespace) + names.EnumName());
        made.values = &names;
        type = &made;
    }
    return type;
}

// The composed name is the key: asking twice for a list of int gives the same "List<int>".
const ScriptType* ScriptTypes::ListOf(const ScriptType& element)
{
    ScriptType& type = Named("List<" + element.name + ">");
    type.element = &element;
    return &type;
}

const ScriptType* ScriptTypes::DictionaryOf(const ScriptType& key, const ScriptType& mapped)
{
    // No space follows the comma, so Find knows "Dictionary<string,int>" only in this spelling.
    ScriptType& type = Named("Dictionary<" + key.name + "," + mapped.name + ">");
    type.key = &key;
    type.element = &mapped;
    return &type;
}

// Makes a new object each time and points the class or component at it; types that already refer
// to an older one keep doing so. Either pointer may be null.
ScriptType& ScriptTypes::Add(std::string name, const ClassInfo* info, const engine::ComponentType* component)
{
    ScriptType& type = Types().New(name);
    if (info)
    {
        Types().byClass[*info->type] = &type;
        if (info->fields)
        {
            AddListedMembers(type, *info);
        }
    }
    if (component)
    {
        Types().byComponent[component] = &type;
        type.component = component;
        // Climbs until a component has no base, making types for bases not met before. A base with
        // a description of its own must therefore be added before its derived classes.
        type.base = component->base ? OfComponent(*component->base) : nullptr;
        AddListedMembers(type, *component);
    }
    Types().described.push_back(&type);
    return type;
}

// Unlike OfEnum, this takes the full name from the caller and lists the enumeration in Described.
void ScriptTypes::AddEnum(std::string name, const EnumNames& names)
{
    ScriptType& type = Types().New(name);
    type.values = &names;
    Types().byEnum[&names] = &type;
    Types().described.push_back(&type);
}

// The overloads must not be empty, since the last one is called outside the loop. Its exception is
// the one that the caller sees.
ScriptValue ScriptTypes::Call(const ScriptType::Overloads& overloads, const ScriptValue& object,
                              const ScriptValue::List& arguments)
{
    for (size_t i = 0; i + 1 < overloads.size(); ++i)
    {
        // Only a surplus of arguments rules an overload out here. With overloads of one, two and
        // three parameters and two arguments, the first is skipped, the second is tried, and the
        // third runs if that one throws ScriptArgumentError.
        if (arguments.size() > overloads[i].parameters.size())
        {
            continue;
        }
        // Other exceptions pass through. An overload should refuse its arguments before it changes
        // anything, because the next one then runs with the same ones.
        try
        {
            return overloads[i].call(object, arguments, {});
        }
        catch (const ScriptArgumentError&)
        {
        }
    }
    return overloads.back().call(object, arguments, {});
}
