#pragma once

#include "util/EnumNames.h"
#include "util/Format.h"

#include <initializer_list>
#include <memory>
#include <stdexcept>
#include <string>
#include <string_view>
#include <typeinfo>

namespace GuideExp
{

class FunTypeRep;
class SemanticValue;

/// A class or enumeration of the client, as expressions know it. There is one object for each: compare addresses.
struct HostType
{
    explicit HostType(const std::type_info& type, const EnumNames* members = nullptr);

    std::string name;
    const EnumNames* members; // of an enumeration
};

template <class T>
const HostType& HostTypeOf()
{
    if constexpr (NamedEnum<T>)
    {
        static const HostType type(typeid(T), &EnumNamesOf<T>());
        return type;
    }
    else
    {
        static const HostType type(typeid(T));
        return type;
    }
}

/// The type of a value. Two types are the same if their addresses are equal, whatever they describe.
class TypeRep
{
public:
    virtual ~TypeRep() = default;

    virtual std::string ToString() const = 0;
    virtual bool isPrimitive() const { return false; }
    virtual bool isEnum() const { return false; }
    virtual bool isFun() const { return false; }
    virtual bool isCollection() const { return false; }
    virtual bool isObj() const { return false; }
    virtual bool isLazy() const { return false; }
    /// Itself; throws for anything but a function's type.
    virtual const FunTypeRep& getFunType() const;
};
using TypePtr = std::shared_ptr<const TypeRep>;

class PrimitiveTypeRep : public TypeRep
{
public:
    // There are no others.
    static const TypePtr intTypeRep;
    static const TypePtr doubleTypeRep;
    static const TypePtr boolTypeRep;
    static const TypePtr stringTypeRep;
    static const TypePtr voidTypeRep; // also the parameter of a function that takes nothing

    std::string ToString() const override;
    bool isPrimitive() const override { return true; }

private:
    explicit PrimitiveTypeRep(std::string_view ty) : ty(ty) {}
    static TypePtr Make(std::string_view ty) { return TypePtr(new PrimitiveTypeRep(ty)); }

    std::string_view ty;
};

/// A function of one parameter. One of several gives, for the first argument, a function of the others.
class FunTypeRep : public TypeRep
{
public:
    FunTypeRep(TypePtr argType, TypePtr resultType) : argType(std::move(argType)), resultType(std::move(resultType)) {}
    static std::shared_ptr<const FunTypeRep> Create(TypePtr argt, TypePtr result);

    std::string ToString() const override;
    bool isFun() const override { return true; }
    const FunTypeRep& getFunType() const override { return *this; }

    const TypePtr argType;
    const TypePtr resultType; // tells readers; what a call goes on with is up to the value that came back
};

/// Of a parameter that takes its argument unread, and of every value that hasn't been read yet.
class LazyTypeRep : public TypeRep
{
public:
    static const TypePtr instance;

    std::string ToString() const override { return "[LazyTypeRep]"; }
    bool isLazy() const override { return true; }
};

class CollectionTypeRep : public TypeRep
{
public:
    explicit CollectionTypeRep(TypePtr elemType) : elemType(std::move(elemType)) {}
    static std::shared_ptr<const CollectionTypeRep> Create(TypePtr elemTy);

    std::string ToString() const override { return "[CollectionTypeRep]"; }
    bool isCollection() const override { return true; }

    const TypePtr elemType;
};

class EnumTypeRep : public TypeRep
{
public:
    /// Throws when the type is no enumeration.
    explicit EnumTypeRep(const HostType& ty);
    static std::shared_ptr<const EnumTypeRep> Create(const HostType& ty);

    std::string ToString() const override;
    bool isEnum() const override { return true; }

    const HostType& enumTy;
};

class ObjectTypeRep : public TypeRep
{
public:
    explicit ObjectTypeRep(const HostType& ty) : objType(ty) {}
    static std::shared_ptr<const ObjectTypeRep> Create(const HostType& ty);

    std::string ToString() const override;
    bool isObj() const override { return true; }

    const HostType& objType;
};

/// A value is of another type than its use asks for.
class BadTypeException : public std::runtime_error
{
public:
    /// The text has places {0}, {1}, ...
    BadTypeException(std::string_view text, std::initializer_list<FormatValue> values);
    BadTypeException(const SemanticValue& value, const TypeRep& target);
};

} // namespace GuideExp
