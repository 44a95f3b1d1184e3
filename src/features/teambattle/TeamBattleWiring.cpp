#include "battle/BattleHooks.h"
#include "battle/BattleKinds.h"
#include "campaign/CopyCfg.h"
#include "teambattle/TeamBattleFightView.h"
#include "ui/ViewHooks.h"

void WireTeamBattle()
{
    ViewHooks::Instance().Add<TeamBattleFightView>();
    BattleHooks::Instance().setTeamBattleViewData = TeamBattleFightLogic::SetBatteViewData;
    BattleKinds::Enter(CopyType::COPY_TEAM_BATTLE, {.mode = eBattleMode::THREE_TEAM_PK,
                                                    .endName = "TeamBattleResult",
                                                    .screen = TeamBattleFightLogic::ShowView,
                                                    .looksAtTheFallen = false});
}
