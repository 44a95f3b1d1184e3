/*
 * Makes the war known to the rest of the game with one call. It puts a login registration, the
 * war's kind of battle and the view types into shared registries, handing over functions and types
 * without running the war itself.
 */
#include "battle/BattleKinds.h"
#include "campaign/CopyCfg.h"
#include "core/CoreHooks.h"
#include "ui/ViewHooks.h"
#include "unendingwar/NetMsg_UnendingWar.h"
#include "unendingwar/UIMagicFamBuffExchangeView.h"
#include "unendingwar/UIMagicFamChallengeView.h"
#include "unendingwar/UIMagicFamChapterPassView.h"
#include "unendingwar/UIMagicFamChestView.h"
#include "unendingwar/UIMagicFamIntegralRankingRoleInfoView.h"
#include "unendingwar/UIMagicFamIntegralRankingView.h"
#include "unendingwar/UIMagicFamIntegralRewardView.h"
#include "unendingwar/UIMagicFamSweepView.h"
#include "unendingwar/UIMagicFamWinView.h"
#include "unendingwar/UIUnendingWarTipsView.h"
#include "unendingwar/UIUnendingWarView.h"
#include "unendingwar/UnendingWarLogic.h"
#include "unendingwar/WuJinZhanHuoBattleResultView.h"

void WireUnendingWar()
{
    // Init is handed over, not called. The entry is appended, so a second call of WireUnendingWar
    // would register it twice.
    CoreHooks::Instance().loginRegistrations.push_back({"NetMsg_UnendingWar", NetMsg_UnendingWar::Init});
    // Battles of this type report their end to UnendingWarLogic, not to WuJinZhanHuoBattleLogic.
    // endName repeats the function's name as text, which the compiler doesn't compare with end, so
    // a rename has to touch both.
    BattleKinds::Enter(CopyType::COPY_TYPE_WARFARE, {.mode = eBattleMode::PVP,
                                                     .end = UnendingWarLogic::WarfareBattleResult,
                                                     .endName = "WarfareBattleResult",
                                                     .looksAtTheFallen = false,
                                                     .hasClockForEachRound = false});
    ViewHooks& views = ViewHooks::Instance();
    views.Add<UIUnendingWarTipsView>();
    views.Add<UIUnendingWarView>();
    views.Add<WuJinZhanHuoBattleResultView>();
    views.Add<UIMagicFamChallengeView>();
    views.Add<UIMagicFamSweepView>();
    views.Add<UIMagicFamChapterPassView>();
    views.Add<UIMagicFamWinView>();
    views.Add<UIMagicFamChestView>();
    views.Add<UIMagicFamBuffExchangeView>();
    views.Add<UIMagicFamIntegralRewardView>();
    views.Add<UIMagicFamIntegralRankingView>();
    views.Add<UIMagicFamIntegralRankingRoleInfoView>();
}
