/*
 * Connects the tables to their surroundings: gives them a source that reads through AssetManager,
 * and fills the hooks of CoreHooks and UtilHooks with functions that look up rows. The lookups run
 * when a hook is called, not while WireTables runs.
 */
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
#include "tables/setting/HeadCfgHelper.h"
#include "util/UtilHooks.h"

namespace
{

std::optional<std::string> ReadTable(const std::string& path)
{
    const std::shared_ptr<const engine::TextAsset> table = AssetManager::LoadConfig(path);
    // The text goes into a string of its own, so the result doesn't depend on the asset staying
    // loaded.
    return table ? std::optional<std::string>(table->Text()) : std::nullopt;
}

std::vector<SoundRule> SoundRules()
{
    // Built anew at each call, with the rules in the order in which Values() gives the rows.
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

// A template, so that portrait and frame rows, which are of different types, share it; a null row
// gives nothing.
template <class Row>
std::optional<UtilHooks::NamedSprite> SpriteOf(const std::shared_ptr<const Row>& row)
{
    return row ? std::optional(UtilHooks::NamedSprite{row->spriteName, row->atlas}) : std::nullopt;
}

} // namespace

void WireTables()
{
    // Comes before the hooks, so that a lookup through one of them already finds a source.
    TableText::SetSource(ReadTable);

    CoreHooks& core = CoreHooks::Instance();
    core.soundRules = SoundRules;
    core.heroVoice = [](const std::string& heroId)
    {
        const auto row = CONFIG_role::RoleCfg::GetByKey(heroId);
        // An unknown hero gives an empty text, which a caller can't tell from a row whose voice is
        // empty.
        return row ? row->voice : std::string();
    };
    // Appended, while the other hooks are assigned: a second call of WireTables would add a second
    // entry.
    core.reset.push_back({"ConfigMgr", [] { ConfigMgr::Instance().Reset(); }});

    UtilHooks& util = UtilHooks::Instance();
    util.chineseText = [](const std::string& key) { return ChineseCfgHelper::Instance().GetString(key); };
    util.headPortrait = [](const std::string& imageId)
    {
        // Nobody has one before his records are there.
        return imageId.empty() ? std::nullopt : SpriteOf(HeadCfgHelper::GetHeadCfgByImageId(imageId));
    };
    util.headFrame = [](const std::string& imageId)
    { return SpriteOf(HeadBoxCfgHelper::GetHeadBoxByImageId(imageId)); };
    util.heroHead = [](const std::string& heroId)
    {
        const auto row = CONFIG_role::RoleCfg::GetByKey(heroId);
        return row ? row->battleIcon : std::string();
    };
    util.attributeName = [](const std::string& field)
    {
        const auto row = CONFIG_AttributeLanguage::AttributeLanguageCfg::GetByKey(field);
        // The row's key is the field's name; without a row the caller gets an empty text, not the
        // field back.
        return row ? row->chinese : std::string();
    };
}
