#include "battle/BattleHooks.h"
#include "battle/BattleKinds.h"
#include "campaign/CopyCfg.h"
#include "core/CoreHooks.h"
#include "peakarena/NetMsg_PeakArena.h"
#include "peakarena/PeakArenaBattleView.h"
#include "ui/ViewHooks.h"

void WirePeakArena()
{
    CoreHooks::Instance().loginRegistrations.push_back({"NetMsg_PeakArena", NetMsg_PeakArena::Init});
    ViewHooks::Instance().Add<PeakArenaBattleView>();
    BattleHooks::Instance().setPeakArenaViewData = PeakArenaBattleLogic::SetBatteViewData;
    BattleKinds::Enter(
        CopyType::COPY_TYPE_PEAK_ARENA,
        {.mode = eBattleMode::PVP, .endName = "PeakArenaBattleResult", .screen = PeakArenaBattleLogic::ShowView});
}
