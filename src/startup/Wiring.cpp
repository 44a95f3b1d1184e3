// The order in which the client's parts do what they do together. What they do stands in each folder's own
// <Folder>Wiring.cpp, whose function enters it into CoreHooks by one of the names below.

#include "startup/Wiring.h"

#include "core/CoreHooks.h"
#include "core/CoreWiring.h"
#include "core/Manager.h"
#include "engine/base/Log.h"
#include "functional/FunctionalWiring.h"
#include "maincity/FeatureHooks.h"
#include "navigation/GotoUtil.h"
#include "navigation/NavigationWiring.h"
#include "net/NetWiring.h"
#include "net/NetworkHooks.h"
#include "platform/PlatformHooks.h"
#include "platform/PlatformWiring.h"
#include "playerdata/PlayerDataWiring.h"
#include "playerdata/PlayerHooks.h"
#include "script/ScriptWiring.h"
#include "startup/LoginHooks.h"
#include "startup/StartupWiring.h"
#include "tables/TableHooks.h"
#include "tables/TablesWiring.h"
#include "ui/UIWiring.h"
#include "ui/ViewHooks.h"
#include "util/UtilHooks.h"
#include "util/UtilWiring.h"

#include <algorithm>

using namespace GameFramework;

namespace
{

using Order = std::vector<std::string_view>;

const Order LaunchManagers = {
    ManagerName::Sound,  ManagerName::Timer, ManagerName::Network, ManagerName::Resource,
    ManagerName::Thread, ManagerName::Game,  ManagerName::UIPool,
};
const Order StartUpManagers = {ManagerName::Asset, ManagerName::View};

// clang-format off

/// From the end of the update to the login screen. The update screen's bar goes one step on with each, but for the last
/// two.
const Order FirstLogin = {
    "resetting the assets",
    "reloading the view table",
    "setting up the features",
    "telling that the game is awake",
    "the city's traders",
    "adding the scripts' manager",
    "LuaBridge",
    "starting the scripts",
    "showing the login's background",
    "closing the update screen",
    "opening the login",
};

/// What features set up once per process.
const Order StaticInitialization = {
    "UIThreadEventMgr",
    "GuidanceNet",
    "RealTimeCounter",
    "SpecialEvent",
    "UnScaleUIThreadTimer",
    "UIBaseView",
    "NetMsg_Fashion",
    "BattleTowerDataMgr",
    "NoticeMainLogic",
    "UINoticeLogic",
    "PrivilegeDataMgr",
    "FashionMgr",
    "AssistanceDataHolder",
    "MainStoreBase",
    "UnlockFuncLogic",
    "MainViewLogic",
};

/// After each platform login: every feature's handlers of the server's messages and holders of synced data. What they
/// register on the event bus is undone before the next login.
const Order LoginRegistrations = {
    "NetMsg_Assistance",
    "NetMsg_Main",
    "NetMsg_RoleInfo",
    "NetMsg_Copy",
    "NetMsg_Hero",
    "NetMsg_Equip",
    "NetMsg_GM",
    "NetMsg_Magic",
    "NetMsg_Gamble",
    "NetMsg_Chat",
    "NetMsg_Email",
    "NetMsg_Trial",
    "NetMsg_Ranking",
    "NetMsg_SyncAttri",
    "NetMsg_CommonMsg",
    "NetMsg_DailyActivity",
    "NetMsg_Login",
    "NetMsg_Arena",
    "NetMsg_Tower",
    "NetMsg_Friend",
    "NetMsg_Vip",
    "NetMsg_Setting",
    "NetMsg_Store",
    "NetMsg_UnendingWar",
    "NetMsg_Task",
    "NetMsg_Inlay",
    "NetMsg_Data_Syn",
    "NetMsg_MainMsg",
    "NetMsg_DailyGif",
    "NetMsg_FresherActivity",
    "NetMsg_Worship",
    "NetMsg_Sign",
    "NetMsg_ItemBag",
    "NetMsg_Pve",
    "NetMsg_GroupBase",
    "NetMsg_GroupSkill",
    "NetMsg_GiftCode",
    "NetMsg_ActivityCountType",
    "NetMsg_ActivityDailyDiscountType",
    "NetMsg_ActivityRateType",
    "NetMsg_FortuneCat",
    "NetMsg_ActivityTimeCountType",
    "NetMsg_ActivityGeneral",
    "NetMsg_ActivityVitalityType",
    "NetMsg_ActivityRedEnvelopeType",
    "NetMsg_ActivityDailyChargeType",
    "NetMsg_ActivityRetrieveReward",
    "NetMsg_ActivityGrowthFund",
    "NetMsg_Charge",
    "NetMsg_QuestionList",
    "NetMsg_FixEquip",
    "NetMsg_TeamBatlle",
    "NetMsg_GroupCompPrepare",
    "NetMsg_GroupCompetition",
    "NetMsg_GroupSecret",
    "NetMsg_GroupCopyCmd",
    "NetMsg_MagicEquipFetter",
    "NetMsg_RandomBoss",
    "NetMsg_GroupCompetitionBattle",
    "NetMsg_PrecisionMarket",
    "NetMsg_Praise",
    "NetMsg_SendCard",
    "NetMsg_SpriteAttach",
    "NetMsg_Saloon",
    "NetMsg_WorldBoss",
    "NetMsg_ShenGongBao",
    "RedPointDataSync",
    "NetMsg_Privilege",
    "NetMsg_Fashion",
    "NetMsg_PeakArena",
    "NetMsg_FightGrowth",
    "NetMsg_CommonSoul",
    "NetMsg_RechargeRank",
    "NetMsg_NewGuideClosure",
    "NetMsg_Config",
};

/// At logout: whatever belongs to the player ends.
const Order Reset = {
    "forgetting the screens",
    "telling of the logout",
    "ending the network's session",
    "emptying the shared instances",
    "ConfigMgr",
    "SDKMgr",
};

// clang-format on

template <class Entry>
void Sort(std::vector<Entry>& entries, const Order& order)
{
    const auto place = [&order](const Entry& entry) { return std::ranges::find(order, entry.name) - order.begin(); };
    std::ranges::stable_sort(entries, {}, place);
    for (const Entry& entry : entries)
    {
        if (std::ranges::count(order, entry.name) == 0)
        {
            engine::Log::Error("{} has no place in startup/Wiring.cpp", entry.name);
        }
    }
}

/// One process may start the client several times.
void EmptyHooks()
{
    CoreHooks::Instance() = {};
    UtilHooks::Instance() = {};
    TableHooks::Instance() = {};
    NetworkHooks::Instance() = {};
    ViewHooks::Instance() = {};
    PlatformHooks::Instance() = {};
    PlayerHooks::Instance() = {};
    LoginHooks::Instance() = {};
    FeatureHooks::Instance() = {};
    GotoUtil::Clear();
}

} // namespace

void WireClient()
{
    EmptyHooks();

    // The layers, from below to above.
    WireCore();
    WireFunctional();
    WireUtil();
    WireTables();
    WireNet();
    WireUI();
    WireScript();
    WirePlayerData();
    WirePlatform();
    WireNavigation();

    WireStartup();
    WireFeatures();

    CoreHooks& core = CoreHooks::Instance();
    Sort(core.launchManagers, LaunchManagers);
    Sort(core.startUpManagers, StartUpManagers);
    Sort(core.firstLogin, FirstLogin);
    Sort(core.staticInitialization, StaticInitialization);
    Sort(core.loginRegistrations, LoginRegistrations);
    Sort(core.reset, Reset);
}
