/*
 * Makes and fills the cells for items of a recipe: steps of the way, and materials with the number
 * needed. Create attaches the component to a pooled template, and the caller then sets the data
 * and OnClick. SetIcon is the common part of both kinds and stores the id that a tap reports.
 */
#include "equipment/slot/PartComposeItem.h"

#include "engine/ui/Label.h"
#include "engine/ui/Pictures.h"
#include "items/widgets/PartItemIcon.h"
#include "playerdata/GameData.h"
#include "tables/items/ItemCfgHelper.h"
#include "ui/GameUtil.h"
#include "ui/SpriteUtil.h"
#include "ui/UIPoolManager.h"
#include "ui/UIUtility.h"

#include <fmt/format.h>

COMPONENT_TYPE(PartComposeItem) {}

using UIUtility::Find;

PartComposeItem* PartComposeItem::Create(engine::SceneObject* parent, const char* path)
{
    engine::SceneObject* const cell = UIPoolManager::Instance().GetUITemplate(path, ViewID::EquipInfo);
    return UIUtility::AddPartToTarget<PartComposeItem>(parent, cell);
}

void PartComposeItem::OnWake()
{
    UIUtility::SetClick(*Owner(), "",
                        [this]
                        {
                            // Looked at when the tap comes, because the caller sets OnClick only
                            // after Create has returned the cell.
                            if (OnClick)
                            {
                                OnClick(id);
                            }
                        });
}

void PartComposeItem::SetIcon(int32_t item)
{
    id = item;
    Owner()->SetName(std::to_string(item));
    Find(*Owner(), "FragIcon")->SetActive(PartItemIcon::IsShowDebris(item));
    // An item without a row keeps the pictures of the template, but still has its id and name.
    if (const auto row = ItemCfgHelper::GetConfig(item))
    {
        GameUtil::LoadHeadIcon(Find<engine::Picture>(*Owner(), "icon"), row->icon);
        Find<engine::Sprite>(*Owner(), "GeZi")->SetSpriteName(SpriteUtil::GetGoodsQuality(row->quality));
    }
}

void PartComposeItem::SetPathItemData(int32_t item, bool isSelected)
{
    SetIcon(item);
    Find(*Owner(), "Selected")->SetActive(isSelected);
    Find(*Owner(), "Next")->SetActive(false);
}

void PartComposeItem::SetMateData(int32_t item, int32_t needed)
{
    SetIcon(item);
    const int32_t owned = GameData::Instance().GetItemCountByModelId(item);
    // Only the owned number is coloured, as [-] ends the colour before the slash. With 2 of 3 the
    // 2 is red; with 3 of 3 it is white.
    Find<engine::Label>(*Owner(), "Label")
        ->SetText(fmt::format("{}{}[-]/{}", owned < needed ? "[ff0000]" : "[ffffff]", owned, needed));
}

void PartComposeItem::ShowComposeEffect() const
{
    engine::SceneObject* const effect = Find(*Owner(), "fx_hecheng_begin");
    effect->SetActive(false); // begins anew
    effect->SetActive(true);
}
