/*
 * Shows the equipment of the current role, opens the window of a clicked place and plays the
 * effects and gains after something was put on. The equips list is the shared state:
 * RefreshEquipView builds it from cfg, and the other methods search or update it. The preview of
 * what a quality asks for is switched here too, and its state is read from the view itself.
 */
#include "core/ScriptOverride.h"
#include "core/SoundManager.h"
#include "equipment/EquipIconData.h"
#include "equipment/slot/EquipInfoLogic.h"
#include "hero/RoleMgr.h"
#include "hero/models/RoleModel.h"
#include "hero/panel/RoleAdvanceBaseInfo.h"
#include "hero/panel/RoleLogic.h"
#include "hero/panel/RoleView.h"
#include "hero/widgets/GainTips.h"
#include "hero/widgets/PartRoleEquipPre.h"
#include "playerdata/GameData.h"
#include "playerdata/OpenLevelLimitHelper.h"
#include "playerdata/tagRoleData.h"
#include "tables/items/ItemCfgHelper.h"
#include "tables/role/RoleCfg.h"
#include "tables/role/RoleQualityCfg.h"
#include "util/StringUtils.h"

#include <algorithm>

void RoleLogic::RefreshEquipView()
{
    SCRIPT_OVERRIDE("RoleLogic", "RefreshEquipView");
    RoleView* view = View();
    RoleLogic& logic = Instance();
    if (view && logic.cfg)
    {
        // Builds new entries, which a change of role or of worn items needs. UpdateEquipStates
        // keeps the entries and only renews their state.
        logic.equips = RoleMgr::GetEquipIconDataList(logic.cfg->roleId);
        view->RefreshEquipList(logic.equips);
    }
}

void RoleLogic::UpdateEquipStates()
{
    if (RoleView* view = View())
    {
        for (const auto& equip : equips)
        {
            equip->UpdateState();
        }
        view->RefreshEquipList(equips);
    }
}

void RoleLogic::EquipItemOnClick(int32_t slot)
{
    // Searched by equipIndex, so the order of the list doesn't matter.
    const auto place = std::ranges::find(equips, slot, [](const auto& equip) { return equip->equipIndex; });
    if (!role || place == equips.end())
    {
        return;
    }
    const auto feature =
        GameData::IsMainRole(role->UUID()) ? eOpenLevelType::PLAYER_WEAR_EQUIP : eOpenLevelType::HERO_WEAR_EQUIP;
    if (OpenLevelLimitHelper::CheckOpenIsTips(feature, true))
    {
        // Noted for SucceedWear, whose reply names only the place and not the item. It changes
        // only when the level check lets the window open.
        curEquipId = (*place)->id;
        EquipInfoLogic::Show(role, *place);
    }
}

// --- what was put on

void RoleLogic::ShowGainOf(int32_t equipId)
{
    // The attribute text holds one gain to a line, and each line becomes a tip of its own. The
    // panel must be showing, which both callers check.
    for (const std::string& line : StringUtils::Split(ItemCfgHelper::GetEquipAttriByIdBank(equipId, 0), '\n'))
    {
        GainTips::Show(line, View()->modelEvent());
    }
}

void RoleLogic::SucceedWear(int32_t slot)
{
    SCRIPT_OVERRIDE("RoleLogic", "SucceedWear", slot);
    if (RoleView* view = View())
    {
        view->ItemEffect(slot);
        UpdateRole();
        view->model()->PlayEffect1();
        PlayEquipSucceedWearVoice();
        ShowGainOf(Instance().curEquipId);
    }
}

void RoleLogic::OneKeySucceedWear(int32_t slot)
{
    SCRIPT_OVERRIDE("RoleLogic", "OneKeySucceedWear", slot);
    RoleView* view = View();
    if (!view)
    {
        return;
    }
    view->ItemEffect(slot);
    UpdateRole();
    view->model()->PlayEffect1();
    // Runs after UpdateRole, which has rebuilt the list, so the id is that of the piece now in the
    // place. curEquipId wouldn't do, as no place had to be clicked.
    for (const auto& equip : Instance().equips)
    {
        if (equip->equipIndex == slot)
        {
            ShowGainOf(equip->id);
        }
    }
}

void RoleLogic::PlayEquipSucceedWearVoice()
{
    SCRIPT_OVERRIDE("RoleLogic", "PlayEquipSucceedWearVoice");
    SoundManager::Instance().PlayEffectSound("Assets/Audio/UI/UI_warequip.mp3");
}

// --- what his quality asks for

std::string RoleLogic::GetqualityId() const
{
    SCRIPT_OVERRIDE_RESULT("RoleLogic", "GetqualityId");
    // The record comes first, as it carries his present quality; the row serves while there is no
    // role, and with neither the id is empty.
    return role ? role->QualityId() : cfg ? cfg->qualityId : std::string();
}

bool RoleLogic::GettPreEquipShow() const
{
    SCRIPT_OVERRIDE_RESULT("RoleLogic", "GettPreEquipShow");
    const RoleView* view = View();
    return view && view->equipPre()->Owner()->IsActive();
}

void RoleLogic::SettPreEquipShow(bool isShown)
{
    SCRIPT_OVERRIDE("RoleLogic", "SettPreEquipShow", isShown);
    if (const RoleView* view = View())
    {
        // A quality without a row has nothing to preview, so asking to show it hides the preview
        // instead.
        view->equipPre()->Owner()->SetActive(isShown && RoleQualityCfgHelper::Instance().GetCfg(GetqualityId()));
    }
}

void RoleLogic::preEquipBtnOnClick()
{
    SettPreEquipShow(!GettPreEquipShow());
}
