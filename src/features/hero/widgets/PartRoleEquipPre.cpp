/*
 * Shows the equipment of two successive qualities side by side. The given row fills one side; its
 * nextId leads to the row for the other. Both sides have the same layout, so ShowSide fills
 * either, and only the name of the area differs.
 */
#include "hero/widgets/PartRoleEquipPre.h"

#include "engine/ui/Label.h"
#include "engine/ui/Pictures.h"
#include "hero/RoleCfgHelper.h"
#include "tables/items/ItemCfgHelper.h"
#include "tables/role/RoleQualityCfg.h"
#include "ui/SpriteUtil.h"
#include "ui/UIExtensions.h"
#include "ui/UIUtility.h"

using UIUtility::Find;

COMPONENT_TYPE(PartRoleEquipPre) {}

void PartRoleEquipPre::SetRoleQualityCfg(const std::shared_ptr<const RoleQualityCfg>& quality)
{
    if (!quality)
    {
        return;
    }
    ShowSide("CurrentEquip", *quality);
    const auto next = RoleQualityCfgHelper::Instance().GetCfg(quality->nextId);
    // The highest quality has no next row, so its side is hidden; it is switched on again when the
    // part is reused for a lower one.
    Find(*Owner(), "NextEquip")->SetActive(next != nullptr);
    if (next)
    {
        ShowSide("NextEquip", *next);
    }
}

void PartRoleEquipPre::ShowSide(const std::string& side, const RoleQualityCfg& quality) const
{
    engine::SceneObject& area = *Find(*Owner(), side);
    Find<engine::Label>(area, "Label")
        ->SetText(RoleCfgHelper::GetHeroQualityColor(quality.quality) + quality.qualityName);
    int32_t place = 0;
    for (const int32_t equip :
         {quality.equip1, quality.equip2, quality.equip3, quality.equip4, quality.equip5, quality.equip6})
    {
        // The slots are named from "0" to "5", one less than the fields: equip1 goes to "0" and
        // equip6 to "5".
        engine::SceneObject& slot = *Find(area, std::to_string(place++));
        const auto item = ItemCfgHelper::GetConfig(equip);
        // Frame and icon are set even when the id has no item, so that a slot isn't skipped with
        // the last piece still in it.
        Find<engine::Sprite>(slot, "Frame")->SetSpriteName(item ? SpriteUtil::GetGoodsQuality(item->quality) : "");
        UITextureExtension::LoadTexture(Find<engine::Picture>(slot, "Icon"), item ? item->icon : "");
    }
}
