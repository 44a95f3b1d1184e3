/*
 * Fills one cell of a recipe, either as a step on the way or as a material with its count, and
 * passes taps on. SetItemData and SetMateData both go through SetIcon, which also sets what Id
 * returns.
 */
#include "equipment/slot/PartCompose.h"

#include "engine/ui/Label.h"
#include "engine/ui/Pictures.h"
#include "playerdata/GameData.h"
#include "tables/items/ItemCfgHelper.h"
#include "ui/SpriteUtil.h"
#include "ui/UIUtility.h"

#include <fmt/format.h>

COMPONENT_TYPE(PartCompose) {}

using engine::Sprite;
using UIUtility::Find;

void PartCompose::OnWake()
{
    UIUtility::SetClick(*Owner(), "", [this] { ItemOnClick(); });
}

void PartCompose::SetIcon(int32_t item)
{
    m_id = item;
    // The id is kept even for an item without a row; only the pictures stay as they were.
    if (const auto row = ItemCfgHelper::GetConfig(item))
    {
        Find<Sprite>(*Owner(), "icon")->SetSpriteName(row->icon);
        Find<Sprite>(*Owner(), "GeZi")->SetSpriteName(SpriteUtil::GetGoodsQuality(row->quality));
    }
}

void PartCompose::SetItemData(int32_t item)
{
    SetIcon(item);
    SetNextActive(false);
    SetSelected(false);
}

void PartCompose::SetMateData(int32_t item)
{
    SetIcon(item);
    const int32_t owned = GameData::Instance().GetItemCountByModelId(item);
    // One piece is enough here. An empty bag gives a red 0/1, two pieces give 2/1 in the label's
    // own colour.
    m_Enough = owned > 0;
    // Copies the name that SetIcon has just set, so it has to come after it.
    Find<Sprite>(*Owner(), "icon1")->SetSpriteName(Find<Sprite>(*Owner(), "icon")->SpriteName());
    Find<engine::Label>(*Owner(), "Label")->SetText(fmt::format("{}{}/1", m_Enough ? "" : "[ff0000]", owned));
}

void PartCompose::SetNextActive(bool isShown) const
{
    Find(*Owner(), "Next")->SetActive(isShown);
}

void PartCompose::SetSelected(bool isShown) const
{
    Find(*Owner(), "Selected")->SetActive(isShown);
}

void PartCompose::ItemOnClick() const
{
    // The owner may leave Selected unset, and calling an empty std::function would throw.
    if (Selected)
    {
        Selected(*Owner());
    }
}
