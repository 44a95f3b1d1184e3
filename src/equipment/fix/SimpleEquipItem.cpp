/*
 * Shows equipment as a head under a given parent. Of finds or makes the component, and the other
 * methods then fill the children found by name below its owner.
 */
#include "equipment/fix/SimpleEquipItem.h"

#include "core/AssetManager.h"
#include "engine/ui/Label.h"
#include "engine/ui/Pictures.h"
#include "equipment/fix/FixEquipWidgets.h"
#include "ui/GameUtil.h"
#include "ui/SpriteUtil.h"
#include "ui/UIUtility.h"

COMPONENT_TYPE(SimpleEquipItem) {}

using engine::SceneObject;
using UIUtility::Find;

namespace
{
constexpr const char* HeadPath = "Assets/Prefab/UI/MainCity/FixEquip/Part_FixEquipHead.prefab";
}

SimpleEquipItem& SimpleEquipItem::Of(SceneObject& parent)
{
    // Looking first keeps repeated calls from stacking heads under one parent.
    if (auto* const made = parent.GetInSubtree<SimpleEquipItem>())
    {
        return *made;
    }
    SceneObject* const head = UIUtility::AddChildToTarget(&parent, AssetManager::LoadRes<SceneObject>(HeadPath));
    // If no head could be made, the component goes on the parent itself, so there is still one to
    // return.
    return *(head ? head : &parent)->Add<SimpleEquipItem>();
}

void SimpleEquipItem::UpdateView(const std::string& icon, const std::string& name, int32_t quality)
{
    GameUtil::LoadHeadIcon(Find<engine::Picture>(*Owner(), "icon"), icon);
    Find<engine::Label>(*Owner(), "name")->SetText(name);
    Find<engine::Sprite>(*Owner(), "kuang")->SetSpriteName(SpriteUtil::GetGoodsQuality(quality));
}

void SimpleEquipItem::ShowStar(int32_t count)
{
    FixEquipWidgets::ShowStars(*Find(*Owner(), "Table"), count);
}
