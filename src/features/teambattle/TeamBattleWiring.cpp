#include "battle/BattleHooks.h"
#include "battle/BattleKinds.h"
#include "campaign/CopyCfg.h"
#include "core/CoreHooks.h"
#include "teambattle/NetMsg_TeamBatlle.h"
#include "teambattle/TeamBattleFightView.h"
#include "ui/ViewHooks.h"

void WireTeamBattle()
{
    CoreHooks::Instance().loginRegistrations.push_back({"NetMsg_TeamBatlle", NetMsg_TeamBatlle::Init});
    ViewHooks::Instance().Add<TeamBattleFightView>();
    BattleHooks::Instance().setTeamBattleViewData = TeamBattleFightLogic::SetBatteViewData;
    BattleKinds::Enter(CopyType::COPY_TEAM_BATTLE, {.mode = eBattleMode::THREE_TEAM_PK,
                                                    .endName = "TeamBattleResult",
                                                    .screen = TeamBattleFightLogic::ShowView,
                                                    .looksAtTheFallen = false});
}
