/*
 * Hands out two shared atlases, each loaded at its first request and held in a static reference;
 * while that is empty, the next call loads again.
 */
#include "ui/UIAtlasUtil.h"

#include "core/AssetManager.h"
#include "engine/render/Atlas.h"

engine::Atlas* UIAtlasUtil::Create(std::string_view path)
{
    static engine::Ref<engine::Atlas> atlasCore;
    static engine::Ref<engine::Atlas> atlasLead;
    if (path != Core && path != Lead)
    {
        return nullptr;
    }
    engine::Ref<engine::Atlas>& atlas = path == Core ? atlasCore : atlasLead;
    if (!atlas)
    {
        atlas = AssetManager::LoadRes<engine::Atlas>(path);
    }
    return atlas.Get();
}
