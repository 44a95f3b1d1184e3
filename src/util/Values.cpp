/*
 * Turns a caught exception into text by throwing it again.
 */
#include "util/Values.h"

namespace FP
{

std::string ErrorText(const std::exception_ptr& error)
{
    // Rethrowing a null pointer is undefined, so it must leave before the try.
    if (!error)
    {
        return {};
    }
    try
    {
        std::rethrow_exception(error);
    }
    catch (const std::exception& exception)
    {
        return exception.what();
    }
    catch (...)
    {
        return "unknown exception";
    }
}

} // namespace FP
