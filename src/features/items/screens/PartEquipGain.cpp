/*
 * Fills a panel with an item's icon and name and one row for each of its sources. SetData rebuilds
 * everything on each call: it removes the old rows, has ItemSources turn the table row into a
 * list, and adds a row for each entry. OnWake must have run before, as it creates the icon that
 * SetData fills.
 */
#include "items/screens/PartEquipGain.h"

#include "core/ErrorBox.h"
#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "engine/ui/ScrollView.h"
#include "hero/RoleCfgHelper.h"
#include "items/ItemGainCfg.h"
#include "items/ItemSources.h"
#include "items/widgets/PartItemIcon.h"
#include "playerdata/GameData.h"
#include "playerdata/tagRoleData.h"
#include "tables/items/ItemCfg.h"
#include "tables/items/ItemCfgHelper.h"
#include "tables/role/RoleCfg.h"
#include "ui/GameUtil.h"
#include "ui/UIMsgTips.h"
#include "ui/UIPoolManager.h"
#include "ui/UIUtility.h"
#include "util/CodeText.h"

#include <fmt/format.h>

COMPONENT_TYPE(PartEquipGain) {}

using engine::Label;
using engine::SceneObject;
using UIUtility::Find;

namespace
{

constexpr const char* GainRowTemplate = "Assets/Prefab/UI/MainCity/RoleInfo/Role/Equip/Compose/Part_GainItem.prefab";

/// There is no other one beside it.
void CentreLine(SceneObject& line)
{
    line.SetLocalPosition({line.LocalPosition().x, 0, 0});
}

} // namespace

void PartEquipGain::OnWake()
{
    // Made once and reused by each SetData.
    m_icon = PartItemIcon::GetItemIcon(Find(*Owner(), "CurEquip"), true, false);
    m_icon->SetScale(0.8f);
}

void PartEquipGain::SetData(int32_t itemId)
{
    const auto row = ItemGainCfgHelper::GetItemGainCfg(itemId);
    if (!row)
    {
        GameUtil::ConfigErrorLog("ItemGainCfg 没有id = " + std::to_string(itemId), true);
        return;
    }
    m_icon->SetData(itemId, 0);
    // The name is read from the icon, so the icon needs its data first.
    Find<Label>(*Owner(), "TxtName")->SetText(m_icon->NameTxt() + Text(TextKey::WaysToGet));

    SceneObject* grid = Find(*Owner(), "Scroll View/Grid");
    // Rows of the item shown before would otherwise stay above the new ones.
    GameUtil::DeleteAllChild(grid);
    const std::vector<ItemSource> sources = ItemSources::OrganizeData(*row);
    for (const ItemSource& source : sources)
    {
        AddRow(source);
    }
    // Laid out once, after the last row is in; the scroll position is reset after that.
    Find<engine::Grid>(*grid, "")->LayOutNow();
    Find<engine::ScrollView>(*Owner(), "Scroll View")->ResetPosition();
    // The general description stands in for the list when there are no sources, and is blanked
    // otherwise.
    Find<Label>(*Owner(), "Label_Gain")->SetText(sources.empty() ? row->gainDesc : "");
    ShowSoulCount(itemId);
}

void PartEquipGain::AddRow(const ItemSource& source)
{
    SceneObject* row = UIPoolManager::Instance().GetUITemplate(GainRowTemplate, ViewID::UIItemGainWithIcon);
    if (!row)
    {
        return;
    }
    UIUtility::AddChildToTarget(Find(*Owner(), "Scroll View/Grid"), row);
    if (!source.id.empty())
    {
        row->SetName(source.id);
    }
    Find<Label>(*row, "Name")->SetText(source.name);
    Find<Label>(*row, "Map")->SetText(source.map);
    // With only one of the two texts, that one moves to the middle of the row: a source with a map
    // but no name centres "Map".
    if (source.name.empty() || source.map.empty())
    {
        CentreLine(*Find(*row, source.name.empty() ? "Map" : "Name"));
    }
    Find<Label>(*row, "Elite")->SetText(source.difficulty);
    Find<Label>(*row, "Times")->SetText(source.times);
    // The button needs both an open source and somewhere to go. An open source without a target
    // shows neither button nor "notOpen".
    Find(*row, "Btn")->SetActive(source.IsOpen && source.go);
    Find(*row, "notOpen")->SetActive(!source.IsOpen);
    if (source.go)
    {
        UIUtility::SetClick(*row, "Btn", source.go);
    }
    if (!source.IsOpen)
    {
        // On a closed source the row itself takes the click. The reason is copied, because the
        // list of sources ends with SetData, long before a click.
        UIUtility::SetClick(*row, "", [why = source.whyClosed] { UIMsgTips::Show(why); });
    }
}

void PartEquipGain::ShowSoulCount(int32_t itemId)
{
    // Optional: a panel without this child just shows no count.
    SceneObject* count = Owner()->FindChild("SoulCount");
    const auto stone = ItemCfgHelper::getSoulStoneCfg(itemId);
    if (count)
    {
        count->SetActive(stone != nullptr);
    }
    if (!count || !stone)
    {
        return;
    }
    const auto hero = GameData::Instance().GetRoleDataByModelId(stone->composeTargetId);
    // For a hero the player has, the stones count towards his next rise; for one he lacks, towards
    // summoning him.
    const int32_t needed = hero ? RoleCfgHelper::GetByTemplateID(hero->TemplateId())->risingNumber
                                : RoleCfgHelper::GetByModelId(stone->composeTargetId)->summonNumber;
    const int32_t owned = GameData::Instance().GetItemCountByModelId(itemId);
    // With 12 of 30 stones it reads (12/30) with the 12 in red; from 30 on the whole text is blue.
    Find<Label>(*count, "")
        ->SetText(fmt::format("[2DC0EF]({}{}[-]/{})[-]", owned < needed ? "[ff0000]" : "[2DC0EF]", owned, needed));
}
