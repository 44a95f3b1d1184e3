#include "battle/BattleHooks.h"
#include "battle/BattleKinds.h"
#include "campaign/CopyCfg.h"
#include "peakarena/PeakArenaBattleView.h"
#include "ui/ViewHooks.h"

void WirePeakArena()
{
    ViewHooks::Instance().Add<PeakArenaBattleView>();
    BattleHooks::Instance().setPeakArenaViewData = PeakArenaBattleLogic::SetBatteViewData;
    BattleKinds::Enter(
        CopyType::COPY_TYPE_PEAK_ARENA,
        {.mode = eBattleMode::PVP, .endName = "PeakArenaBattleResult", .screen = PeakArenaBattleLogic::ShowView});
}
