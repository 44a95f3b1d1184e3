#pragma once

#include <cstdint>
#include <functional>
#include <optional>

class CopyChapterRewardViewData;

/// The reward of the chapter that the map shows: a letter with a chest, on the way to something greater that several
/// chapters bring together.
class CopyChapterRewardLogic
{
public:
    /// Nothing for a chapter without one. The first time that the chapter is done the letter gets its seal; after a
    /// plot it grows out of the map.
    static void ShowView(bool firstTimeFinish, bool fromPlot);
    static bool CanShow();
    /// It is open, or comes as soon as the map has played the chapter's end. Other news wait for it.
    static bool IsDue();
    /// Unless it is due, the map tells of the merchant who has come meanwhile, and then of a boss.
    static void ShowWhatWaited();
    /// None before the player has been at the map.
    static std::optional<CopyChapterRewardViewData> GetViewData();

    /// The chest in the letter.
    static void OnChestClick();
    static void RequestGainChapterReward(int32_t mapId, const std::function<void()>& onGained);
};

/// How full the greater reward's bar is. Once it is full, the way to the hero.
class CopyChapterRewardSimpleLogic
{
public:
    /// At once, or when its turn comes among the queued pop-ups.
    static void ShowView(bool toPopupList);
    /// Summons the hero, or leads to him.
    static void OnBtnCallClick();
};
