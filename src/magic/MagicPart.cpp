/*
 * Draws a weapon's icon, frame and level into a cell of some other screen. The weapon's table row
 * drives the three parts, and without one they are emptied, so a cell used before keeps nothing of
 * its last weapon.
 */
#include "magic/MagicPart.h"

#include "engine/ui/Label.h"
#include "engine/ui/Pictures.h"
#include "items/BaseQualityInfo.h"
#include "playerdata/tagItemData.h"
#include "protocol/ItemBag/ItemBag.pb.h"
#include "tables/CodeChinese/CodeChineseHelper.h"
#include "tables/items/ItemCfgHelper.h"
#include "ui/GameUtil.h"
#include "util/Numbers.h"

namespace
{

std::string LevelText(const tagItemData& weapon)
{
    const int32_t level = ParseInt(weapon.getExtendAttr(ItemBag::Magic_Level).value_or(std::string()));
    // A level below 1 gives no text.
    return level < 1 ? std::string() : CodeChineseHelper::Text("202") + std::to_string(level);
}

} // namespace

void MagicPart::UpdateMagicPartWithMagicItem(const tagItemData* weapon, engine::SceneObject& cell,
                                             const std::string& iconPath, const std::string& framePath,
                                             const std::string& levelPath)
{
    // No weapon and a weapon without a row come out the same: row is null.
    const auto row = weapon ? ItemCfgHelper::getMagicCfg(weapon->modelId) : nullptr;
    if (auto* icon = cell.Get<engine::Picture>(iconPath))
    {
        icon->SetMainTexture(row ? GameUtil::LoadTextureFromUI(row->icon) : nullptr);
    }
    if (auto* frame = cell.Get<engine::Sprite>(framePath))
    {
        frame->SetSpriteName(row ? BaseQualityInfo::Instance(row->quality, QualityInfoType::COMMON).GetColortBG()
                                 : std::string());
    }
    if (auto* level = cell.Get<engine::Label>(levelPath))
    {
        // A row implies a weapon, so the pointer can be followed here.
        level->SetText(row ? LevelText(*weapon) : std::string());
    }
}
