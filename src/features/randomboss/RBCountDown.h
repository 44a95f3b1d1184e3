#pragma once

#include <cstdint>
#include <functional>
#include <string>

namespace engine
{
class Component;
}

/// Whole seconds that run down on a card or a window.
namespace RBCountDown
{
/// Shows them now and then each second; the one that shows `last` ends it. One that begins there takes a second all the
/// same: whoever starts anew at the end would else never come back.
void Start(engine::Component& owner, const std::string& name, float seconds, float last,
           std::function<void(int32_t)> show, std::function<void()> end);
} // namespace RBCountDown
