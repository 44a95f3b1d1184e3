#pragma once

#include "engine/base/Log.h"

#include <string_view>

/// Calls the function. What it throws is logged with what was being done, and goes no further; false then.
template <class F>
bool SafeRun(std::string_view doing, F&& function)
{
    try
    {
        function();
        return true;
    }
    catch (...)
    {
        engine::Log::CurrentException(doing);
        return false;
    }
}
