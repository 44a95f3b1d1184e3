/*
 * Compares the equipment of a hero quality with that of the next one. SetHeroQualityCfg looks up
 * titles and item ids for both, and ShowSide writes them into one side of the view.
 */
#include "hero/widgets/UIEquipShowPre.h"

#include "engine/ui/Label.h"
#include "engine/ui/Pictures.h"
#include "hero/RoleCfgHelper.h"
#include "tables/items/ItemCfgHelper.h"
#include "tables/role/RoleQualityCfg.h"
#include "ui/SpriteUtil.h"
#include "ui/UIUtility.h"
#include "util/CodeText.h"

COMPONENT_TYPE(UIEquipShowPre) {}

using UIUtility::Find;

namespace
{

constexpr size_t EquipPlaces = 6;

std::string TitleOf(const RoleQualityCfg& quality)
{
    return RoleCfgHelper::GetHeroQualityColor(quality.quality) + quality.qualityName;
}

} // namespace

void UIEquipShowPre::SetHeroQualityCfg(const std::shared_ptr<const RoleQualityCfg>& quality)
{
    if (!quality)
    {
        return;
    }
    const RoleQualityCfgHelper& qualities = RoleQualityCfgHelper::Instance();
    ShowSide("CurrentEquip", TitleOf(*quality), qualities.GetEquipList(quality->id));
    if (quality->nextId.empty())
    {
        // Ids of 0 clear the six icons, which might still show the next quality of a hero seen
        // before.
        ShowSide("NextEquip", Text(TextKey::QualityIsHighest), std::vector<int32_t>(EquipPlaces));
    }
    else if (const auto next = qualities.GetCfg(quality->nextId))
    {
        ShowSide("NextEquip", TitleOf(*next), qualities.GetEquipList(next->id));
    }
}

void UIEquipShowPre::ShowSide(const std::string& side, const std::string& title,
                              const std::vector<int32_t>& equips) const
{
    engine::SceneObject& area = *Find(*Owner(), "ScrollView/" + side);
    Find<engine::Label>(area, "EquipIntro")->SetText(title);
    // Places count from 0 and frames from 1, so place 0 fills EquipIcon1. Frames beyond the list's
    // end keep what they show, so a list has to cover all six, with 0 for an empty place.
    for (size_t place = 0; place < equips.size(); ++place)
    {
        engine::SceneObject& slot = *Find(area, "EquipIcon" + std::to_string(place + 1));
        const auto item = equips[place] > 0 ? ItemCfgHelper::GetConfig(equips[place]) : nullptr;
        Find<engine::Sprite>(slot, "")->SetSpriteName(item ? SpriteUtil::GetGoodsQuality(item->quality) : "");
        Find<engine::Sprite>(slot, "Sprite")->SetSpriteName(item ? item->icon : "");
    }
}
