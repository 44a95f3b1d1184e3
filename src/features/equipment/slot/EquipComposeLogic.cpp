/*
 * Keeps the way from a piece of equipment down to the material being looked at, and has the panel
 * drawn from it. MateOnClick adds to the end of pathList, PathItemOnClick and RefreshComposeList
 * cut it back, and ShowPath then redraws the panel, if there is one. ComposeOnClick only sends the
 * request; the animation waits for ComposeSucceed. EquipInfoLogic::Show has to fill pathList
 * first, as Component adds no panel for an empty one.
 */
#include "equipment/slot/EquipComposeLogic.h"

#include "core/ScriptOverride.h"
#include "engine/scene/SceneObject.h"
#include "equipment/ComposeMgr.h"
#include "equipment/NetMsg_Equip.h"
#include "equipment/slot/EquipComposeView.h"
#include "equipment/slot/EquipInfoLogic.h"
#include "equipment/slot/EquipInfoView.h"
#include "playerdata/GameData.h"
#include "tables/chineseString/ChineseString.h"
#include "tables/items/ItemCfgHelper.h"
#include "ui/GameUtil.h"
#include "ui/UIMsgTips.h"

#include <algorithm>

namespace
{

/// The panel on the screen, or none.
engine::Ref<EquipComposeView>& Panel()
{
    static engine::Ref<EquipComposeView> panel;
    return panel;
}

void ShowPath()
{
    if (Panel())
    {
        Panel()->UpdateView();
    }
}

} // namespace

void EquipComposeLogic::Component(EquipInfoView& parent, engine::SceneObject& panel)
{
    SCRIPT_OVERRIDE("EquipComposeLogic", "Component", &parent, &panel);
    if (!Instance().pathList.empty())
    {
        Panel() = panel.Add<EquipComposeView>();
        ShowPath();
    }
}

void EquipComposeLogic::ComposeOnClick()
{
    // A leaf has no recipe to send, so there the same button is the way back. Materials are looked
    // at before the cost.
    if (ComposeMgr::IsComposeLeaf(curId()))
    {
        RefreshComposeList();
    }
    else if (ComposeMgr::CheckComposeRecursion(curId()) == ComposeState::NotEnough)
    {
        UIMsgTips::ShowText(ChineseCfgHelper::Instance().GetString("LESS_ITEM_NUM_CANNOT_COMPOSE"));
    }
    else if (!GameUtil::checkEnoughByType(eSpecialItemId::Coin, Panel() ? Panel()->Cost() : 0))
    {
        NetMsg_Equip::SendCompose(curId());
    }
}

void EquipComposeLogic::PathItemOnClick(int32_t item)
{
    const auto place = std::ranges::find(pathList, item);
    // With {10, 20, 30} a tap on 20 leaves {10, 20}. A tap on 30 removes nothing, and an item that
    // isn't on the way is ignored.
    if (place != pathList.end())
    {
        pathList.erase(place + 1, pathList.end());
        ShowPath();
    }
}

void EquipComposeLogic::MateOnClick(int32_t material)
{
    pathList.push_back(material);
    ShowPath();
}

void EquipComposeLogic::ComposeSucceed()
{
    SCRIPT_OVERRIDE("EquipComposeLogic", "ComposeSucceed");
    EquipInfoLogic::RefreshEquipBtn();
    if (Panel())
    {
        Panel()->PlayAction();
    }
}

void EquipComposeLogic::RefreshComposeList()
{
    SCRIPT_OVERRIDE("EquipComposeLogic", "RefreshComposeList");
    // The first entry is the equipment itself and has to stay, or curId would fall to 0.
    if (Instance().pathList.size() > 1)
    {
        Instance().pathList.pop_back();
        ShowPath();
    }
}

void EquipComposeLogic::ShowBackDepth()
{
    SCRIPT_OVERRIDE("EquipComposeLogic", "ShowBackDepth");
    const std::vector<int32_t>& path = Instance().pathList;
    const int32_t item = Instance().curId();
    if (path.size() < 2 || !ComposeMgr::IsComposeLeaf(item))
    {
        return;
    }
    // The last entry but one is the item whose recipe led here. If 10 needs three of 20, the way
    // {10, 20} goes back to {10} with three in the bag and stays with two.
    for (const ComposeMate& material : ItemCfgHelper::GetComposeMate(path[path.size() - 2]))
    {
        if (material.id == item && GameData::Instance().GetItemCountByModelId(item) >= material.count)
        {
            return RefreshComposeList();
        }
    }
}
