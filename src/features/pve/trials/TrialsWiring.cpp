/*
 * Registers the trials' component types and views, and enters what happens when each of their
 * three kinds of battle ends. The trial and celestial copies share ReportAndShow, the celestial
 * one with the flag that it is won only in time, while the fortune copy has its own mode and
 * report.
 */
#include "pve/trials/TrialsWiring.h"

#include "battle/BattleKinds.h"
#include "battle/flow/BattleResultLogicMgr.h"
#include "campaign/CopyCfg.h"
#include "pve/trials/FortuneBattleResultView.h"
#include "pve/trials/PveCardItem.h"
#include "pve/trials/UIPVETrialScView.h"
#include "pve/trials/UIPVETrialView.h"
#include "ui/ViewHooks.h"

using Results = BattleResultLogicMgr;

void WireTrials()
{
    engine::ComponentType::Register(PveCardItemNormal::StaticType());
    engine::ComponentType::Register(PveCardItem::StaticType());
    engine::ComponentType::Register(MyTextureContainer::StaticType());
    ViewHooks& views = ViewHooks::Instance();
    views.Add<UIPVETrialView>();
    views.Add<UIPVETrialScView>();
    views.Add<FortuneBattleResultView>();

    BattleKinds::Enter(CopyType::COPY_TYPE_TRIAL, {.end = Results::ReportAndShow, .endName = "TrialBattleResult"});
    // This end drops both arguments of the battle, because ReportFortune takes just the function
    // that shows the result.
    BattleKinds::Enter(CopyType::COPY_TYPE_FORTUNE,
                       {.mode = eBattleMode::FORTUNE,
                        .end = [](bool, int32_t) { Results::ReportFortune(FortuneBattleResultLogic::ShowView); },
                        .endName = "FortuneBattleResult",
                        .soundsWon = true,
                        .looksAtTheFallen = false});
    BattleKinds::Enter(CopyType::COPY_TYPE_CELESTIAL,
                       {.end = Results::ReportAndShow, .endName = "CelestialBattleResult", .isWonOnlyInTime = true});
}
