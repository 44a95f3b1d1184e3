/*
 * Names a node after its runtime class, demangled and then shortened.
 */
#include "guide/language/Node.h"

#include "engine/base/NameIndex.h"

#include <boost/core/demangle.hpp>

std::string GuideExp::Absyn::Node::ToString() const
{
    return std::string(SourceNames::Short(boost::core::demangle(typeid(*this).name())));
}
