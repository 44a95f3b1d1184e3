/*
 * Lets scripts use the client's types by name: find members, convert values, call methods, read
 * and write fields, and create objects. The many public variants narrow down to a few helpers:
 * method calls end in Call, which picks the overload with FindMethod, and access to values goes
 * through FindField. Arguments are converted to the types the script names before they reach the
 * method. Failure has two forms: GetField, GetProperty and GetMethodInfo return null for a missing
 * member, while the calls and the reading or writing of values throw.
 */
#include "script/LuaReflectionTool.h"

#include "script/ClientFunctionToLua.h"
#include "script/ScriptClass.h"
#include "util/EnumNames.h"

#include <fmt/format.h>
#include <stdexcept>

namespace
{

using Type = const ScriptType*;
using Names = LuaReflectionTool::Names;
using Values = ScriptValue::List;

// Stands for "no index given". It is accepted where the name has a single overload.
constexpr int32_t OnlyOne = -1;

const ScriptType& TypeNamed(const std::string& name)
{
    const Type type = ScriptTypes::Find(name);
    // Throwing here lets the callers use the reference without a check of their own.
    return type ? *type : throw std::invalid_argument("there is no type " + name);
}

/// By full name alone.
ScriptType::Types GenericTypes(const Names& names)
{
    ScriptType::Types types;
    for (const std::string& name : names)
    {
        const ScriptType& type = TypeNamed(name);
        // The comparison refuses a type that was found under another spelling than its full name.
        // The pointers refer to the registered types, not to copies.
        types.push_back(type.name == name ? &type : throw std::invalid_argument("there is no type " + name));
    }
    return types;
}

const ScriptType::Method& FindMethod(const ScriptType& type, const std::string& name, int32_t index)
{
    const ScriptType::Overloads* const methods = type.FindMethods(name, LuaReflectionTool::MAX_TYPE_LEVEL);
    if (!methods)
    {
        throw std::invalid_argument(type.name + " has no " + name);
    }
    // With three overloads and no index the choice would be a guess, so it is refused; with one,
    // place 0 is taken below.
    if (index == OnlyOne && methods->size() > 1)
    {
        throw std::invalid_argument(fmt::format("{} has several {}: say which", type.name, name));
    }
    // Another negative index, such as -2, turns into a huge size_t here and fails the range check
    // below, so it ends in out_of_range as an index past the end does.
    const size_t place = index == OnlyOne ? 0 : static_cast<size_t>(index);
    return place < methods->size() ? (*methods)[place]
                                   : throw std::out_of_range(fmt::format("{} has no {} {}", type.name, name, index));
}

const ScriptType::Field& FindField(const ScriptType& type, const std::string& name, bool isProperty)
{
    const ScriptType::Field* const field = type.FindField(name, LuaReflectionTool::MAX_TYPE_LEVEL);
    // Fields and properties are found by the same search, so the kind has to match as well: a
    // property asked for as a field counts as missing.
    return field && field->isProperty == isProperty
               ? *field
               : throw std::invalid_argument(
                     fmt::format("{} has no {} {}", type.name, isProperty ? "property" : "field", name));
}

// A null object pointer means a static call. That differs from a pointer to an empty value, which
// still counts as a call on an object.
ScriptValue Call(const ScriptType& type, const std::string& name, int32_t index, const ScriptValue* object,
                 const Values& values, const ScriptType::Types& types = {})
{
    const ScriptType::Method& method = FindMethod(type, name, index);
    // The way of calling must fit the method on both counts. A static method with an object gives
    // true != false and is refused; so is a generic method without type arguments, or a plain one
    // with them.
    if (method.isStatic != !object || method.isGeneric != !types.empty())
    {
        throw std::invalid_argument(fmt::format("{}.{} is called in another way", type.name, name));
    }
    return method.call(object ? ScriptInstance::Present(*object) : ScriptValue(), values, types);
}

// The counterpart of FindField that doesn't throw: a null type, an unknown name or the wrong kind
// gives null. The result points into the type's own description, so it is valid as long as that
// stands.
std::shared_ptr<FieldInfo> FindMember(Type type, const std::string& name, bool isProperty)
{
    const ScriptType::Field* const field = type ? type->FindField(name, LuaReflectionTool::MAX_TYPE_LEVEL) : nullptr;
    return field && field->isProperty == isProperty ? std::make_shared<FieldInfo>(FieldInfo{name, field}) : nullptr;
}

} // namespace

