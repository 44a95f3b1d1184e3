#include "battle/BattleKinds.h"
#include "campaign/CopyCfg.h"
#include "core/CoreHooks.h"
#include "ui/ViewHooks.h"
#include "worldboss/NetMsg_WorldBoss.h"
#include "worldboss/WBMainView.h"
#include "worldboss/WBRuleViews.h"
#include "worldboss/WorldBossBattleView.h"

void WireWorldBoss()
{
    CoreHooks::Instance().loginRegistrations.push_back({"NetMsg_WorldBoss", NetMsg_WorldBoss::Init});
    ViewHooks& views = ViewHooks::Instance();
    views.Add<WBMainView>();
    views.Add<WBRewardRuleView>();
    views.Add<WBRuleView>();
    views.Add<WorldBossBattleView>();
    BattleKinds::Enter(CopyType::COPY_TYPE_WORLDBOSS, {.endName = "HandlerWorldBossResult",
                                                       .screen = [] { return WorldBossLogic::Instance().ShowView(); }});
}
