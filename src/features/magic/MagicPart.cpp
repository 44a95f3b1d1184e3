/*
 * Fills weapon cells that belong to other screens, finding their parts by paths the caller gives.
 * A bag item is reduced to its model id and level, the id is looked up in the item table, and the
 * row supplies icon, frame, name and kind of attack. Cells are reused, so drawing must also undo
 * what an earlier call hid or wrote. The click helpers all end in ClickHandler, while
 * MagicItem::SetData fills the bag's own cells, whose part names are fixed.
 */
#include "magic/MagicPart.h"

#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "engine/ui/Pictures.h"
#include "hero/RoleCfgHelper.h"
#include "items/BaseQualityInfo.h"
#include "magic/MagicMainLogic.h"
#include "magic/MagicUtil.h"
#include "playerdata/tagItemData.h"
#include "protocol/ItemBag/ItemBag.pb.h"
#include "tables/items/ItemCfg.h"
#include "tables/items/ItemCfgHelper.h"
#include "ui/GameUtil.h"
#include "ui/SceneObjectExtension.h"
#include "ui/SpriteUtil.h"
#include "ui/UIUtility.h"
#include "util/CodeText.h"
#include "util/Numbers.h"
#include "util/tagUserData.h"

using engine::Label;
using engine::Picture;
using engine::SceneObject;
using engine::Sprite;
using SceneObjectExtension::FastVisible;
using SceneObjectExtension::FindCom;
using SceneObjectExtension::FindThenScript;

COMPONENT_TYPE(MagicIconItem) {}

namespace
{

void SetSprite(const SceneObject* root, const std::string& path, const std::string& name)
{
    if (auto* sprite = FindThenScript<Sprite>(root, path))
    {
        sprite->SetSpriteName(name);
    }
}

void SetText(const SceneObject* root, const std::string& path, const std::string& text)
{
    // An empty path means that the caller has no such label, and it is not looked up at all.
    auto* const label = path.empty() ? nullptr : FindThenScript<Label>(root, path);
    if (label)
    {
        label->SetText(text);
    }
}

std::string FrameOf(int32_t quality)
{
    return BaseQualityInfo::Instance(quality, QualityInfoType::COMMON).GetColortBG();
}

/// The object with the one above it.
void ShowWithParent(SceneObject* object)
{
    // The parent is touched only if FastVisible reports success for the object itself.
    if (FastVisible(object, true))
    {
        FastVisible(object->Parent(), true);
    }
}

void DrawWeapon(const MagicCfg& row, SceneObject& cell, const std::string& iconPath, const std::string& framePath)
{
    SceneObject* const icon = FindCom(&cell, iconPath);
    GameUtil::LoadHeadIcon(icon, row.icon);
    // The icon, its parent and the frame are switched on explicitly, because ShowUnknowMagic may
    // have switched them off in this cell.
    ShowWithParent(icon);
    FastVisible(FindCom(&cell, "Sprite"), true);
    FastVisible(FindCom(&cell, framePath), true);
    SetSprite(&cell, framePath, FrameOf(row.quality));
    SetText(&cell, "Label", row.name);
    SetSprite(&cell, "attackType", RoleCfgHelper::GetAttackTypeStr(row.attackType));
}

} // namespace

void MagicPart::UpdateMagicPartWithDefaultID(int32_t magicModelID, int32_t level, SceneObject& cell,
                                             const std::string& iconPath, const std::string& framePath,
                                             const std::string& levelPath)
{
    constexpr int32_t FirstWeapon = 602101;
    const auto row = ItemCfgHelper::getMagicCfg(magicModelID < 1 ? FirstWeapon : magicModelID);
    GameUtil::LoadHeadIcon(FindCom(&cell, iconPath), row ? row->icon : "Skill/602005");
    SetSprite(&cell, framePath, FrameOf(row ? row->quality : 0));
    // The level is at least 1, so a level of 0 is shown as 1. UpdateMagicPartWithMagicModelID
    // differs here and shows no text for it.
    SetText(&cell, levelPath, Text(TextKey::Level) + std::to_string(std::max(level, 1)));
}

void MagicPart::UpdateMagicPartWithMagicModelID(int32_t magicModelID, int32_t level, SceneObject& cell,
                                                const std::string& iconPath, const std::string& framePath,
                                                const std::string& levelPath)
{
    // Comes first, as the cell may last have been used for a hidden weapon.
    HideQueMark(cell);
    const auto row = ItemCfgHelper::getMagicCfg(magicModelID);
    row ? DrawWeapon(*row, cell, iconPath, framePath) : ClearMagicObj(cell, iconPath, framePath, levelPath);
    if (magicModelID > 0 && !levelPath.empty())
    {
        ShowWithParent(FindCom(&cell, levelPath));
        // A level of 12 is written behind the prefix, while 0 empties the label, so that no level
        // from an earlier weapon remains. DrawWeapon does not touch this label.
        SetText(&cell, levelPath, level < 1 ? "" : Text(TextKey::IconLevel) + std::to_string(level));
    }
}

