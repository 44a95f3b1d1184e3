/*
 * Keeps track of the dungeon, chapter and difficulty that the player is in, reports fights to the
 * server, and feeds the war's main window. A dungeon's number is its chapter times 100 plus its
 * stage, and table keys add the difficulty after an underscore. UpdateView runs through the view's
 * Refresh, which ends in SetViewData. Both do nothing while there is no such view.
 */
#include "unendingwar/UnendingWarLogic.h"

#include "battle/flow/BattleResultLogicMgr.h"
#include "campaign/CopyBattleResultLogic.h"
#include "core/ScriptOverride.h"
#include "playerdata/MagicFamDataHolder.h"
#include "shop/store/StoreMgr.h"
#include "ui/UIManager.h"
#include "unendingwar/MagicFamChapterDataHolder.h"
#include "unendingwar/NetMsg_UnendingWar.h"
#include "unendingwar/UIMagicFamIntegralRewardLogic.h"
#include "unendingwar/UIUnendingWarView.h"
#include "unendingwar/UnendingWarTables.h"
#include "util/Numbers.h"

#include <algorithm>
#include <fmt/format.h>

// --- where the player is

int32_t UnendingWarLogic::LASTSTAGE()
{
    SCRIPT_OVERRIDE_RESULT("UnendingWarLogic", "LASTSTAGE");
    const auto chapters = MagicChapterCfgCfgHelper::Instance().GetAllCfg();
    // The first chapter's count stands for all chapters, so they need to have equally many stages.
    // An empty table gives 0.
    return chapters.empty() ? 0 : chapters.front()->dungeonCount;
}

int32_t UnendingWarLogic::LASTCHAPTER()
{
    return static_cast<int32_t>(MagicChapterCfgCfgHelper::Instance().GetAllCfg().size());
}

int32_t UnendingWarLogic::levelId() const
{
    SCRIPT_OVERRIDE_RESULT("UnendingWarLogic", "levelId");
    const auto dungeon = DungeonDataCfgHelper::Instance().GetCfg(fmt::format("{}_{}", entryDungeon, dungeonDifficulty));
    // 0 means that the table has no row for this dungeon and difficulty.
    return dungeon ? dungeon->copyId : 0;
}

std::string UnendingWarLogic::GetCurDungeonKey() const
{
    SCRIPT_OVERRIDE_RESULT("UnendingWarLogic", "GetCurDungeonKey");
    constexpr int32_t Hardest = 3;
    // The last stage goes by difficulty 3 whatever was chosen. With five stages, 205 gives
    // "205_3", while 203 at difficulty 2 gives "203_2".
    return fmt::format("{}_{}", entryDungeon, entryDungeon % 10 == LASTSTAGE() ? Hardest : dungeonDifficulty);
}

void UnendingWarLogic::GetNextDungeon()
{
    SCRIPT_OVERRIDE("UnendingWarLogic", "GetNextDungeon");
    // The stage is read from the last digit alone, which works for up to nine stages in a chapter.
    const bool isLast = entryDungeon % 10 == LASTSTAGE();
    // The chapter has to be set first, since the next line builds on it. With five stages, 203
    // leads to 204 in chapter 2, and 205 to 301 in chapter 3.
    entryChpterId = entryDungeon / 100 + (isLast ? 1 : 0);
    entryDungeon = isLast ? entryChpterId * 100 + 1 : entryDungeon + 1;
}

/// The first chapter that answers with true becomes the one that the player is in.
template <class Condition>
static int32_t EnterChapterWith(Condition condition)
{
    // If no chapter fits, the result is 0 and entryChpterId stays as it was. Callers therefore
    // test for a value above 0.
    for (const auto& chapter : MagicFamChapterDataHolder::Instance().getAllData())
    {
        if (condition(*chapter))
        {
            return UnendingWarLogic::Instance().entryChpterId = ParseInt(chapter->chapterId);
        }
    }
    return 0;
}

// More than a check: a chapter found here becomes the current one. The size is tested before
// front(), which must not be called on an empty list.
int32_t UnendingWarLogic::CheckNeedOpenBoxChapterId()
{
    return EnterChapterWith([](const MagicChapterInfo& chapter)
                            { return chapter.canOpenBoxes.size() >= 2 && chapter.canOpenBoxes.front().itemNum >= 2; });
}

// Like the check for chests, this enters the chapter it finds. One buff with a choice is enough.
int32_t UnendingWarLogic::CheckNeedOpenSweepBuff()
{
    return EnterChapterWith([](const MagicChapterInfo& chapter)
                            { return std::ranges::any_of(chapter.sweepBuffData, &SweepBuffData::HasChoice); });
}

void UnendingWarLogic::WarfareBattleResult(bool isWin, int32_t restTime)
{
    const auto& result = BattleResultLogicMgr::Instance().clearingData();
    if (!isWin)
    {
        CopyBattleResultLogic::ShowLoseView(restTime);
    }
    // Sent after a defeat too, then with 0 stars, as it is for a win without a battle result.
    NetMsg_UnendingWar::UniqueRewardRequest(Instance().GetCurDungeonKey(), isWin && result ? result->starLevel : 0);
}

// --- the window

void UnendingWarLogic::show()
{
    SCRIPT_OVERRIDE("UnendingWarLogic", "show");
    // Refresh is handed over as the callback, so that the window gets its data as part of opening.
    UIManager::Instance().OpenView<UIUnendingWarView>(&UIUnendingWarView::Refresh);
}

void UnendingWarLogic::UpdateView()
{
    SCRIPT_OVERRIDE("UnendingWarLogic", "UpdateView");
    if (auto* const view = UIManager::Instance().GetView<UIUnendingWarView>())
    {
        view->Refresh();
    }
}

void UnendingWarLogic::SetViewData()
{
    SCRIPT_OVERRIDE("UnendingWarLogic", "SetViewData");
    if (const auto* const view = UIManager::Instance().GetView<UIUnendingWarView>())
    {
        const auto player = MagicFamDataHolder::Instance().getFirstData();
        // Without a record the coins show as 0. The integral is asked from the holder itself,
        // which needs no record here.
        view->ShowInfo(player ? player->secretGold : 0, MagicFamDataHolder::Instance().getTotalIntegral());
    }
}

void UnendingWarLogic::OnIntegralRanking()
{
    NetMsg_UnendingWar::GetIntegralRanking(false);
    NetMsg_UnendingWar::GetRankingInfoRequest();
}

void UnendingWarLogic::OnIntegralReward()
{
    UIMagicFamIntegralRewardLogic::Show();
}

void UnendingWarLogic::OnGuiZhiClick()
{
    NetMsg_UnendingWar::GetIntegralRanking(true);
}

void UnendingWarLogic::OnDuiHuanJiangLiClick()
{
    StoreMgr::ShowStoreView(eStoreType::Sport, true);
}
