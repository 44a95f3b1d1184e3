/*
 * Fills a cell with a hero by his model id, from the player's own data if he has him and otherwise
 * from the configuration.
 */
#include "hero/bonds/PartFettersHeroItem.h"

#include "engine/ui/Label.h"
#include "hero/RoleCfgHelper.h"
#include "playerdata/GameData.h"
#include "playerdata/tagRoleData.h"
#include "tables/role/RoleCfg.h"
#include "ui/SpriteUtil.h"
#include "ui/UIUtility.h"
#include "util/CodeText.h"
#include "util/Format.h"

COMPONENT_TYPE(PartFettersHeroItem) {}

void PartFettersHeroItem::ShowHero(int32_t modelId)
{
    const auto role = GameData::Instance().GetRoleDataByModelId(modelId);
    // A hero whom the player lacks is looked up with one star, but shown without stars, at level 1
    // and in grey.
    const auto row = RoleCfgHelper::GetByModelIdAndStar(modelId, role ? role->StarLevel() : 1);
    SetIcon(row->battleIcon);
    SetQuality(SpriteUtil::GetHeroQuality(role ? role->QualityId() : row->qualityId));
    SetName(role ? engine::Label::Escape(role->Name()) : row->name);
    SetStar(role ? role->StarLevel() : 0);
    SetLevel(role ? role->Level() : 1);
    // After SetName, since the colour is put around the text already in the label.
    GrayAll(!role);
}

void PartFettersHeroItem::SetClickAction(std::function<void()> onClick)
{
    UIUtility::SetClick(*Owner(), "", std::move(onClick));
}

std::string PartFettersHeroItem::LevelText(int32_t level) const
{
    return FormatText(Text(TextKey::LevelNumber), level);
}
