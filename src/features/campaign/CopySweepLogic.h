#pragma once

#include "core/PSingleton.h"
#include "items/ESpecialItemInfo.h"
#include "playerdata/TagItemInfo.h"
#include "util/EnumNames.h"

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

/// The item for which the player goes to a level, and how many of it he wants to have. The screens that send him there
/// say so; it ends with his way back to the main screen.
class CopySweepItemInfo : public PSingleton<CopySweepItemInfo>
{
public:
    static void UpdateData(int32_t itemId, int32_t needNum);
    static void Clear() { UpdateData(0, 0); }

    /// 0 for none.
    static int32_t ItemID() { return Instance().itemID; }
    /// How many are missing: 0 or below once he has them.
    static int32_t NeedItemNum();

private:
    int32_t itemID = 0;
    int32_t needNum = 0;
};

/// Whether the player has to be asked again before a sweep costs gold. His day ends at five in the morning.
namespace CopySweepIgnoreGoldTips
{
bool ShowGoldCostView();
void DoNotShowGoldCost();
} // namespace CopySweepIgnoreGoldTips

/// How far the window of the results is.
enum class CopySweepViewEnum : int32_t
{
    readyToSweep,
    sweepAnimating,
    quickShow,
    sweepFinish, // also the event that tells that the player has closed the result
};
ENUM_NAMES(CopySweepViewEnum, readyToSweep, sweepAnimating, quickShow, sweepFinish)

/// What sweeps of a level have brought.
struct SweepResult
{
    using Items = std::vector<TagItemInfo>;

    int32_t levelId = 0;
    std::vector<Items> sweeps;
    ESpecialItemInfo currencies = {}; // of all together

    /// What the level adds to that many sweeps.
    Items ExtraRewards() const;
};

/// Shows the results of sweeps, one after another.
class CopySweepLogic : public PSingleton<CopySweepLogic>
{
public:
    using Sweeps = std::vector<SweepResult::Items>;

    static void ShowView(const Sweeps& sweeps, int32_t levelId);
    /// In place of the result on the screen.
    static void ShowViewReSweep(const Sweeps& sweeps, int32_t levelId);
    /// Waits until the result on the screen is closed; only the last one does.
    static void AddSweepData(const Sweeps& sweeps, int32_t levelId);
    static void ShowNext();

    /// The currencies of the result that comes next, in JSON.
    static void SetESpecialItemInfo(const std::string& eSpecialItem);
    static ESpecialItemInfo GetESpecialItemInfo();

private:
    /// clear: the player has asked for the same sweep again. It only matters to scripts.
    static void InitView(const Sweeps& sweeps, int32_t levelId, bool clear);

    std::shared_ptr<const SweepResult> m_SweepDataChche; // held back
    ESpecialItemInfo eSpecialItemInfo;
};
