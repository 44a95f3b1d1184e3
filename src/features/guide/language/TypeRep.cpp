#include "guide/language/TypeRep.h"

#include "guide/language/SemanticValue.h"

#include <boost/core/demangle.hpp>

namespace GuideExp
{

const TypePtr PrimitiveTypeRep::intTypeRep = Make("Int32");
const TypePtr PrimitiveTypeRep::doubleTypeRep = Make("Double");
const TypePtr PrimitiveTypeRep::boolTypeRep = Make("Boolean");
const TypePtr PrimitiveTypeRep::stringTypeRep = Make("String");
const TypePtr PrimitiveTypeRep::voidTypeRep = Make("Empty");
const TypePtr LazyTypeRep::instance = std::make_shared<LazyTypeRep>();

HostType::HostType(const std::type_info& type, const EnumNames* members)
    : name(boost::core::demangle(type.name())), members(members)
{
}

const FunTypeRep& TypeRep::getFunType() const
{
    throw BadTypeException("getFunType failed: Not Function Type:{0}", {ToString()});
}

std::string PrimitiveTypeRep::ToString() const
{
    return FormatText("[PrimitiveTypeRep:{0}]", ty);
}

std::shared_ptr<const FunTypeRep> FunTypeRep::Create(TypePtr argt, TypePtr result)
{
    return std::make_shared<FunTypeRep>(std::move(argt), std::move(result));
}

std::string FunTypeRep::ToString() const
{
    return FormatText("[FunTypeRep:{0}=>{1}]", argType->ToString(), resultType->ToString());
}

std::shared_ptr<const CollectionTypeRep> CollectionTypeRep::Create(TypePtr elemTy)
{
    return std::make_shared<CollectionTypeRep>(std::move(elemTy));
}

EnumTypeRep::EnumTypeRep(const HostType& ty) : enumTy(ty)
{
    if (!ty.members)
    {
        throw BadTypeException("{0} is not an enmumeration", {ty.name});
    }
}

std::shared_ptr<const EnumTypeRep> EnumTypeRep::Create(const HostType& ty)
{
    return std::make_shared<EnumTypeRep>(ty);
}

std::string EnumTypeRep::ToString() const
{
    return FormatText("[EnumTypeRep:{0}]", enumTy.name);
}

std::shared_ptr<const ObjectTypeRep> ObjectTypeRep::Create(const HostType& ty)
{
    return std::make_shared<ObjectTypeRep>(ty);
}

std::string ObjectTypeRep::ToString() const
{
    return FormatText("[ObjectTypeRep:{0}]", objType.name);
}

BadTypeException::BadTypeException(std::string_view text, std::initializer_list<FormatValue> values)
    : std::runtime_error(FormatText(text, values))
{
}

BadTypeException::BadTypeException(const SemanticValue& value, const TypeRep& target)
    : BadTypeException("SemanticValue type cast error: Can not cast from {0} to {1}",
                       {value.getTypeRep().ToString(), target.ToString()})
{
}

} // namespace GuideExp
