/*
 * Loads the table of model stages, finds a stage's row and loads background textures on demand.
 */
#include "hero/ModelSettingCfg.h"

#include "core/AssetManager.h"
#include "engine/render/Texture.h"
#include "tables/ConfigMgr.h"
#include "ui/UIMsgBox.h"

void ModelSettingHelper::ReLoad()
{
    LoadByPath(ConfigMgr::Instance().m_ModelSetting);
}

ModelSettingHelper::Pointer ModelSettingHelper::GetConfig(EModelSetting stage) const
{
    // Rows are keyed by the number as text, so Arena looks for "3".
    const Pointer row = GetCfg(std::to_string(static_cast<int32_t>(stage)));
    if (!row)
    {
        UIMsgBox::Show("ModelSetting 表没有id为" + EnumNamesOf<EModelSetting>().Text(static_cast<int32_t>(stage)) +
                       "的数据");
    }
    return row;
}

engine::Texture* ModelSettingHelper::LoadPicture(const std::string& path)
{
    // An empty path means no background, so it never reaches the loader.
    return path.empty() ? nullptr : AssetManager::LoadRes<engine::Texture>(path);
}
