/*
 * Ties the world boss to the shared registries for script events, login, component types, views
 * and battle kinds. It mostly hands over types and callbacks, which those registries use later.
 */
#include "battle/BattleKinds.h"
#include "campaign/CopyCfg.h"
#include "core/CoreHooks.h"
#include "script/ScriptType.h"
#include "ui/ViewHooks.h"
#include "worldboss/NetMsg_WorldBoss.h"
#include "worldboss/WBBattleReadyView.h"
#include "worldboss/WBDataHolder.h"
#include "worldboss/WBFightEndView.h"
#include "worldboss/WBFightHelper.h"
#include "worldboss/WBInspireView.h"
#include "worldboss/WBMainView.h"
#include "worldboss/WBReAliveView.h"
#include "worldboss/WBRuleViews.h"
#include "worldboss/WorldBossBattleView.h"

void WireWorldBoss()
{
    ScriptTypes::AddEvents<WBEvtEnum, WBDataHolder::eWorldBossDataholder>();
    // Init is handed over here, not called.
    CoreHooks::Instance().loginRegistrations.push_back({"NetMsg_WorldBoss", NetMsg_WorldBoss::Init});
    engine::ComponentType::Register(WBReadyStartComponent::StaticType());
    ViewHooks& views = ViewHooks::Instance();
    views.Add<WBBattleReadyView>();
    views.Add<WBFightEndView>();
    views.Add<WBInspireView>();
    views.Add<WBMainView>();
    views.Add<WBReAliveView>();
    views.Add<WBRewardRuleView>();
    views.Add<WBRuleView>();
    views.Add<WorldBossBattleView>();
    // The lambdas fetch WBFightHelper and WorldBossLogic only when they are called, so wiring
    // doesn't touch either instance.
    BattleKinds::Enter(CopyType::COPY_TYPE_WORLDBOSS, {.end = [](bool isWin, int32_t restTime)
                                                       { WBFightHelper::Instance().ApplyExistBattle(isWin, restTime); },
                                                       .endName = "HandlerWorldBossResult",
                                                       .screen = [] { return WorldBossLogic::Instance().ShowView(); }});
}
