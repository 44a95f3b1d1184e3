#pragma once

#include "core/PSingleton.h"
#include "playerdata/TagItemInfo.h"

#include <cstdint>
#include <vector>

/// How many chests of each kind are left, and what one costs.
struct UIMagicFamChestViewData
{
    int32_t OrdinaryNum = 0;
    int32_t SeniorNum = 0;
    int32_t OrdinaryCost = 0; // coins
    int32_t SeniorCost = 0;   // gold
    bool OpenTypeSweep = false;
};

/// The chests that a stage or a sweep has left in the chapter that the player is in.
class UIMagicFamChestLogic : public PSingleton<UIMagicFamChestLogic>
{
public:
    // Kinds of chests.
    static constexpr int32_t OrdinaryBoxId = 1;
    static constexpr int32_t SeniorBoxId = 2;

    static void Show(bool sweep);
    /// After some have been opened: shows what was in them, then what is left.
    static void getBoxReward(const std::vector<TagItemInfo>& rewards);
    static void UpdateShow();
    /// Opens what comes after the chests; false when nothing does.
    static bool ViewCloseOpenOther();
    /// One entry for each item, with all that the list has of it.
    static std::vector<TagItemInfo> MergeTagItemInfoData(const std::vector<TagItemInfo>& list);

    // --- for the view

    static UIMagicFamChestViewData GetCurrentViewData();
    // For whoever can pay, the lid opens.
    static void OridinaryBoxOpenOne(int32_t boxid, int32_t cost);
    static void OridinaryBoxOpenMore(int32_t boxid, int32_t num, int32_t cost);
    static void SeniorBoxOpenOne(int32_t boxid, int32_t cost);
    static void SeniorBoxOpenMore(int32_t boxid, int32_t num, int32_t cost);
    /// Notes for the request how many chests of which kind open now.
    static void SetViewOpenData(int32_t id, int32_t count);
    /// Leaves the chests that are still closed, if the player agrees.
    static void Hide();

private:
    static void OpenBoxMessage(int32_t boxid, int32_t num, int32_t cost);
    static void ShowBoxOpenEffect(int32_t boxid, int32_t num);
    static void ScaleCloseFinish();
    static void GiveBoxMessage();

    bool m_isSweep = false;
};
