#pragma once

#include "core/PSingleton.h"

#include <cstdint>
#include <string>

/// The unending war's main window, and where the player is in the war: all its screens read this.
class UnendingWarLogic : public PSingleton<UnendingWarLogic>
{
public:
    // What stands in lists of rewards beside items.
    static constexpr int32_t SCOREID = -302;
    static constexpr int32_t STARID = -301;

    // --- where he is

    int32_t entryChpterId = 0;       // the chapter that he plays, or does something in
    int32_t entryDungeon = 0;        // the stage that comes next: 203 is the third of chapter 2
    int32_t dungeonDifficulty = 0;   // 1 to 3
    int32_t myRanking = 0;           // 0 when he has no rank
    bool IsFirstPassChapter = false; // the stage before was the last one of a chapter that he had never finished

    /// How many stages a chapter has.
    static int32_t LASTSTAGE();
    static int32_t LASTCHAPTER();
    /// The level of the stage that comes next; 0 when there is none.
    int32_t levelId() const;
    /// Its key, "203_2". A chapter's last stage has only the third difficulty.
    std::string GetCurDungeonKey() const;
    void GetNextDungeon();

    // What a sweep has left to be done: the first such chapter, which becomes the one that he plays, or 0.

    int32_t CheckNeedOpenBoxChapterId();
    int32_t CheckNeedOpenSweepBuff();

    /// A fight is over: reports it. Whoever has lost sees so at once.
    static void WarfareBattleResult(bool isWin, int32_t restTime);

    // --- the window

    static void show();
    /// For the open window.
    static void UpdateView();
    /// Puts his coins and his total integral into it.
    static void SetViewData();

    static void OnIntegralRanking();
    static void OnIntegralReward();
    static void OnGuiZhiClick();
    static void OnDuiHuanJiangLiClick();
};
