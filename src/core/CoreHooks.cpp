#include "core/CoreHooks.h"

CoreHooks& CoreHooks::Instance()
{
    static CoreHooks hooks;
    return hooks;
}
