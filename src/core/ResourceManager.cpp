/*
 * Opens a bundle of the data folder by its name in lower case plus the common ending; a path that
 * fails the engine's check gives null before anything is opened.
 */
#include "core/ResourceManager.h"

#include "core/AppConst.h"
#include "core/ClientFolders.h"
#include "engine/assets/Assets.h"
#include "engine/assets/SafePath.h"

#include <boost/algorithm/string/case_conv.hpp>

COMPONENT_TYPE(ResourceManager) {}

std::shared_ptr<engine::Bundle> ResourceManager::LoadBundle(const std::string& name)
{
    const std::string file = boost::to_lower_copy(name).append(AppConst::ExtName);
    return engine::IsSafePath(file) ? engine::Assets::OpenBundle(ClientFolders::Data() + file) : nullptr;
}
