/*
 * Keeps a register of live assets by instance id and destroys in two steps: DestroyAtOnce takes an
 * asset out of the register and expires it, and FreeDestroyed deletes it later, when no caller
 * stands on it.
 */
#include "engine/assets/Asset.h"

#include "engine/base/Log.h"

#include <map>
#include <utility>

namespace engine
{

namespace
{

struct Store
{
    std::map<uint64_t, Asset*> live; // by instance id, so in order of creation
    std::vector<Asset*> destroyed;   // callers may still stand on them
};

Store& TheStore()
{
    static Store& store = *new Store; // outlives every asset, static ones too
    return store;
}

} // namespace

Asset::Asset()
{
    TheStore().live.emplace(InstanceId(), this);
}

Asset::~Asset()
{
    TheStore().live.erase(InstanceId());
}

void Asset::DestroyAtOnce(bool evenLoaded)
{
    if (!m_path.empty() && !evenLoaded)
    {
        Log::Error("{} is a loaded asset, it is not destroyed", m_path);
        return;
    }
    // Erasing tells whether the asset was still registered, so a second call doesn't queue it
    // twice.
    if (TheStore().live.erase(InstanceId()) > 0)
    {
        Expire();
        TheStore().destroyed.push_back(this);
    }
}

bool Asset::IsLive(uint64_t instanceId)
{
    return TheStore().live.contains(instanceId);
}

std::vector<Asset*> Asset::All()
{
    std::vector<Asset*> all;
    for (const auto& [id, asset] : TheStore().live)
    {
        all.push_back(asset);
    }
    return all;
}

void Asset::FreeDestroyed()
{
    while (!TheStore().destroyed.empty())
    {
        // The list is taken out first, because a destructor may add to it; the outer loop then
        // goes again.
        for (const Asset* asset : std::exchange(TheStore().destroyed, {}))
        {
            delete asset;
        }
    }
}

} // namespace engine
