#pragma once

#include <functional>

namespace engine
{
class Component;
}

/// For scenes in which developers work without login and server: starts the client on the component's object, up to
/// where it would look for an update, unless it runs already. The call comes in a later frame; those of one scene come
/// in the order in which they were asked for.
void StartClientFor(engine::Component& scene, std::function<void()> call);
