#pragma once

#include "core/PSingleton.h"
#include "items/ESpecialItemInfo.h"
#include "playerdata/TagItemInfo.h"

#include <cstdint>
#include <optional>
#include <string>
#include <vector>

/// The item for which the player went to a level, and how many of it he wants to have. The screens that send him there
/// say so; it ends with the way back to the main screen.
class CopySweepItemInfo : public PSingleton<CopySweepItemInfo>
{
public:
    static void UpdateData(int32_t itemId, int32_t needNum) { Instance() = {itemId, needNum}; }
    static void Clear() { Instance() = {}; }

    /// 0 for none.
    static int32_t ItemID() { return Instance().itemID; }
    /// How many are missing: 0 or below once he has them.
    static int32_t NeedItemNum();

    CopySweepItemInfo() = default;

private:
    CopySweepItemInfo(int32_t itemId, int32_t count) : itemID(itemId), needNum(count) {}

    int32_t itemID = 0;
    int32_t needNum = 0;
};

/// The player doesn't want to be asked again today whether a sweep may cost gold. His day ends at five in the morning.
namespace CopySweepIgnoreGoldTips
{
/// Whether he has to be asked.
bool ShowGoldCostView();
void DoNotShowGoldCost();
} // namespace CopySweepIgnoreGoldTips

/// Shows what sweeps have brought.
class CopySweepLogic : public PSingleton<CopySweepLogic>
{
public:
    /// The items of each sweep.
    using Sweeps = std::vector<std::vector<TagItemInfo>>;

    static void ShowView(const Sweeps& sweeps, int32_t levelId);
    /// In place of the result on the screen.
    static void ShowViewReSweep(const Sweeps& sweeps, int32_t levelId);
    /// Waits until the result on the screen is closed. Only the last one does.
    static void AddSweepData(const Sweeps& sweeps, int32_t levelId);
    static void ShowNext();

    /// The currencies that all sweeps have brought together, in JSON. Set it before their result is shown.
    static void SetESpecialItemInfo(const std::string& json);
    static const ESpecialItemInfo& GetESpecialItemInfo() { return Instance().eSpecialItemInfo; }

private:
    static void InitView(const Sweeps& sweeps, int32_t levelId);

    struct Result
    {
        int32_t levelId = 0;
        Sweeps sweeps;
    };
    std::optional<Result> m_SweepDataChche; // held back
    ESpecialItemInfo eSpecialItemInfo;
};
