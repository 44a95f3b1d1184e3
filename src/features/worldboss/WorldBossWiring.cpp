#include "battle/BattleKinds.h"
#include "campaign/CopyCfg.h"
#include "ui/ViewHooks.h"
#include "worldboss/WorldBossBattleView.h"

void WireWorldBoss()
{
    ViewHooks::Instance().Add<WorldBossBattleView>();
    BattleKinds::Enter(CopyType::COPY_TYPE_WORLDBOSS, {.endName = "HandlerWorldBossResult",
                                                       .screen = [] { return WorldBossLogic::Instance().ShowView(); }});
}
