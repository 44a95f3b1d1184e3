#pragma once

#include "core/Manager.h"

#include <memory>
#include <string>

namespace engine
{
class Bundle;
}

/// The manager "ResourceManager": bundles that scripts read themselves.
class ResourceManager : public GameFramework::Manager
{
    COMPONENT(ResourceManager, GameFramework::Manager)

public:
    /// A bundle of the client's data folder, by its path there without the ending; none when it is missing.
    std::shared_ptr<engine::Bundle> LoadBundle(const std::string& name);
};
