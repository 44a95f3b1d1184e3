/*
 * Lays out one row for each chest in the config table by copying a template, once, when the view's
 * elements are bound.
 */
#include "pve/battletower/UIBattleTowerChestDescView.h"

#include "engine/ui/Pictures.h"
#include "tables/battleTower/BattleTowerTables.h"
#include "ui/UIExtensions.h"
#include "util/CodeText.h"

COMPONENT_TYPE(UIBattleTowerChestDescView) {}

void UIBattleTowerChestDescView::OnBindViewElements()
{
    constexpr float delta = 120;
    SceneObject* const original = Find("Container/Item");
    float y = 0;
    for (const auto& chest : CONFIG_battleTower::BattleTowerChestCfg::Values())
    {
        SceneObject& row = *SceneObject::Copy(*original, original->Parent());
        row.SetActive(true);
        row.SetLocalPosition({0, y, 0});
        UIUtility::Find<Sprite>(row, "BaoXiang")->SetSpriteName(chest->Icon);
        UIUtility::SetText(row, "Label", chest->Name + Text(TextKey::Chest));
        UIUtility::SetText(row, "LabelDesc", chest->Desc);
        // Each row sits 120 below the one before: y is 0, -120, -240 and so on.
        y -= delta;
    }
    // The template is no chest itself; its copies were switched on one by one, so hiding it leaves
    // them visible.
    original->SetActive(false);
}

void UIBattleTowerChestDescView::InitReactiveEvents()
{
    OnbackBtnClick = OnClose = Clicks("Back");
}
