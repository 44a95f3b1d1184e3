#pragma once

#include "functional/Lazy.h"
#include "guide/language/TypeRep.h"

#include <cstdint>
#include <forward_list>
#include <functional>
#include <memory>
#include <string>
#include <string_view>
#include <type_traits>
#include <vector>

namespace GuideExp
{

/// What an expression gives; none is "no value": a property that doesn't exist, a text that failed.
using ValuePtr = std::shared_ptr<const SemanticValue>;

/// An object of the client whose properties expressions can read: player.level.
class HostObject
{
public:
    virtual ~HostObject() = default;
    virtual const HostType& Type() const = 0;
    /// No value when there is no property of exactly this name.
    virtual ValuePtr Property(std::string_view name) const = 0;
};

/// A compiled expression, to be called with the object that it is about. Copies share it. An empty one stands for an
/// expression that can't be called. Throws what goes wrong on the way.
class Closure
{
public:
    using Function = std::function<ValuePtr(const HostObject* environment)>;

    Closure() = default;
    Closure(Function function) : m_function(std::make_shared<const Function>(std::move(function))) {}

    explicit operator bool() const { return m_function != nullptr; }
    ValuePtr operator()(const HostObject* environment) const;

private:
    std::shared_ptr<const Function> m_function;
};

/// An argument is compiled when it is first read, if ever.
using DeferredArgument = std::shared_ptr<const FP::Lazy<Closure>>;
using Arguments = std::forward_list<DeferredArgument>;

/// A value of the guide's expressions. What a kind of value can't do throws a BadTypeException.
class SemanticValue : public std::enable_shared_from_this<SemanticValue>
{
public:
    using Function = std::function<ValuePtr(const ValuePtr& argument)>;
    using Collection = std::vector<ValuePtr>;

    virtual ~SemanticValue() = default;

    /// The value of something of the client.
    static ValuePtr Create(std::same_as<bool> auto data);
    static ValuePtr Create(int32_t data);
    static ValuePtr Create(double data);
    static ValuePtr Create(std::string data);
    static ValuePtr Create(std::shared_ptr<const HostObject> data);
    template <NamedEnum E>
    static ValuePtr Create(E data);

    virtual const TypeRep& getTypeRep() const = 0;
    /// Only within one kind: the integer 1 is not the real number 1.0.
    virtual bool Equals(const SemanticValue& other) const = 0;
    virtual int32_t GetHashCode() const = 0;
    virtual std::string ToString() const = 0;

    virtual int32_t getInt() const;
    virtual bool getBool() const;
    virtual double getDouble() const;
    virtual const std::string& getString() const;
    virtual const Function& getFun() const;
    virtual int32_t getEnumValue() const;
    virtual const Collection& getCollection() const;
    virtual const HostObject& getObj() const;
    /// Any of these readings, by the type that the client wants.
    template <class T>
    T GetValueType() const;
    /// The object, which has to be of this class.
    template <class T>
    const T& GetReferenceType() const;

    /// Itself, or what a value that wasn't read yet gives.
    virtual ValuePtr getValue() const { return shared_from_this(); }
    /// The same until nothing is left to read.
    virtual ValuePtr ForceDeepEval() const { return shared_from_this(); }

    virtual ValuePtr apply(const HostObject* environment, const Arguments& arguments) const;
    virtual ValuePtr project(const HostObject* environment, std::string_view selector) const;

    virtual int32_t Length() const;
    /// The second action runs when there is no element.
    virtual void ForEach(const std::function<void(const ValuePtr&)>& action, const std::function<void()>& empty) const;

    bool isPrimitive() const { return getTypeRep().isPrimitive(); }
    bool isEnum() const { return getTypeRep().isEnum(); }
    bool isFun() const { return getTypeRep().isFun(); }
    bool isCollection() const { return getTypeRep().isCollection(); }
    bool isObj() const { return getTypeRep().isObj(); }
    bool isLazy() const { return getTypeRep().isLazy(); }
};

/// The value itself; throws for no value.
const SemanticValue& Given(const ValuePtr& value);

// Two integers give an integer, which wraps around; two texts can be joined; all others are real numbers.
ValuePtr operator+(const SemanticValue& a, const SemanticValue& b);
ValuePtr operator-(const SemanticValue& a, const SemanticValue& b);
ValuePtr operator*(const SemanticValue& a, const SemanticValue& b);
/// Integers: by 0 it is 0.
ValuePtr operator/(const SemanticValue& a, const SemanticValue& b);
/// With the sign of a. Integers: by 0 it is a.
ValuePtr operator%(const SemanticValue& a, const SemanticValue& b);
ValuePtr operator-(const SemanticValue& a);
ValuePtr operator!(const SemanticValue& a);
// Both sides are read, whatever the first one is.
ValuePtr operator&(const SemanticValue& a, const SemanticValue& b);
ValuePtr operator|(const SemanticValue& a, const SemanticValue& b);
bool operator<(const SemanticValue& a, const SemanticValue& b);
bool operator<=(const SemanticValue& a, const SemanticValue& b);
bool operator>(const SemanticValue& a, const SemanticValue& b);
bool operator>=(const SemanticValue& a, const SemanticValue& b);
/// No value is equal to no value, and to nothing else.
bool AreEqual(const ValuePtr& a, const ValuePtr& b);

/// What a function gives that has nothing to tell.
class VUnit : public SemanticValue
{
public:
    static const ValuePtr instance;
    static ValuePtr Create() { return instance; }

