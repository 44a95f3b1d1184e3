/*
 * Opens the window about the team that holds the chosen dungeon, and starts the fight from there.
 * InitViewEvent connects the buttons after opening, and Fight compares the choice with the stage
 * already picked in the chapter before the challenge logic gets the dungeon's key.
 */
#include "unendingwar/UIMagicFamIntegralRankingRoleInfoLogic.h"

#include "core/ScriptOverride.h"
#include "ui/UIManager.h"
#include "ui/UIMsgTips.h"
#include "unendingwar/MagicFamChapterDataHolder.h"
#include "unendingwar/UIMagicFamChallengeLogic.h"
#include "unendingwar/UIMagicFamIntegralRankingRoleInfoView.h"
#include "unendingwar/UnendingWarLogic.h"

void UIMagicFamIntegralRankingRoleInfoLogic::Show(const UIMagicFamChallengeViewData& team)
{
    SCRIPT_OVERRIDE("UIMagicFamIntegralRankingRoleInfoLogic", "Show", team);
    UIManager::Instance().OpenView<UIMagicFamIntegralRankingRoleInfoView>(InitViewEvent);
}

void UIMagicFamIntegralRankingRoleInfoLogic::InitViewEvent(UIMagicFamIntegralRankingRoleInfoView& view)
{
    SCRIPT_OVERRIDE("UIMagicFamIntegralRankingRoleInfoLogic", "InitViewEvent", &view);
    view.FollowClicks();
}

void UIMagicFamIntegralRankingRoleInfoLogic::Fight()
{
    const UIMagicFamChallengeLogic& challenge = UIMagicFamChallengeLogic::Instance();
    const auto chapter =
        MagicFamChapterDataHolder::Instance().getChapterInfo(UnendingWarLogic::Instance().entryChpterId);
    const int32_t chosen = chapter ? chapter->selectedDungeonIndex : -1;
    // The stored index counts from 0 and the difficulty from 1, so index 1 allows only difficulty
    // 2. With -1, which also stands for a missing chapter, any difficulty may be fought.
    if (chosen != -1 && chosen + 1 != challenge.GetCurrentChapterData().selectDifficulty)
    {
        return UIMsgTips::Show(TextKey::ContinueChosenStage);
    }
    // Without a selected dungeon the button does nothing.
    if (const MSDungeonInfo* const dungeon = challenge.GetCurrentChapterData().SelectedDungeon())
    {
        UIMagicFamChallengeLogic::Fight(dungeon->dungeonKey);
    }
}
