/*
 * Implements the values that expressions compute with. The base class answers the typed readings
 * with exceptions and the kinds override what they support, so an operator simply asks for what it
 * needs and a wrong kind shows as a throw. Arithmetic and ordering stay with integers when both
 * operands are integers, and otherwise go through doubles. A function takes its arguments one at a
 * time; those for lazy parameters are wrapped in VLazy, which evaluates them when they are first
 * read.
 */
#include "guide/language/SemanticValue.h"

#include "util/IntEnumHelper.h"
#include "util/Numbers.h"

#include <cmath>

namespace GuideExp
{

// Also the argument that VFun::apply passes when a call has none.
const ValuePtr VUnit::instance = std::make_shared<VUnit>();

namespace
{

/// The other value, if it is of this kind.
template <class Kind>
const Kind* As(const SemanticValue& value)
{
    // The pointer form of the cast gives null for another kind instead of throwing, and the Equals
    // methods count on that.
    return dynamic_cast<const Kind*>(&value);
}

template <class T>
int32_t HashOf(const T& data)
{
    return static_cast<int32_t>(std::hash<T>()(data));
}

bool IsInteger(const SemanticValue& value)
{
    // Compares the address of the type object, not the value's class, so integers have to share
    // this one intTypeRep.
    return &value.getTypeRep() == PrimitiveTypeRep::intTypeRep.get();
}
bool IsText(const SemanticValue& value)
{
    return &value.getTypeRep() == PrimitiveTypeRep::stringTypeRep.get();
}

/// Reads a before b: the first that can't be read is the one that is told of.
template <class T>
struct Pair
{
    T a;
    T b;
};
Pair<double> Reals(const SemanticValue& a, const SemanticValue& b)
{
    // The braces matter: their elements are evaluated from left to right, while arguments of a
    // function call have no set order.
    return {a.getDouble(), b.getDouble()};
}

/// The integers are 64 bits wide, so that nothing overflows; the result is cut to 32.
template <class OfIntegers, class OfReals>
ValuePtr Compute(const SemanticValue& a, const SemanticValue& b, OfIntegers ofIntegers, OfReals ofReals)
{
    if (IsInteger(a) && IsInteger(b))
    {
        // 2147483647 + 1 is 2147483648 in 64 bits and becomes -2147483648 here. Even the largest
        // product, 2^62, fits before the cut.
        return VInt::Create(static_cast<int32_t>(ofIntegers(int64_t{a.getInt()}, int64_t{b.getInt()})));
    }
    // One operand that is no integer is enough to get here. Both are then asked for a double, and
    // a kind that has none throws.
    const Pair<double> reals = Reals(a, b);
    return VDouble::Create(ofReals(reals.a, reals.b));
}

template <class Comparison>
bool Compare(const SemanticValue& a, const SemanticValue& b, Comparison comparison)
{
    if (IsInteger(a) && IsInteger(b))
    {
        return comparison(a.getInt(), b.getInt());
    }
    const Pair<double> reals = Reals(a, b);
    // With NaN on either side the four orderings are all false, so !(a < b) doesn't mean a >= b.
    return comparison(reals.a, reals.b);
}

} // namespace

ValuePtr Closure::operator()(const HostObject* environment) const
{
    // An empty closure, such as interprete returns for a text that can't be compiled, throws here.
    return m_function ? (*m_function)(environment) : throw std::runtime_error("this can't be called");
}

const SemanticValue& Given(const ValuePtr& value)
{
    // The reference doesn't keep the value alive; the caller's pointer must. A temporary pointer
    // lasts to the end of the full expression, which is enough for Given(f(x)).getBool().
    return value ? *value : throw std::runtime_error("there is no value");
}

ValuePtr SemanticValue::Create(int32_t data)
{
    return VInt::Create(data);
}
ValuePtr SemanticValue::Create(double data)
{
    return VDouble::Create(data);
}
ValuePtr SemanticValue::Create(std::string data)
{
    return VString::Create(std::move(data));
}
ValuePtr SemanticValue::Create(std::shared_ptr<const HostObject> data)
{
    if (!data)
    {
        throw std::runtime_error("there is no object");
    }
    // Read before the call below, where data might be moved from before another argument could use
    // it.
    const HostType& type = data->Type();
    return VObject::Create(ObjectTypeRep::Create(type), std::move(data));
}

// This and the readings after it are the answers of a kind that doesn't override them.
int32_t SemanticValue::getInt() const
{
    throw BadTypeException(*this, *PrimitiveTypeRep::intTypeRep);
}
bool SemanticValue::getBool() const
{
    throw BadTypeException(*this, *PrimitiveTypeRep::boolTypeRep);
}
double SemanticValue::getDouble() const
{
    throw BadTypeException(*this, *PrimitiveTypeRep::doubleTypeRep);
}
const std::string& SemanticValue::getString() const
{
    throw BadTypeException(*this, *PrimitiveTypeRep::stringTypeRep);
}

const SemanticValue::Function& SemanticValue::getFun() const
{
    throw BadTypeException("{0} can not cast to function type", {ToString()});
}
int32_t SemanticValue::getEnumValue() const
{
    throw BadTypeException("{0} can not cast to enumeration type", {ToString()});
}
const SemanticValue::Collection& SemanticValue::getCollection() const
{
    throw BadTypeException("{0} can not cast to Collection type", {ToString()});
}
const HostObject& SemanticValue::getObj() const
{
    throw BadTypeException("{0} can not cast to Object type", {ToString()});
}
ValuePtr SemanticValue::apply(const HostObject*, const Arguments&) const
{
    throw BadTypeException("Can not apply non-function semantic value:{0}", {ToString()});
}
ValuePtr SemanticValue::project(const HostObject*, std::string_view selector) const
{
    throw BadTypeException("Can not project function: {0}.{1}", {ToString(), selector});
}
int32_t SemanticValue::Length() const
{
    throw BadTypeException("Can not apply Length to non-collection: {0}", {ToString()});
}
void SemanticValue::ForEach(const std::function<void(const ValuePtr&)>&, const std::function<void()>&) const
{
    throw BadTypeException("Can not apply ForEach to non-collection: {0}", {ToString()});
}

ValuePtr operator+(const SemanticValue& a, const SemanticValue& b)
{
    // Only two texts are joined. A text and a number go to Compute, which asks the text for a
    // double.
    return IsText(a) && IsText(b) ? VString::Create(a.getString() + b.getString())
                                  : Compute(a, b, std::plus<>(), std::plus<>());
}
ValuePtr operator-(const SemanticValue& a, const SemanticValue& b)
{
    return Compute(a, b, std::minus<>(), std::minus<>());
}
ValuePtr operator*(const SemanticValue& a, const SemanticValue& b)
{
    return Compute(a, b, std::multiplies<>(), std::multiplies<>());
}
ValuePtr operator/(const SemanticValue& a, const SemanticValue& b)
{
    // Integers are cut towards zero, so -7 / 2 is -3, and a zero divisor gives 0, where plain
    // division would be undefined. The 64 bits count here too: -2147483648 / -1 doesn't fit in 32.
    return Compute(
        a, b, [](int64_t x, int64_t y) { return y == 0 ? 0 : x / y; }, std::divides<>());
}
ValuePtr operator%(const SemanticValue& a, const SemanticValue& b)
{
    // For integers a zero divisor leaves x, which matches the 0 of the division: (x / y) * y + x %
    // y is still x. The sign is that of x, with fmod as well: -7 % 2 is -1.
    return Compute(
        a, b, [](int64_t x, int64_t y) { return y == 0 ? x : x % y; },
        [](double x, double y) { return std::fmod(x, y); });
}
ValuePtr operator-(const SemanticValue& a)
{
    // Widened first, because the negative of -2147483648 doesn't fit in 32 bits; the cut turns it
    // into -2147483648 again.
    return IsInteger(a) ? VInt::Create(static_cast<int32_t>(-int64_t{a.getInt()})) : VDouble::Create(-a.getDouble());
}
ValuePtr operator!(const SemanticValue& a)
{
    return VBool::Create(!a.getBool());
}

ValuePtr operator&(const SemanticValue& a, const SemanticValue& b)
{
    // Both operands are read before they are combined, so a right one that is no boolean throws
    // even when the left is false.
    const Pair<bool> read{a.getBool(), b.getBool()};
    return VBool::Create(read.a && read.b);
}
ValuePtr operator|(const SemanticValue& a, const SemanticValue& b)
{
    const Pair<bool> read{a.getBool(), b.getBool()};
    return VBool::Create(read.a || read.b);
}

bool operator<(const SemanticValue& a, const SemanticValue& b)
{
    return Compare(a, b, std::less<>());
}
bool operator<=(const SemanticValue& a, const SemanticValue& b)
{
    return Compare(a, b, std::less_equal<>());
}
bool operator>(const SemanticValue& a, const SemanticValue& b)
{
    return Compare(a, b, std::greater<>());
}
bool operator>=(const SemanticValue& a, const SemanticValue& b)
{
    return Compare(a, b, std::greater_equal<>());
}
bool AreEqual(const ValuePtr& a, const ValuePtr& b)
{
    // Two missing values are equal; a missing one and a present one are not.
    return a && b ? a->Equals(*b) : a == b;
}

bool VUnit::Equals(const SemanticValue& other) const
{
    return As<VUnit>(other) != nullptr;
}

bool VInt::Equals(const SemanticValue& other) const
{
    const VInt* same = As<VInt>(other);
    // Kinds aren't converted: a VInt 1 doesn't equal a VDouble 1.0.
    return same && same->v == v;
}

bool VBool::Equals(const SemanticValue& other) const
{
    const VBool* same = As<VBool>(other);
    return same && same->v == v;
}
std::string VBool::ToString() const
{
    return ToText(v);
}

bool VDouble::Equals(const SemanticValue& other) const
{
    const VDouble* same = As<VDouble>(other);
    // NaN doesn't even equal itself, while 0.0 and -0.0 are equal.
    return same && same->v == v;
}
int32_t VDouble::GetHashCode() const
{
    return HashOf(v);
}
std::string VDouble::ToString() const
{
    return ToText(v);
}

bool VString::Equals(const SemanticValue& other) const
{
    const VString* same = As<VString>(other);
    return same && same->v == v;
}
int32_t VString::GetHashCode() const
{
    return HashOf(v);
}

ValuePtr VFun::Create(std::shared_ptr<const FunTypeRep> type, Function funCode)
{
    return std::make_shared<VFun>(std::move(type), std::move(funCode));
}
int32_t VFun::GetHashCode() const
{
    // Hashes the address, so it stands for this object and not for what the function does.
    return HashOf(this);
}
std::string VFun::ToString() const
{
    return semType->ToString() + ":function";
}

ValuePtr VFun::apply(const HostObject* environment, const Arguments& arguments) const
{
    if (arguments.empty())
    {
        const ValuePtr result = code(VUnit::instance);
        // Called only for its exception when the function gave nothing.
        Given(result);
        return result;
    }
    // Needs a shared_ptr that owns this object, as Create makes one.
    ValuePtr result = shared_from_this();
    // A function of several parameters takes one and returns a function for the rest: f(a, b)
    // calls f with a, then the result with b.
    for (const DeferredArgument& argument : arguments)
    {
        // Asked anew in each turn, because the function at hand has its own parameter type. Unless
        // that is lazy, the argument is evaluated before the call.
        const bool isUnread = result->getTypeRep().getFunType().argType->isLazy();
        const ValuePtr value = isUnread ? VLazy::Create(argument, environment) : argument->Value()(environment);
        const ValuePtr function = std::exchange(result, nullptr); // lives until its call has returned
        result = function->getFun()(value);
        if (!Given(result).isFun())
        {
            // Arguments that are still left are not evaluated.
            break;
        }
    }
    return result;
}

// type has been moved from when index is worked out, so semType is used, which must therefore be
// declared before index.
VEnum::VEnum(std::shared_ptr<const EnumTypeRep> type, int32_t data)
    : semType(std::move(type)), data(data),
      index(EnumerationHelper::IntEnumHelper::getIndex(*semType->enumTy.members, data))
{
    // Throwing here means that a finished VEnum has a valid index.
    if (index < 0)
    {
        throw std::runtime_error("the enumeration has no such value");
    }
}
ValuePtr VEnum::Create(std::shared_ptr<const EnumTypeRep> type, int32_t data)
{
    return std::make_shared<VEnum>(std::move(type), data);
}
bool VEnum::Equals(const SemanticValue& other) const
{
    const VEnum* same = As<VEnum>(other);
    // It must be the same enumeration object too: equal places in two enumerations differ.
    return same && &same->semType->enumTy == &semType->enumTy && same->index == index;
}
std::string VEnum::ToString() const
{
    return semType->enumTy.members->Text(data);
}

VCollection::VCollection(std::shared_ptr<const CollectionTypeRep> type, std::shared_ptr<const Collection> data)
    : semType(std::move(type)), data(std::move(data))
{
}
ValuePtr VCollection::Create(std::shared_ptr<const CollectionTypeRep> type, std::shared_ptr<const Collection> data)
{
    return std::make_shared<VCollection>(std::move(type), std::move(data));
}
bool VCollection::Equals(const SemanticValue& other) const
{
    const VCollection* same = As<VCollection>(other);
    // Compares pointers, so two collections with equal elements still differ; the hash goes by the
    // pointer as well.
    return same && same->data == data;
}
int32_t VCollection::GetHashCode() const
{
    return HashOf(data);
}
std::string VCollection::ToString() const
{
    return FormatText("{0} elements", data->size());
}
void VCollection::ForEach(const std::function<void(const ValuePtr&)>& action, const std::function<void()>& empty) const
{
    if (data->empty())
    {
        // Called in place of the action, as the loop below has nothing to do then. It must be
        // callable: an empty std::function throws.
        empty();
    }
    for (const ValuePtr& element : *data)
    {
        action(element);
    }
}

VObject::VObject(std::shared_ptr<const ObjectTypeRep> type, std::shared_ptr<const HostObject> data)
    : semType(std::move(type)), data(std::move(data))
{
}
ValuePtr VObject::Create(std::shared_ptr<const ObjectTypeRep> type, std::shared_ptr<const HostObject> data)
{
    return std::make_shared<VObject>(std::move(type), std::move(data));
}
bool VObject::Equals(const SemanticValue& other) const
{
    const VObject* same = As<VObject>(other);
    // The same host object is what counts; the type objects aren't compared.
    return same && same->data == data;
}
int32_t VObject::GetHashCode() const
{
    return HashOf(data);
}
ValuePtr VObject::project(const HostObject*, std::string_view selector) const
{
    return data->Property(selector);
}

ValuePtr VLazy::Create(DeferredArgument data, const HostObject* environment)
{
    // Nothing is evaluated yet. The environment is used at the first reading and must live until
    // then.
    return std::make_shared<VLazy>(std::move(data), environment);
}
bool VLazy::Equals(const SemanticValue& other) const
{
    const VLazy* same = As<VLazy>(other);
    // Compares the arguments as passed, without evaluating either.
    return same && same->data == data;
}
int32_t VLazy::GetHashCode() const
{
    return HashOf(data);
}

ValuePtr VLazy::getValue() const
{
    if (!value)
    {
        // A value is kept, so the argument isn't evaluated again. After a null result or an
        // exception nothing is kept, and the next reading tries anew.
        value = data->Value()(env);
    }
    return value;
}
ValuePtr VLazy::ForceDeepEval() const
{
    // Goes on into the value, so a lazy value that yields another lazy one is resolved too.
    return Given(getValue()).ForceDeepEval();
}

ValuePtr VLazy::apply(const HostObject* environment, const Arguments& arguments) const
{
    // The stored environment yields the function, and the caller's serves for this call's
    // arguments.
    return Given(getValue()).apply(environment, arguments);
}
ValuePtr VLazy::project(const HostObject* environment, std::string_view selector) const
{
    return Given(getValue()).project(environment, selector);
}
void VLazy::ForEach(const std::function<void(const ValuePtr&)>& action, const std::function<void()>& empty) const
{
    Given(getValue()).ForEach(action, empty);
}

} // namespace GuideExp
