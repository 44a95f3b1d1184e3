#pragma once

#include "campaign/CopyChapterRewardViewData.h"
#include "core/PSingleton.h"

#include <cstdint>
#include <functional>
#include <string>

class CopyChapterRewardView;

/// The reward of the chapter that the map shows: for its last level, and on the way to something greater.
class CopyChapterRewardLogic : public PSingleton<CopyChapterRewardLogic>
{
public:
    /// Nothing for a chapter without one. The first time that the chapter is done its letter gets its seal; after a plot
    /// the letter grows out of the map.
    static void ShowView(bool firstTimeFinish, bool fromPlot);
    static bool CanShow();
    CopyChapterRewardViewData& GetViewData();

    /// The chest in the letter.
    void OnChestClick();
    static void RequestGainChapterReward(int32_t mapId, const std::function<void()>& onGained);

private:
    void InitView(CopyChapterRewardView& view);
    void WhenGained(int32_t giftId);

    CopyChapterRewardViewData viewData;
};

/// The bar of the greater reward, as the last chest has filled it.
class CopyChapterRewardSimpleLogic : public PSingleton<CopyChapterRewardSimpleLogic>
{
public:
    /// At once, or when its turn comes among the queued pop-ups.
    static void ShowView(bool toPopupList);
    /// Summons the hero, or leads to him.
    void OnBtnCallClick();
};
