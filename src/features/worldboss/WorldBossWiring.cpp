#include "battle/BattleKinds.h"
#include "campaign/CopyCfg.h"
#include "core/CoreHooks.h"
#include "ui/ViewHooks.h"
#include "worldboss/NetMsg_WorldBoss.h"
#include "worldboss/WorldBossBattleView.h"

void WireWorldBoss()
{
    CoreHooks::Instance().loginRegistrations.push_back({"NetMsg_WorldBoss", NetMsg_WorldBoss::Init});
    ViewHooks::Instance().Add<WorldBossBattleView>();
    BattleKinds::Enter(CopyType::COPY_TYPE_WORLDBOSS, {.endName = "HandlerWorldBossResult",
                                                       .screen = [] { return WorldBossLogic::Instance().ShowView(); }});
}
