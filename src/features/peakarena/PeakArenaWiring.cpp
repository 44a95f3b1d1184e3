/*
 * Hooks the peak arena into the rest of the program: its network messages, item components,
 * windows and battle kind. WirePeakArena only hands over types and functions; the handlers among
 * them are called later by the hooks that hold them.
 */
#include "battle/BattleHooks.h"
#include "battle/BattleKinds.h"
#include "campaign/CopyCfg.h"
#include "core/CoreHooks.h"
#include "peakarena/EnemyChoiceItem.h"
#include "peakarena/NetMsg_PeakArena.h"
#include "peakarena/PeakArenaBattleView.h"
#include "peakarena/PeakArenaBattlefieldDetailView.h"
#include "peakarena/PeakArenaBattlefieldView.h"
#include "peakarena/PeakArenaLogic.h"
#include "peakarena/PeakArenaScoreRewardView.h"
#include "peakarena/PeakArenaView.h"
#include "peakarena/PeakChoiceEnemyView.h"
#include "peakarena/PeakEnemyInfoView.h"
#include "peakarena/PeakResultLose.h"
#include "peakarena/TeamInfoItem.h"
#include "peakarena/UIEmbattle.h"
#include "peakarena/UIPeakArenaRecord.h"
#include "peakarena/UIPeakResultWin.h"
#include "ui/ViewHooks.h"

using engine::ComponentType;

void WirePeakArena()
{
    // Init is stored with its name here, not called.
    CoreHooks::Instance().loginRegistrations.push_back({"NetMsg_PeakArena", NetMsg_PeakArena::Init});
    // These two are parts inside windows and not windows themselves, so they are registered as
    // plain component types.
    ComponentType::Register(EnemyChoiceItem::StaticType());
    ComponentType::Register(TeamInfoItem::StaticType());
    ViewHooks& views = ViewHooks::Instance();
    views.Add<PeakArenaBattleView>();
    views.Add<PeakArenaBattlefieldDetailView>();
    views.Add<PeakArenaBattlefieldView>();
    views.Add<PeakArenaScoreRewardView>();
    views.Add<PeakArenaView>();
    views.Add<PeakChoiceEnemyView>();
    views.Add<PeakEnemyInfoView>();
    views.Add<UIEmbattle>();
    views.Add<UIPeakArenaRecord>();
    views.Add<UIPeakResultWin>();
    views.Add<PeakResultLose>();
    // Battle code gets the arena's function through this hook and need not include the arena's
    // headers.
    BattleHooks::Instance().setPeakArenaViewData = PeakArenaBattleLogic::SetBatteViewData;
    // Ties the arena's copy type to a PVP battle, with its own handler for the end and its own
    // function for the screen.
    BattleKinds::Enter(CopyType::COPY_TYPE_PEAK_ARENA, {.mode = eBattleMode::PVP,
                                                        .end = PeakArenaLogic::BattleFinishHandler,
                                                        .endName = "PeakArenaBattleResult",
                                                        .screen = PeakArenaBattleLogic::ShowView});
}