std::shared_ptr<FieldInfo> LuaReflectionTool::GetField(Type type, const std::string& name) const
{
    return FindMember(type, name, false);
}

std::shared_ptr<FieldInfo> LuaReflectionTool::GetProperty(Type type, const std::string& name) const
{
    return FindMember(type, name, true);
}

std::shared_ptr<MethodInfo> LuaReflectionTool::GetMethodInfo(Type type, const std::string& name, int32_t index) const
{
    const ScriptType::Overloads* const methods = type ? type->FindMethods(name, MAX_TYPE_LEVEL) : nullptr;
    // The index must be given here: -1 isn't taken as "the one overload" but gives null. The sign
    // is tested before the cast, which would otherwise make a large number of it.
    if (!methods || index < 0 || static_cast<size_t>(index) >= methods->size())
    {
        return nullptr;
    }
    // Holds the address of the overload within the type's list, so that list must not be moved or
    // changed while the result is in use.
    return std::make_shared<MethodInfo>(MethodInfo{name, &(*methods)[index]});
}

Type LuaReflectionTool::GetTypeByMethodParm(const std::string& className, const std::string& method, int32_t index,
                                            int32_t parameter) const
{
    // Parameters are stored as functions that return the type, hence the call at the end. A
    // parameter number out of range, negative ones included, makes at() throw out_of_range.
    return FindMethod(TypeNamed(className), method, index).parameters.at(parameter)();
}

Type LuaReflectionTool::GetTypeByMethodReturn(const std::string& className, const std::string& method, int32_t index,
                                              int32_t) const
{
    const ScriptType::Getter result = FindMethod(TypeNamed(className), method, index).result;
    // A method without a result has no getter, and calling an empty one has to be avoided; the
    // script gets null.
    return result ? result() : nullptr;
}

Type LuaReflectionTool::GetTypeByProperty(const std::string& className, const std::string& property) const
{
    // Unlike GetProperty, this throws for an unknown type or property, because FindField has to
    // return a reference.
    return FindField(TypeNamed(className), property, true).type();
}

Type LuaReflectionTool::GetTypeByField(const std::string& className, const std::string& field) const
{
    return FindField(TypeNamed(className), field, false).type();
}

Type LuaReflectionTool::CreateListType(const std::string& className) const
{
    return ScriptTypes::ListOf(TypeNamed(className));
}

Type LuaReflectionTool::CreateDictionaryType(const std::string& keyClass, const std::string& valueClass) const
{
    return ScriptTypes::DictionaryOf(TypeNamed(keyClass), TypeNamed(valueClass));
}

ScriptValue LuaReflectionTool::GetEnumMemberByInt(const std::string& enumeration, int32_t number) const
{
    const Type type = GetType(enumeration);
    // The answer is the number itself, given when the enumeration has a name for it; a number
    // without one gives an empty value.
    return type && type->values && type->values->Name(number) ? ScriptValue(number) : ScriptValue();
}

ScriptValue LuaReflectionTool::DealWithType(const ScriptValue& value, const std::string& typeName) const
{
    // The type name "nil" drops the value, whatever it was, and passes an empty one on.
    return typeName == "nil" ? ScriptValue() : ClientFunctionToLua::ConvertReturnValue(value, typeName);
}

Values LuaReflectionTool::DealWithTypes(const Values& values, const Names& typeNames) const
{
    Values converted;
    // The names set the length of the result. One value with two names gives two entries, the
    // second converted from an empty value; values beyond the last name are left out.
    for (size_t i = 0; i < typeNames.size(); ++i)
    {
        converted.push_back(DealWithType(i < values.size() ? values[i] : ScriptValue(), typeNames[i]));
    }
    return converted;
}

