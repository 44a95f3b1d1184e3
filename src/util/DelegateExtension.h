#pragma once

#include <functional>
#include <utility>

/// Runs the callback that a field holds, if there is one, and leaves the field empty. The field is emptied first: its
/// owner may end inside the callback, or put a new one in its place.
template <class... Args, class... Given>
void DoOnceNull(std::function<void(Args...)>& callback, Given&&... arguments)
{
    if (const auto once = std::exchange(callback, nullptr))
    {
        once(std::forward<Given>(arguments)...);
    }
}