    const TypeRep& getTypeRep() const override { return *PrimitiveTypeRep::voidTypeRep; }
    bool Equals(const SemanticValue& other) const override;
    int32_t GetHashCode() const override { return 0; }
    std::string ToString() const override { return "VUnit"; }
};

class VInt : public SemanticValue
{
public:
    explicit VInt(int32_t v) : v(v) {}
    static ValuePtr Create(int32_t v) { return std::make_shared<VInt>(v); }

    const TypeRep& getTypeRep() const override { return *PrimitiveTypeRep::intTypeRep; }
    bool Equals(const SemanticValue& other) const override;
    int32_t GetHashCode() const override { return v; }
    std::string ToString() const override { return std::to_string(v); }
    int32_t getInt() const override { return v; }
    double getDouble() const override { return v; }

private:
    int32_t v;
};

class VBool : public SemanticValue
{
public:
    explicit VBool(bool v) : v(v) {}
    static ValuePtr Create(bool v) { return std::make_shared<VBool>(v); }

    const TypeRep& getTypeRep() const override { return *PrimitiveTypeRep::boolTypeRep; }
    bool Equals(const SemanticValue& other) const override;
    int32_t GetHashCode() const override { return v; }
    std::string ToString() const override;
    bool getBool() const override { return v; }

private:
    bool v;
};

class VDouble : public SemanticValue
{
public:
    explicit VDouble(double v) : v(v) {}
    static ValuePtr Create(double v) { return std::make_shared<VDouble>(v); }

    const TypeRep& getTypeRep() const override { return *PrimitiveTypeRep::doubleTypeRep; }
    bool Equals(const SemanticValue& other) const override;
    int32_t GetHashCode() const override;
    std::string ToString() const override;
    double getDouble() const override { return v; }

private:
    double v;
};

class VString : public SemanticValue
{
public:
    explicit VString(std::string v) : v(std::move(v)) {}
    static ValuePtr Create(std::string v) { return std::make_shared<VString>(std::move(v)); }

    const TypeRep& getTypeRep() const override { return *PrimitiveTypeRep::stringTypeRep; }
    bool Equals(const SemanticValue& other) const override;
    int32_t GetHashCode() const override;
    std::string ToString() const override { return v; }
    const std::string& getString() const override { return v; }

private:
    std::string v;
};

/// Equal only to itself.
class VFun : public SemanticValue
{
public:
    VFun(std::shared_ptr<const FunTypeRep> type, Function code) : semType(std::move(type)), code(std::move(code)) {}
    static ValuePtr Create(std::shared_ptr<const FunTypeRep> type, Function funCode);

    const TypeRep& getTypeRep() const override { return *semType; }
    bool Equals(const SemanticValue& other) const override { return this == &other; }
    int32_t GetHashCode() const override;
    std::string ToString() const override;
    const Function& getFun() const override { return code; }
    /// Takes one argument after the other until something comes back that is no function; the rest is never read.
    ValuePtr apply(const HostObject* environment, const Arguments& arguments) const override;

private:
    std::shared_ptr<const FunTypeRep> semType;
    Function code;
};

class VEnum : public SemanticValue
{
public:
    /// Throws for a number that is no value of the enumeration.
    VEnum(std::shared_ptr<const EnumTypeRep> type, int32_t data);
    static ValuePtr Create(std::shared_ptr<const EnumTypeRep> type, int32_t data);

