/*
 * Fills a small equipment picture by looking up the prefab's children by name.
 */
#include "equipment/SimpleEquipItem.h"

#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Pictures.h"
#include "ui/GameUtil.h"
#include "ui/SpriteUtil.h"
#include "ui/UIUtility.h"

COMPONENT_TYPE(SimpleEquipItem) {}

using UIUtility::Find;

void SimpleEquipItem::UpdateView(const std::string& icon, const std::string& name, int32_t quality) const
{
    GameUtil::LoadHeadIcon(Find<engine::Picture>(*Owner(), "icon"), icon);
    Find<engine::Label>(*Owner(), "name")->SetText(name);
    Find<engine::Sprite>(*Owner(), "kuang")->SetSpriteName(SpriteUtil::GetGoodsQuality(quality));
}

void SimpleEquipItem::ShowStar(int32_t count) const
{
    auto* const stars = Find<engine::Table>(*Owner(), "Table");
    stars->Owner()->SetActive(true);
    // The stars are the table's children in order: with a count of 2 the children 0 and 1 are on,
    // the rest off.
    int32_t place = 0;
    for (engine::SceneObject* const star : stars->Owner()->Children())
    {
        star->SetActive(place++ < count);
    }
    // After the switching, so that the table is laid out for the stars now active.
    stars->LayOutNow();
}
