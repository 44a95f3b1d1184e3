/*
 * Puts an item icon under a parent and fills it from the item's table row. GetItemIcon makes the
 * object and returns its component, and SetData then draws an item on it by looking up child
 * objects by name. Since pooled icons are used again, SetData sets each mark on or off instead of
 * counting on a fresh object.
 */
#include "items/PartItemIcon.h"

#include "core/Pools.h"
#include "engine/ui/Label.h"
#include "engine/ui/Pictures.h"
#include "items/ItemCfg.h"
#include "items/ItemCfgHelper.h"
#include "protocol/ItemBag/ItemBag.pb.h"
#include "ui/UIPoolManager.h"
#include "ui/UIUtility.h"
#include "util/GameUtil.h"
#include "util/SpriteUtil.h"

using engine::SceneObject;
using UIUtility::Find;

COMPONENT_TYPE(PartItemIcon) {}

PartItemIcon* PartItemIcon::GetItemIcon(SceneObject* parent, bool active, bool recycle)
{
    const char* path = "Assets/Prefab/UI/MainCity/Common/Part_GoodsItem.prefab";
    SceneObject* object = recycle ? Pools::CreateFromCommonPool(path)
                                  : UIPoolManager::Instance().GetUITemplate(path, ViewID::UI_MainViewNew);
    // Null when the icon can't be put under the parent, so callers have to check.
    if (!UIUtility::AddChildToTarget(parent, object))
    {
        return nullptr;
    }
    object->SetActive(active);
    return object->GetOrAdd<PartItemIcon>();
}

void PartItemIcon::SetData(int32_t id, int32_t count, bool isFirstMarkShow)
{
    const auto row = ItemCfgHelper::GetConfig(id);
    if (!row)
    {
        return;
    }
    const auto kind = ItemCfgHelper::GetItemTypeById(id);
    const auto weapon = ItemCfgHelper::getMagicCfg(id);
    GameUtil::LoadHeadIcon(Find<engine::Picture>(*Owner(), "Icon"), row->icon);
    Find<engine::Sprite>(*Owner(), "Quality")->SetSpriteName(SpriteUtil::GetGoodsQuality(row->quality));
    Find<engine::Label>(*Owner(), "Name")->SetText(row->name);
    Find<engine::Label>(*Owner(), "Count")->SetText(count > 0 ? std::to_string(count) : "");
    // A row in the magic table decides by its magicType; without one, the kind Piece alone shows
    // the mark.
    Find(*Owner(), "SuiPian")->SetActive(weapon ? weapon->magicType == 1 : kind == ItemBag::Piece);
    Find(*Owner(), "HunYu")->SetActive(kind == ItemBag::SoulStone);
    Find(*Owner(), "first_drop_bg")->SetActive(isFirstMarkShow);
}

void PartItemIcon::NameActive(bool isShown)
{
    Find(*Owner(), "Name")->SetActive(isShown);
}
