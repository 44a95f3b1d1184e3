/*
 * Plugs the player's data into the hooks through which scripts, tables, utilities and views ask
 * for it. Nearly everything here stores a function for later instead of calling it, so
 * WirePlayerData has to run before the start and login lists are worked through.
 */
#include "playerdata/PlayerDataWiring.h"

#include "core/CoreHooks.h"
#include "playerdata/GameData.h"
#include "playerdata/ItemEvents.h"
#include "playerdata/NetMsg_RoleInfo.h"
#include "playerdata/NetMsg_SyncAttri.h"
#include "playerdata/OpenLevelLimitHelper.h"
#include "playerdata/PlayerEvents.h"
#include "playerdata/PlayerTypes.h"
#include "playerdata/PrivilegeDataMgr.h"
#include "playerdata/UIOpenLevelUnlockView.h"
#include "playerdata/UnlockFuncLogic.h"
#include "playerdata/UnlockFuncTip.h"
#include "playerdata/UserGroupDataHolder.h"
#include "playerdata/tagPlayerData.h"
#include "script/ScriptType.h"
#include "tables/TableHooks.h"
#include "ui/ViewHooks.h"
#include "util/UtilHooks.h"

namespace
{

std::optional<TableHooks::MainRole> MainRoleForTables()
{
    // Tables get nothing until the main role has been created. The reference is bound before that
    // check, but its fields are read only after it.
    const tagPlayerData& role = *GameData::MainRole();
    if (!GameData::IsMainRoleCreated())
    {
        return std::nullopt;
    }
    return TableHooks::MainRole{
        .career = role.Career(), .sex = role.Sex(), .level = role.Level(), .vipLevel = role.Vip()};
}

} // namespace

void WirePlayerData()
{
    ScriptTypes::Describe({DescribePlayer});
    ScriptTypes::AddEvents<ComposeEvent, HeroExpConsumeEvent, ItemEventType, SellItemEvent, GroupDataEvent,
                           PlayerUpdateEvents, RoleDataUpdateEvent, RoleUpdateEvent>();

    CoreHooks& core = CoreHooks::Instance();
    core.mainRoleId = GameData::GetMainRoleUserIDbyDataHolder;
    core.accountId = GameData::AccountId;
    // Privileges stand in both lists: this Init resets their shared state and loads the tip
    // tables, while NetMsg_Privilege::Init among the login steps adds the handler that fills that
    // state.
    core.staticInitialization.push_back({"PrivilegeDataMgr", PrivilegeDataMgr::Init});
    core.staticInitialization.push_back({"UnlockFuncLogic", UnlockFuncLogic::Init});
    core.loginRegistrations.push_back({"NetMsg_RoleInfo", NetMsg_RoleInfo::Init});
    core.loginRegistrations.push_back({"NetMsg_Privilege", PrivilegeDataMgr::NetMsg_Privilege::Init});
    core.loginRegistrations.push_back({"NetMsg_SyncAttri", NetMsg_SyncAttri::Init});

    TableHooks::Instance().mainRole = MainRoleForTables;
    // This hook and the next look the main role up at each call, so they hold no pointer to a role
    // that might be replaced.
    UtilHooks::Instance().mainRoleSex = [] { return GameData::MainRole()->Sex(); };
    UtilHooks::Instance().amountOf = [](eSpecialItemId currency) { return GameData::MainRole()->AmountOf(currency); };

    ViewHooks& views = ViewHooks::Instance();
    // Views know a feature by its plain number. Asking through this hook also shows the toast when
    // the feature is closed.
    views.isFeatureOpen = [](int32_t feature)
    { return OpenLevelLimitHelper::CheckOpenIsTips(static_cast<eOpenLevelType>(feature), true); };
    views.Add<UIOpenLevelUnlockView>();
    views.Add<UnlockFuncTip>();
}
