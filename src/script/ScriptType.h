#pragma once

#include "core/ScriptValue.h"
#include "util/EnumNames.h"

#include <functional>
#include <initializer_list>
#include <map>
#include <stdexcept>
#include <string>
#include <string_view>
#include <vector>

namespace engine
{
class ComponentType;
}

/// A type of the client as scripts see it: a class with its members by name, an enumeration, a list, a plain value.
/// There is one object per type, good to the end of the process: compare addresses.
///
/// ScriptClass.h describes classes. Components and records without a description have the fields and methods that they
/// are listed with for templates and tables.
class ScriptType
{
public:
    using Types = std::vector<const ScriptType*>;
    /// Types name each other, so a member's types are looked up when somebody wants to know them.
    using Getter = const ScriptType* (*)();

    struct Field
    {
        Getter type = nullptr;
        std::function<ScriptValue(const ScriptValue& object)> get;
        std::function<void(const ScriptValue& object, const ScriptValue& value)> set; // none: it can't be set
        bool isStatic = false;
        bool isProperty = false; // with functions of its own
        bool isHidden = false;   // only LuaReflectionTool reaches it
    };

    struct Method
    {
        std::vector<Getter> parameters;
        Getter result = nullptr; // none: it gives nothing
        /// Throws ScriptArgumentError when the arguments don't fit, and whatever the method throws.
        std::function<ScriptValue(const ScriptValue& object, const ScriptValue::List& arguments, const Types& types)>
            call;
        bool isStatic = false;
        bool isGeneric = false; // wants types
        bool isHidden = false;
    };
    using Overloads = std::vector<Method>;

    explicit ScriptType(std::string fullName) : name(std::move(fullName)) {}

    /// With its namespace: "engine.Label". That of the client's own classes is "Quillmere".
    const std::string name;
    const ScriptType* base = nullptr;
    std::map<std::string, Field, std::less<>> fields;
    std::map<std::string, Overloads, std::less<>> methods;
    Overloads constructors;

    const engine::ComponentType* component = nullptr; // of a component class
    const EnumNames* values = nullptr;                // of an enumeration
    const ScriptType* element = nullptr;              // of a list, or what a dictionary holds
    const ScriptType* key = nullptr;                  // of a dictionary

    /// In this type, else in its bases up to so many levels.
    const Field* FindField(std::string_view field, int32_t levels = AllLevels) const;
    /// Those of the first level that has any.
    const Overloads* FindMethods(std::string_view method, int32_t levels = AllLevels) const;

    static constexpr int32_t AllLevels = 100;
};

/// Arguments that a method can't take; another overload may.
struct ScriptArgumentError : std::runtime_error
{
    using std::runtime_error::runtime_error;
};

/// All types that scripts can name or meet. Main thread only.
namespace ScriptTypes
{
/// The namespace that names may leave out.
inline constexpr std::string_view MainNamespace = "Quillmere.";

/// Runs functions that describe types, each once in the process.
void Describe(std::initializer_list<void (*)()> descriptions);

/// By short name ("int"), full name, or full name without the main namespace. None when there is no such type.
const ScriptType* Find(std::string_view name);
/// Every class and enumeration that was described.
const std::vector<const ScriptType*>& Described();

const ScriptType* OfClass(const ClassInfo& info);
const ScriptType* OfComponent(const engine::ComponentType& type);
const ScriptType* OfObject(const engine::Object& object);
const ScriptType* OfEnum(const EnumNames& names);
const ScriptType* ListOf(const ScriptType& element);
const ScriptType* DictionaryOf(const ScriptType& key, const ScriptType& mapped);

// For descriptions.
ScriptType& Add(std::string name, const ClassInfo* info, const engine::ComponentType* component);
void AddEnum(std::string name, const EnumNames& names);
/// Enumerations of events, which scripts raise by their names.
template <NamedEnum... Events>
void AddEvents()
{
    (OfEnum(EnumNamesOf<Events>()), ...);
}

/// Calls the first overload that takes the arguments.
ScriptValue Call(const ScriptType::Overloads& overloads, const ScriptValue& object, const ScriptValue::List& arguments);
} // namespace ScriptTypes