void MagicPart::UpdateMagicPartWithMagicItem(const tagItemData* weapon, SceneObject& cell, const std::string& iconPath,
                                             const std::string& framePath, const std::string& levelPath)
{
    if (!weapon)
    {
        return ClearMagicObj(cell, iconPath, framePath, levelPath);
    }
    // The level is kept as text among the item's extended attributes, so it has to be parsed
    // before it can go through the drawing by model id.
    const int32_t level = ParseInt(weapon->getExtendAttr(ItemBag::Magic_Level).value_or(std::string()));
    UpdateMagicPartWithMagicModelID(weapon->modelId, level, cell, iconPath, framePath, levelPath);
}

void MagicPart::ShowUnknowMagic(SceneObject& cell)
{
    for (SceneObject* const part : SceneObjectExtension::GetAllChild(&cell))
    {
        part->SetActive(false);
    }
    // Must follow the loop, which also switches off "bg". Showing the mark together with its
    // parent brings both back.
    ShowWithParent(FindCom(&cell, "bg/QueMark"));
}

void MagicPart::HideQueMark(SceneObject& cell)
{
    FastVisible(FindCom(&cell, "bg/QueMark"), false);
}

void MagicPart::ClearMagicObj(SceneObject& cell, const std::string& iconPath, const std::string& framePath,
                              const std::string& levelPath)
{
    if (auto* icon = FindThenScript<Picture>(&cell, iconPath))
    {
        // Takes away the content and leaves the objects' visibility alone. A later draw only has
        // to fill them again.
        icon->SetMainTexture(nullptr);
    }
    SetSprite(&cell, framePath, "");
    SetText(&cell, levelPath, "");
}

// --- clicks

void MagicPart::RunClickEvent(SceneObject& cell, const std::string& buttonPath, std::function<void()> callback)
{
    ClickHandler(FindThenScript<engine::Button>(&cell, buttonPath), std::move(callback));
}

void MagicPart::ClickHandler(engine::Button* button, std::function<void()> callback)
{
    // If either is missing, the button keeps the click and the visibility it had.
    if (button && callback)
    {
        UIUtility::SetButtonEventDelegate(button, std::move(callback));
    }
}

void MagicPart::ClickToShowMagicWeapon(SceneObject& cell, const std::string& buttonPath)
{
    RunClickEvent(cell, buttonPath, MagicMainLogic::Show);
}

void MagicPart::ClickToShowMagicWeapon(engine::Button* button)
{
    ClickHandler(button, MagicMainLogic::Show);
}

// --- the bag's cells

void MagicItem::SetData(SceneObject& cell, const std::shared_ptr<tagItemData>& weapon,
                        std::shared_ptr<const MagicCfg> row)
{
    // A given row wins over the weapon's own. The weapon itself is needed even then, since its
    // count and attributes are read below.
    row = row ? row : MagicUtil::RowOf(weapon);
    if (!row)
    {
        // The cell is left exactly as it was, including the weapon it carries.
        return;
    }
    const bool isPiece = MagicUtil::IsPiece(*row);
    SetSprite(&cell, "GeZi", SpriteUtil::GetGoodsQuality(row->quality));
    SetSprite(&cell, "JiaoBiao", SpriteUtil::GetMagicAttackType(row->attackType));
    GameUtil::LoadHeadIcon(FindCom(&cell, "icon"), row->icon);
    // "Num" and "Lv" exclude each other, and both are written each time because the cell may have
    // held the other kind. Seven pieces show "7" and no level; a whole weapon of level 12 shows
    // "12" and no number.
    SetText(&cell, "Num", isPiece ? std::to_string(weapon->count) : "");
    FastVisible(FindCom(&cell, "SuiPian"), isPiece);
    SetText(&cell, "Lv", isPiece ? "" : weapon->getExtendAttr(ItemBag::Magic_Level).value_or(std::string()));
    FastVisible(FindCom(&cell, "Lv"), !isPiece);

    const std::string state = weapon->getExtendAttr(ItemBag::Magic_State).value_or(std::string());
    // A reused cell keeps its one tagUserData, and all three values are overwritten, so they
    // belong to the same weapon.
    auto* const carried = cell.GetOrAdd<tagUserData>();
    carried->m_nValue = weapon->id;
    carried->m_strValue = state;
    carried->m_objValue = weapon;
    // Shown only for the exact text "1"; a weapon without the attribute is not marked.
    FastVisible(FindCom(&cell, "Select"), state == "1");
}

void MagicIconItem::SetMagicIcon(const std::string& path, const std::string& icon) const
{
    GameUtil::LoadHeadIcon(FindCom(Owner(), path), icon);
}

// Takes the finished sprite name, not a quality number, so the caller has to translate the quality
// first.
void MagicIconItem::SetMagicQuality(const std::string& path, const std::string& sprite) const
{
    SetSprite(Owner(), path, sprite);
}

void MagicIconItem::SetMagicLevel(const std::string& path, const std::string& text) const
{
    SetText(Owner(), path, text);
}
