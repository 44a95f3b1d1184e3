/*
 * Logs the id that a lookup did not find, together with the demangled name of the object's dynamic
 * class.
 */
#include "tables/IConfig.h"

#include "engine/base/Log.h"

#include <boost/core/demangle.hpp>
#include <typeinfo>

void Quillmere::IConfig::ReportMissing(const std::string& id) const
{
    engine::Log::Error("{} error id:{}", boost::core::demangle(typeid(*this).name()), id);
}