    const TypeRep& getTypeRep() const override { return *semType; }
    bool Equals(const SemanticValue& other) const override;
    int32_t GetHashCode() const override { return data; }
    std::string ToString() const override;
    int32_t getEnumValue() const override { return data; }

private:
    std::shared_ptr<const EnumTypeRep> semType;
    int32_t data;
    int32_t index;
};

/// Equal when they hold the very same collection.
class VCollection : public SemanticValue
{
public:
    VCollection(std::shared_ptr<const CollectionTypeRep> type, std::shared_ptr<const Collection> data);
    static ValuePtr Create(std::shared_ptr<const CollectionTypeRep> type, std::shared_ptr<const Collection> data);

    const TypeRep& getTypeRep() const override { return *semType; }
    bool Equals(const SemanticValue& other) const override;
    int32_t GetHashCode() const override;
    std::string ToString() const override;
    const Collection& getCollection() const override { return *data; }
    int32_t Length() const override { return static_cast<int32_t>(data->size()); }
    void ForEach(const std::function<void(const ValuePtr&)>& action, const std::function<void()>& empty) const override;

private:
    std::shared_ptr<const CollectionTypeRep> semType;
    std::shared_ptr<const Collection> data;
};

/// Equal when they hold the very same object.
class VObject : public SemanticValue
{
public:
    VObject(std::shared_ptr<const ObjectTypeRep> type, std::shared_ptr<const HostObject> data);
    static ValuePtr Create(std::shared_ptr<const ObjectTypeRep> type, std::shared_ptr<const HostObject> data);

    const TypeRep& getTypeRep() const override { return *semType; }
    bool Equals(const SemanticValue& other) const override;
    int32_t GetHashCode() const override;
    std::string ToString() const override { return semType->objType.name; }
    const HostObject& getObj() const override { return *data; }
    ValuePtr project(const HostObject* environment, std::string_view selector) const override;

private:
    std::shared_ptr<const ObjectTypeRep> semType;
    std::shared_ptr<const HostObject> data;
};

/// An argument that wasn't read yet. It is read by the first who needs it, and stays a value of its own type.
class VLazy : public SemanticValue
{
public:
    VLazy(DeferredArgument data, const HostObject* environment) : data(std::move(data)), env(environment) {}
    static ValuePtr Create(DeferredArgument data, const HostObject* environment);

    const TypeRep& getTypeRep() const override { return *LazyTypeRep::instance; }
    bool Equals(const SemanticValue& other) const override;
    int32_t GetHashCode() const override;
    std::string ToString() const override { return "VLazy"; }

    int32_t getInt() const override { return Given(getValue()).getInt(); }
    bool getBool() const override { return Given(getValue()).getBool(); }
    double getDouble() const override { return Given(getValue()).getDouble(); }
    const std::string& getString() const override { return Given(getValue()).getString(); }
    const Function& getFun() const override { return Given(getValue()).getFun(); }
    int32_t getEnumValue() const override { return Given(getValue()).getEnumValue(); }
    const Collection& getCollection() const override { return Given(getValue()).getCollection(); }
    const HostObject& getObj() const override { return Given(getValue()).getObj(); }
    ValuePtr getValue() const override;
    ValuePtr ForceDeepEval() const override;
    ValuePtr apply(const HostObject* environment, const Arguments& arguments) const override;
    ValuePtr project(const HostObject* environment, std::string_view selector) const override;
    int32_t Length() const override { return Given(getValue()).Length(); }
    void ForEach(const std::function<void(const ValuePtr&)>& action, const std::function<void()>& empty) const override;

private:
    DeferredArgument data;
    const HostObject* env;
    mutable ValuePtr value;
};

template <class T>
T SemanticValue::GetValueType() const
{
    if constexpr (std::is_same_v<T, bool>)
    {
        return getBool();
    }
    else if constexpr (std::is_enum_v<T>)
    {
        return static_cast<T>(getEnumValue());
    }
    else if constexpr (std::is_integral_v<T>)
    {
        return getInt();
    }
    else if constexpr (std::is_floating_point_v<T>)
    {
        return static_cast<T>(getDouble());
    }
    else
    {
        return getString();
    }
}

template <class T>
const T& SemanticValue::GetReferenceType() const
{
    const T* object = isObj() || isLazy() ? dynamic_cast<const T*>(&getObj()) : nullptr;
    return object ? *object : throw BadTypeException("can not cast to type:{0}", {HostTypeOf<T>().name});
}

ValuePtr SemanticValue::Create(std::same_as<bool> auto data)
{
    return VBool::Create(data);
}

template <NamedEnum E>
ValuePtr SemanticValue::Create(E data)
{
    return VEnum::Create(EnumTypeRep::Create(HostTypeOf<E>()), static_cast<int32_t>(data));
}

} // namespace GuideExp