Values LuaReflectionTool::DealWithTypesGenericAndNoneGeneric(const Values& values, const Names& genericNames,
                                                             const Names& otherNames) const
{
    // The generic names describe the first values and the other names those after them. With one
    // generic name and one other, value 0 is converted to the generic type and value 1 to the
    // other.
    Names all = genericNames;
    all.insert(all.end(), otherNames.begin(), otherNames.end());
    if (all.size() < values.size())
    {
        throw std::invalid_argument("every value needs the name of its type");
    }
    // Surplus names are cut off so that DealWithTypes adds no empty values. Two generic names with
    // one value leave one name for converting, while the method still gets both as type arguments.
    all.resize(values.size());
    return DealWithTypes(values, all);
}

ScriptValue LuaReflectionTool::CallStaticMethod(const std::string& className, const std::string& method,
                                                const Values& values, const Names& typeNames) const
{
    return CallStaticMethodOverload(className, method, OnlyOne, values, typeNames);
}

ScriptValue LuaReflectionTool::CallStaticMethodOverload(const std::string& className, const std::string& method,
                                                        int32_t index, const Values& values,
                                                        const Names& typeNames) const
{
    // The null pointer marks the call as static, so Call refuses a method that needs an object.
    return Call(TypeNamed(className), method, index, nullptr, DealWithTypes(values, typeNames));
}

ScriptValue LuaReflectionTool::CallInstanceMethod(const std::string& className, const std::string& holder,
                                                  const std::string& method, bool isProperty, const Values& values,
                                                  const Names& typeNames) const
{
    return CallInstanceMethodOverload(className, holder, method, OnlyOne, isProperty, values, typeNames);
}

ScriptValue LuaReflectionTool::CallInstanceMethodOverload(const std::string& className, const std::string& holder,
                                                          const std::string& method, int32_t index, bool isProperty,
                                                          const Values& values, const Names& typeNames) const
{
    // The object is read from a static member of the class, as with a single shared instance, and
    // the method is then looked up in that same class. A holder that isn't static makes this
    // throw.
    const ScriptValue object = GetStaticObject(className, holder, isProperty, {});
    return CallObjectMethodOverLoad(object, className, method, index, values, typeNames);
}

ScriptValue LuaReflectionTool::CallObjectMethod(const ScriptValue& object, const std::string& className,
                                                const std::string& method, const Values& values,
                                                const Names& typeNames) const
{
    return CallObjectMethodOverLoad(object, className, method, OnlyOne, values, typeNames);
}

ScriptValue LuaReflectionTool::CallObjectMethodOverLoad(const ScriptValue& object, const std::string& className,
                                                        const std::string& method, int32_t index, const Values& values,
                                                        const Names& typeNames) const
{
    return CallObjectMethodByType(object, &TypeNamed(className), method, index, values, typeNames);
}

ScriptValue LuaReflectionTool::CallObjectMethodByType(const ScriptValue& object, Type type, const std::string& method,
                                                      int32_t index, const Values& values, const Names& typeNames) const
{
    // Here the type comes as a pointer from outside and may be null, for instance from
    // GetTypeByMethodReturn. The variants with a class name have been through TypeNamed and can't
    // bring null.
    return Call(type ? *type : throw std::invalid_argument("no type"), method, index, &object,
                DealWithTypes(values, typeNames));
}

ScriptValue LuaReflectionTool::CallInstanceGenericMethod(const ScriptValue& object, const std::string& className,
                                                         const std::string& method, const Values& values,
                                                         const Names& genericNames, const Names& otherNames) const
{
    return CallInstanceGenericMethodOverload(object, className, method, OnlyOne, values, genericNames, otherNames);
}

ScriptValue LuaReflectionTool::CallInstanceGenericMethodOverload(const ScriptValue& object,
                                                                 const std::string& className,
                                                                 const std::string& method, int32_t index,
                                                                 const Values& values, const Names& genericNames,
                                                                 const Names& otherNames) const
{
    // The generic names serve twice, for converting the leading values and as the method's type
    // arguments. They can't be empty, because Call then takes the call for a plain one and refuses
    // the generic method.
    return Call(TypeNamed(className), method, index, &object,
                DealWithTypesGenericAndNoneGeneric(values, genericNames, otherNames), GenericTypes(genericNames));
}

ScriptValue LuaReflectionTool::CallStaticGenericMethod(const std::string& className, const std::string& method,
                                                       const Values& values, const Names& genericNames,
                                                       const Names& otherNames) const
{
    return CallStaticGenericMethodOverload(className, method, OnlyOne, values, genericNames, otherNames);
}

