/*
 * Dresses an existing cell object with an item's icon, quality frame, count, weapon level and
 * corner mark, taken from the item tables. The short SetData packs id and count into an item and
 * goes on to the full one, which does the work. Parts are switched through Show, which hands the
 * object back so that the text or sprite can be put on it.
 */
#include "items/rewards/GoodsCell.h"

#include "engine/ui/Label.h"
#include "engine/ui/Pictures.h"
#include "playerdata/tagItemData.h"
#include "protocol/ItemBag/ItemBag.pb.h"
#include "tables/items/ItemCfg.h"
#include "tables/items/ItemCfgHelper.h"
#include "ui/CommonTipsLogic.h"
#include "ui/GameUtil.h"
#include "ui/SceneObjectExtension.h"
#include "ui/SpriteUtil.h"
#include "ui/UIMsgBox.h"

using engine::Label;
using engine::SceneObject;
using engine::Sprite;
using SceneObjectExtension::FindThenScript;

void GoodsCell::SetData(int32_t itemId, int32_t count)
{
    tagItemData item;
    item.modelId = itemId;
    item.count = count;
    SetData(item);
}

void GoodsCell::SetData(const tagItemData& item)
{
    constexpr int32_t NoMark = 6; // consume type of pieces that are shown like whole items
    const auto row = ItemCfgHelper::GetConfig(item.modelId);
    if (!row)
    {
        UIMsgBox::Show("cfg id is null :" + std::to_string(item.modelId));
        return;
    }
    // Checked after the table, so an unknown id is reported even where there is no cell.
    if (!m_GoodsItem)
    {
        return;
    }
    GameUtil::SetAtlas(m_GoodsItem->FindChild("icon"), row->icon);
    if (auto* frame = FindThenScript<Sprite>(m_GoodsItem.Get(), "Quality"))
    {
        frame->SetSpriteName(SpriteUtil::GetGoodsQuality(row->quality));
    }
    // One item shows no number; two show "2".
    if (auto* number = FindThenScript<Label>(Show("Num", item.count > 1), ""))
    {
        number->SetText(std::to_string(item.count));
    }

    const auto kind = ItemCfgHelper::GetItemTypeById(item.modelId);
    const auto weapon = ItemCfgHelper::getMagicCfg(item.modelId);
    const bool isWholeWeapon = weapon && weapon->magicType == 2;
    if (auto* level = FindThenScript<Label>(Show("Lv", isWholeWeapon), ""))
    {
        level->SetText(item.getExtendAttr(ItemBag::Magic_Level).value_or(std::string()));
    }
    // A weapon row with another magicType than 2 is marked as a piece whatever its consumeType; an
    // item of kind Piece only if its consumeType is not 6. The piece mark wins over the soul stone
    // one.
    const bool isPiece = (weapon && !isWholeWeapon) || (kind == ItemBag::Piece && row->consumeType != NoMark);
    if (auto* mark = FindThenScript<Sprite>(Show("SuiPian", isPiece || kind == ItemBag::SoulStone), ""))
    {
        mark->SetSpriteName(isPiece ? "JiaoBiao_SuiPian" : "JiaoBiao_LingHunShi");
    }
}

void GoodsCell::SetScale(float scale)
{
    if (m_GoodsItem)
    {
        m_GoodsItem->SetLocalScale(engine::Vec3(scale));
    }
}

void GoodsCell::SetPressShowTips(bool isShown, int32_t id)
{
    if (isShown)
    {
        UIItemTipsMgr::AddItemTip(m_GoodsItem.Get(), std::to_string(id));
    }
}

SceneObject* GoodsCell::Show(std::string_view path, bool isShown)
{
    return SceneObjectExtension::FastVisible(SceneObjectExtension::FindCom(m_GoodsItem.Get(), path), isShown);
}
