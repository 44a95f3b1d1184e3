#include "tables/TablesWiring.h"

#include "core/AssetManager.h"
#include "core/CoreHooks.h"
#include "engine/assets/Assets.h"
#include "tables/AttributeLanguage/AttributeLanguageCfg.h"
#include "tables/ConfigMgr.h"
#include "tables/Sound/SoundPriority.h"
#include "tables/TableText.h"
#include "tables/chineseString/ChineseString.h"
#include "tables/role/RoleCfg.h"
#include "tables/setting/HeadTables.h"
#include "util/UtilHooks.h"

namespace
{

std::optional<std::string> ReadTable(const std::string& path)
{
    const std::shared_ptr<const engine::TextAsset> table = AssetManager::LoadConfig(path);
    return table ? std::optional<std::string>(table->Text()) : std::nullopt;
}

std::vector<SoundRule> SoundRules()
{
    std::vector<SoundRule> rules;
    for (const auto& row : CONFIG_Sound::SoundPriority::Values())
    {
        rules.push_back({.type = row->SoundTypeField,
                         .priority = row->priority,
                         .checkPriorityList = row->GetCheckPriorityList(),
                         .reduceVolume = row->reduceVolume,
                         .volumeChangeSpeed = row->VolumeChangeSpeed(),
                         .changeTimerSpeed = row->ChangeTimerSpeed(),
                         .durationTimes = row->DurationTimes()});
    }
    return rules;
}

/// The row of a picture that players choose: their records name it by spriteId.
template <class Row>
std::optional<UtilHooks::NamedSprite> FindChosen(const std::string& imageId)
{
    for (const auto& row : Row::Values())
    {
        if (row->spriteId == imageId)
        {
            return UtilHooks::NamedSprite{row->spriteName, row->atlas};
        }
    }
    return {};
}

} // namespace

void WireTables()
{
    TableText::SetSource(ReadTable);

    CoreHooks& core = CoreHooks::Instance();
    core.soundRules = SoundRules;
    core.heroVoice = [](const std::string& heroId)
    {
        const auto row = CONFIG_role::RoleCfg::GetByKey(heroId);
        return row ? row->voice : std::string();
    };
    core.reset.push_back({"ConfigMgr", [] { ConfigMgr::Instance().Reset(); }});

    UtilHooks& util = UtilHooks::Instance();
    util.chineseText = [](const std::string& key) { return ChineseCfgHelper::Instance().GetString(key); };
    util.headPortrait = FindChosen<CONFIG_setting::headCfg>;
    util.headFrame = FindChosen<CONFIG_setting::headBoxCfg>;
    util.heroHead = [](const std::string& heroId)
    {
        const auto row = CONFIG_role::RoleCfg::GetByKey(heroId);
        return row ? row->battleIcon : std::string();
    };
    util.attributeName = [](const std::string& field)
    {
        const auto row = CONFIG_AttributeLanguage::AttributeLanguageCfg::GetByKey(field);
        return row ? row->chinese : std::string();
    };
}