ScriptValue LuaReflectionTool::CallStaticGenericMethodOverload(const std::string& className, const std::string& method,
                                                               int32_t index, const Values& values,
                                                               const Names& genericNames, const Names& otherNames) const
{
    // The same double use of the generic names as in the instance variant, but with a null pointer
    // in place of the object.
    return Call(TypeNamed(className), method, index, nullptr,
                DealWithTypesGenericAndNoneGeneric(values, genericNames, otherNames), GenericTypes(genericNames));
}

ScriptValue LuaReflectionTool::GetInstance(const std::string& className, const std::string& property) const
{
    return GetStaticObject(className, property, true, {});
}

ScriptValue LuaReflectionTool::GetStaticObject(const std::string& className, const std::string& member, bool isProperty,
                                               const std::string& typeName) const
{
    const ScriptType::Field& field = FindField(TypeNamed(className), member, isProperty);
    // The getter runs without an object here, so the member has to be static; this is checked
    // before it is called.
    return field.isStatic ? DealWithType(field.get({}), typeName)
                          : throw std::invalid_argument(member + " is not static");
}

ScriptValue LuaReflectionTool::GetObjectProperty(const ScriptValue& object, const std::string& className,
                                                 const std::string& member, bool isProperty,
                                                 const std::string& typeName) const
{
    // The value is read from the object first and then converted to the type the script asked for,
    // so the type name describes the result and not the member.
    return DealWithType(FindField(TypeNamed(className), member, isProperty).get(ScriptInstance::Present(object)),
                        typeName);
}

void LuaReflectionTool::SetObjectProperty(const ScriptValue& object, const std::string& className,
                                          const std::string& member, bool isProperty, const ScriptValue& value,
                                          const std::string& typeName) const
{
    const ScriptType::Field& field = FindField(TypeNamed(className), member, isProperty);
    // A member that can't be written has no setter, and calling the empty function would fail with
    // a less telling error. The value is converted before the setter gets it.
    field.set ? field.set(ScriptInstance::Present(object), DealWithType(value, typeName))
              : throw std::invalid_argument(member + " can't be set");
}

ScriptValue LuaReflectionTool::CreateObject(const std::string& className) const
{
    return CreateObjectByType(&TypeNamed(className));
}

ScriptValue LuaReflectionTool::CreateObjectByType(Type type) const
{
    // Creation without arguments is the general case with two empty lists, so lists and
    // dictionaries are handled there as well.
    return CreateObjectByTypeWithParm(type, {}, {});
}

ScriptValue LuaReflectionTool::CreateObjectWithParm(const std::string& className, const Values& values,
                                                    const Names& typeNames) const
{
    return CreateObjectByTypeWithParm(&TypeNamed(className), values, typeNames);
}

ScriptValue LuaReflectionTool::CreateObjectByTypeWithParm(Type type, const Values& values, const Names& typeNames) const
{
    // A type with a key becomes an empty set of pairs, and one with just an element type an empty
    // list. The key is tested first, so it decides when a type has both. Arguments are passed over
    // in these two cases.
    if (type && type->key)
    {
        return ScriptPairs();
    }
    if (type && type->element)
    {
        return Values();
    }
    // A null type skips the two cases above and ends here, together with types that have no
    // constructor.
    if (!type || type->constructors.empty())
    {
        throw std::invalid_argument("no object of this type can be made");
    }
    // The whole set of constructors is handed over, since the script gives no index to choose one
    // by.
    return ScriptTypes::Call(type->constructors, {}, DealWithTypes(values, typeNames));
}

std::function<void()> LuaReflectionTool::LuafunctionToAction(ScriptValue::Function function) const
{
    // The shared pointer makes copies of the action use one function, so it runs once in total and
    // not once for a copy.
    return [once = std::make_shared<ScriptValue::Function>(std::move(function))]
    {
        // The function is taken out before it is called. If it triggers the action again, that
        // inner call finds nothing and does nothing; the function is released when this block
        // ends.
        if (const ScriptValue::Function call = std::exchange(*once, {}))
        {
            call({});
        }
    };
}
