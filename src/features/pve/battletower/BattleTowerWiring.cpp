/*
 * Plugs the battle tower into the general hooks, so that the core, the windows and the battles
 * reach it without knowing its classes. Everything here is handed over as a function or a type;
 * the data itself is read when a hook is called.
 */
#include "pve/battletower/BattleTowerWiring.h"

#include "battle/BattleHooks.h"
#include "battle/BattleKinds.h"
#include "campaign/CopyCfg.h"
#include "core/CoreHooks.h"
#include "pve/battletower/BattleTowerDataMgr.h"
#include "pve/battletower/BattleTowerModule.h"
#include "pve/battletower/UIBattleTowerChestDescView.h"
#include "pve/battletower/UIBattleTowerChestView.h"
#include "pve/battletower/UIBattleTowerFriendView.h"
#include "pve/battletower/UIBattleTowerMainIntoView.h"
#include "pve/battletower/UIBattleTowerMainView.h"
#include "pve/battletower/UIBattleTowerStrategyView.h"
#include "pve/battletower/UIBattleTowerTipView.h"
#include "ui/ViewHooks.h"

#include <algorithm>

void WireBattleTower()
{
    // Init is passed on, not called here.
    CoreHooks::Instance().staticInitialization.push_back({"BattleTowerDataMgr", BattleTowerDataMgr::Init});
    ViewHooks& views = ViewHooks::Instance();
    views.Add<UIBattleTowerMainView>();
    views.Add<UIBattleTowerMainIntoView>();
    views.Add<UIBattleTowerStrategyView>();
    views.Add<UIBattleTowerChestView>();
    views.Add<UIBattleTowerChestDescView>();
    views.Add<UIBattleTowerFriendView>();
    views.Add<UIBattleTowerTipView>();

    // The copy type decides which handler gets the result of a fight. Boss fights name neither a
    // mode nor looksAtTheFallen and so keep the defaults of the entry.
    BattleKinds::Enter(CopyType::COPY_TYPE_BATTLETOWER, {.mode = eBattleMode::TOWER,
                                                         .end = BattleTowerModule::HandleBattleTowerResult,
                                                         .endName = "HandleBattleTowerResult",
                                                         .looksAtTheFallen = false});
    BattleKinds::Enter(CopyType::COPY_TYPE_BattleTower_Boss, {.end = BattleTowerModule::HandleBattleTowerBossResult,
                                                              .endName = "HandleBattleTowerBossResult"});
    BattleHooks& battle = BattleHooks::Instance();
    battle.towerFloorCount = [] { return BattleTowerDataMgr::battleTowerData().battleTowerFloorSize(); };
    // Floors count from 1, so a MinFloor of 0 becomes 1, while 12 stays 12.
    battle.towerFirstFloor = [] { return std::max(BattleTowerDataMgr::battleTowerData().MinFloor(), 1); };
}
