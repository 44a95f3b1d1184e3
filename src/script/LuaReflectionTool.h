#pragma once

#include "core/PSingleton.h"
#include "core/ScriptValue.h"
#include "script/ScriptType.h"

#include <cstdint>
#include <functional>
#include <memory>
#include <string>
#include <vector>

/// A field of a type, or a method, as scripts hold them.
struct FieldInfo
{
    std::string name;
    const ScriptType::Field* field = nullptr;
};
struct MethodInfo
{
    std::string name;
    const ScriptType::Method* method = nullptr;
};

/// Reaches the members of the client's types by name, also those that scripts don't see otherwise. Whoever passes
/// values also passes the name of each one's type, such as "int", and the value is converted to it before the call.
///
/// What can't be found, doesn't fit or fails throws, which a script gets as its error.
class LuaReflectionTool : public Singleton<LuaReflectionTool>
{
public:
    using Values = ScriptValue::List;
    using Names = std::vector<std::string>;
    using Type = const ScriptType*;

    /// Members are looked for in a type and its two nearest bases.
    static constexpr int32_t MAX_TYPE_LEVEL = 3;

    // --- types and their members. None when there is no such thing.

    Type GetType(const std::string& name) const { return ScriptTypes::Find(name); }
    std::shared_ptr<FieldInfo> GetField(Type type, const std::string& name) const;
    std::shared_ptr<FieldInfo> GetProperty(Type type, const std::string& name) const;
    /// Of the methods of that name in the first type that has any.
    std::shared_ptr<MethodInfo> GetMethodInfo(Type type, const std::string& name, int32_t index) const;

    Type GetTypeByMethodParm(const std::string& className, const std::string& method, int32_t index,
                             int32_t parameter) const;
    Type GetTypeByMethodReturn(const std::string& className, const std::string& method, int32_t index,
                               int32_t parameter) const;
    Type GetTypeByProperty(const std::string& className, const std::string& property) const;
    Type GetTypeByField(const std::string& className, const std::string& field) const;
    Type CreateListType(const std::string& className) const;
    Type CreateDictionaryType(const std::string& keyClass, const std::string& valueClass) const;
    /// The first member with that number.
    ScriptValue GetEnumMemberByInt(const std::string& enumeration, int32_t number) const;

    // --- conversion

    /// As ClientFunctionToLua::ConvertReturnValue does it; "nil" gives nothing.
    ScriptValue DealWithType(const ScriptValue& value, const std::string& typeName) const;
    /// One value for each name.
    Values DealWithTypes(const Values& values, const Names& typeNames) const;
    /// One for each value; the names of the generic types come first.
    Values DealWithTypesGenericAndNoneGeneric(const Values& values, const Names& genericNames,
                                              const Names& otherNames) const;

    // --- calls. Without an index there may be only one method of the name.

    ScriptValue CallStaticMethod(const std::string& className, const std::string& method, const Values& values,
                                 const Names& typeNames) const;
    ScriptValue CallStaticMethodOverload(const std::string& className, const std::string& method, int32_t index,
                                         const Values& values, const Names& typeNames) const;
    // Of the object in a static property or field of the class.
    ScriptValue CallInstanceMethod(const std::string& className, const std::string& holder, const std::string& method,
                                   bool isProperty, const Values& values, const Names& typeNames) const;
    ScriptValue CallInstanceMethodOverload(const std::string& className, const std::string& holder,
                                           const std::string& method, int32_t index, bool isProperty,
                                           const Values& values, const Names& typeNames) const;
    ScriptValue CallObjectMethod(const ScriptValue& object, const std::string& className, const std::string& method,
                                 const Values& values, const Names& typeNames) const;
    ScriptValue CallObjectMethodOverLoad(const ScriptValue& object, const std::string& className,
                                         const std::string& method, int32_t index, const Values& values,
                                         const Names& typeNames) const;
    ScriptValue CallObjectMethodByType(const ScriptValue& object, Type type, const std::string& method, int32_t index,
                                       const Values& values, const Names& typeNames) const;
    ScriptValue CallInstanceGenericMethod(const ScriptValue& object, const std::string& className,
                                          const std::string& method, const Values& values, const Names& genericNames,
                                          const Names& otherNames) const;
    ScriptValue CallInstanceGenericMethodOverload(const ScriptValue& object, const std::string& className,
                                                  const std::string& method, int32_t index, const Values& values,
                                                  const Names& genericNames, const Names& otherNames) const;
    ScriptValue CallStaticGenericMethod(const std::string& className, const std::string& method, const Values& values,
                                        const Names& genericNames, const Names& otherNames) const;
    ScriptValue CallStaticGenericMethodOverload(const std::string& className, const std::string& method, int32_t index,
                                                const Values& values, const Names& genericNames,
                                                const Names& otherNames) const;

    // --- objects

    ScriptValue GetInstance(const std::string& className, const std::string& property) const;
    ScriptValue GetStaticObject(const std::string& className, const std::string& member, bool isProperty,
                                const std::string& typeName) const;
    ScriptValue GetObjectProperty(const ScriptValue& object, const std::string& className, const std::string& member,
                                  bool isProperty, const std::string& typeName) const;
    void SetObjectProperty(const ScriptValue& object, const std::string& className, const std::string& member,
                           bool isProperty, const ScriptValue& value, const std::string& typeName) const;

    ScriptValue CreateObject(const std::string& className) const;
    ScriptValue CreateObjectByType(Type type) const;
    ScriptValue CreateObjectWithParm(const std::string& className, const Values& values, const Names& typeNames) const;
    ScriptValue CreateObjectByTypeWithParm(Type type, const Values& values, const Names& typeNames) const;

    /// An action that calls the function once, however often it runs.
    std::function<void()> LuafunctionToAction(ScriptValue::Function function) const;
};
