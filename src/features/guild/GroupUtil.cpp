/*
 * Finds a guild picture's path in the icon table and loads it, with icon 1 standing in for an id
 * that has no row.
 */
#include "guild/GroupUtil.h"

#include "core/AssetManager.h"
#include "engine/render/Texture.h"
#include "tables/Group/GroupIconCfg.h"
#include "util/Numbers.h"

namespace
{

constexpr int32_t DefaultIcon = 1;

} // namespace

engine::Texture* GroupUtil::LoadGroupIcon(const std::string& iconId)
{
    const auto row = GroupIconCfgHelper::GetCfgByIconId(ParseInt(iconId));
    return row ? LoadGroupIcon(row->pathDir, row->pathName) : LoadDefaultGroupIcon();
}

engine::Texture* GroupUtil::LoadDefaultGroupIcon()
{
    const auto row = GroupIconCfgHelper::GetCfgByIconId(DefaultIcon);
    return row ? LoadGroupIcon(row->pathDir, row->pathName) : nullptr;
}

engine::Texture* GroupUtil::LoadGroupIcon(const std::string& directory, const std::string& name)
{
    // Nothing is put between the two, so a separator has to come with one of them.
    return AssetManager::LoadRes<engine::Texture>(directory + name);
}
